using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Services;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>Holds every window that a name opens, with the samples of its area: a new one joins by being registered.</summary>
public sealed class WindowTests
{
    private static readonly string[] NeedsAnAnswer = ["User-Age"];
    private static readonly AssetStore Assets = new(ContentFolder.Find(), downloaded: null, _ => { });

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1080, 2340)]
    [InlineData(1536, 2048)]
    [InlineData(1000, 1000)]
    [InlineData(1100, 1000)]
    [InlineData(1920, 1080)]
    [InlineData(2048, 1536)]
    [InlineData(2560, 1080)]
    public void No_text_is_cut_or_leaves_its_frame_in_any_language(int width, int height)
    {
        Start();
        var faults = new List<string>();
        foreach (var sample in SampleShow.All())
        {
            var host = Start(width, height);
            var window = SampleShow.Show(host, sample);
            host.Run(sample.Seconds, 0.05);
            Assert.True(window.IsOpen, $"{sample.Name} closes by itself: give it a sample in its area");
            // what lies below would be made anew for each language, too
            foreach (var other in window.Object.Parent!.Children)
                other.IsOn = other == window.Object;
            foreach (var locale in Locale.All)
            {
                LocaleManager.Instance.ChangeLocale(locale);
                foreach (var fault in LayoutCheck.Faults(window.Object))
                    faults.Add($"{sample.Name} {locale.LanguageLocale} {fault}");
            }
        }

        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void The_back_key_and_the_closing_button_close_every_popup()
    {
        Start();
        foreach (var sample in SampleShow.All().Where(sample => !NeedsAnAnswer.Contains(sample.ScreenName)))
        {
            var host = Start();
            var window = SampleShow.Show(host, sample);
            if (window.IsScreen)
                continue;
            WaitForInput(host);
            host.Back();
            Assert.False(window.IsOpen, $"{sample.Name} ignores the back key");

            host = Start();
            window = SampleShow.Show(host, sample);
            WaitForInput(host);
            if (host.TryTapPicture("ui/round-close"))
                Assert.True(host.RunUntil(() => !window.IsOpen, 3), $"{sample.Name} ignores its closing button");
        }
    }

    [Theory]
    [InlineData("EpisodeScreen:Level_5", "ui/level-current", "LevelTournament_5_Boost", 8)]
    [InlineData("TournamentRescueScreen", "Play on", "Rescue")]
    [InlineData("OfferScreen", "$84.99", "PracticeTill")]
    [InlineData("TournamentStartScreen", "Great", "UserAvatarSelection")]
    [InlineData("Map-screen-content", "ui/tab-settings", "settings-screen-content")]
    [InlineData("Facebook-Inbox", "Accept", "Facebook-Inbox")]
    [InlineData("Tournament", "ui/round-close", "EpisodeScreen")]
    [InlineData("PowerUnlock 1", "Great", "BoostScreen")]
    [InlineData("SuperSaleShopScreen", "$0.99", "PracticeTill", 2)]
    [InlineData("GamePlay", "icons/tool-hammer", "PowerPurchase_Gameplay", 1)]
    [InlineData("NewRescue-Objective", "ui/arrow", "RescueMinimize", 4)]
    public void Taps_that_go_on_do_nothing_in_what_the_first_has_brought(
        string sampleName, string button, string next, int more = 14)
    {
        foreach (var (width, height) in new[] { (1080, 1920), (1920, 1080) })
        {
            Start();
            var sample = SampleShow.All().Single(sample => sample.Name == sampleName);
            var host = Start(width, height);
            SampleShow.Show(host, sample);
            host.Run(sample.Seconds, 0.05);
            WaitForInput(host);
            var coins = UserProfile.CoinBalance;
            if (!host.TryTapPicture(button))
                host.TapText(button);
            var place = host.View.ToPixels(host.Pointer.Place);
            for (var tap = 0; tap < more; tap++)
            {
                host.Run(0.15, 0.05);
                host.Tap(place.X, place.Y);
            }

            host.Run(1);
            Assert.Equal((next, coins), (StackManager.Instance.PeekScreen()!.Name, UserProfile.CoinBalance));
        }
    }

    [Fact]
    public void Windows_leave_nothing_behind()
    {
        var host = Start();
        var samples = SampleShow.All();
        OpenAndCloseAll(host, samples); // what is kept is made now
        var before = (host.LiveObjects, host.LiveWork);
        for (var i = 0; i < 100; i++)
            OpenAndCloseAll(host, samples);
        Assert.Equal(before, (host.LiveObjects, host.LiveWork));
    }

    private static void WaitForInput(GameHost host)
    {
        host.Run(1);
        for (var i = 0; i < 10 && !host.Gate.IsOpen; i++)
            host.Run(0.5);
    }

    private static void OpenAndCloseAll(GameHost host, IEnumerable<WindowSample> samples)
    {
        foreach (var sample in samples)
        {
            var window = StackManager.Instance.SpawnUIScreen(sample.ScreenName, prepare: sample.Prepare)!;
            host.Run(0.1, 0.05);
            StackManager.Instance.Take(window);
            host.Run(1, 0.05);
        }
    }

    private static GameHost Start(int width = 1080, int height = 1920)
    {
        var host = new GameHost(new HostOptions { Assets = Assets, Device = new() { Width = width, Height = height } });
        host.Provide<IServices>(new GameServices());
        GameStart.Prepare(host);
        return host;
    }
}
