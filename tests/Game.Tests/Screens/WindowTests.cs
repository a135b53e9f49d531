using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>Holds every window that a name opens, by the start's list: a new one joins by being on it.</summary>
public sealed class WindowTests
{
    private static readonly string[] NeedsAnAnswer = ["User-Age"];

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1080, 2340)]
    [InlineData(1536, 2048)]
    [InlineData(1920, 1080)]
    [InlineData(2048, 1536)]
    public void No_text_is_cut_or_leaves_its_frame_in_any_language(int width, int height)
    {
        var host = Start(width, height);
        var faults = new List<string>();
        foreach (var name in StackManager.Instance.Names)
        {
            var window = StackManager.Instance.SpawnUIScreen(name)!;
            host.Run(2);
            foreach (var locale in Locale.All)
            {
                LocaleManager.Instance.ChangeLocale(locale);
                foreach (var fault in LayoutCheck.Faults(window.Object))
                    faults.Add($"{name} {locale.LanguageLocale} {fault}");
            }

            StackManager.Instance.Take(window);
            host.Run(1);
        }

        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void The_back_key_and_the_closing_button_close_every_popup()
    {
        var host = Start();
        foreach (var name in StackManager.Instance.Names)
        {
            var window = StackManager.Instance.SpawnUIScreen(name)!;
            if (window.IsScreen || NeedsAnAnswer.Contains(name))
            {
                StackManager.Instance.Take(window);
                continue;
            }

            WaitForInput(host);
            host.Back();
            Assert.False(StackManager.Instance.Find(name) is not null, $"{name} ignores the back key");
            host.Run(1);
            StackManager.Instance.SpawnUIScreen(name);
            WaitForInput(host);
            if (host.TryTapPicture("ui/round-close"))
            {
                host.Run(0.6);
                Assert.False(StackManager.Instance.Find(name) is not null, $"{name} ignores its closing button");
            }
        }
    }

    [Fact]
    public void Windows_leave_nothing_behind()
    {
        var host = Start();
        var names = StackManager.Instance.Names;
        OpenAndCloseAll(host, names); // what is kept is made now
        var before = (host.LiveObjects, host.LiveWork);
        for (var i = 0; i < 100; i++)
            OpenAndCloseAll(host, names);
        Assert.Equal(before, (host.LiveObjects, host.LiveWork));
    }

    private static void WaitForInput(GameHost host)
    {
        host.Run(1);
        for (var i = 0; i < 10 && !host.Gate.IsOpen; i++)
            host.Run(0.5);
    }

    private static void OpenAndCloseAll(GameHost host, IEnumerable<string> names)
    {
        foreach (var name in names)
        {
            var window = StackManager.Instance.SpawnUIScreen(name)!;
            host.Run(0.1, 0.05);
            StackManager.Instance.Take(window);
            host.Run(1, 0.05);
        }
    }

    private static GameHost Start(int width = 1080, int height = 1920)
    {
        var host = new GameHost(new HostOptions { Device = new DeviceFacts { Width = width, Height = height } });
        GameStart.Prepare(host);
        return host;
    }
}
