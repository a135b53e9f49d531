using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>The start, the main menu and the loading picture fade into each other.</summary>
public sealed class SceneryTests
{
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1280, 960)]
    [InlineData(1280, 720)]
    public void Nothing_stands_twice_while_the_menu_comes(int width, int height)
    {
        var host = new GameHost(new HostOptions { Device = new() { Width = width, Height = height } });
        SamplePlayer.TellAge(30);
        GameStart.Begin(host, [.. KeyManager.PackagedFields(host.Assets)]);
        host.Step();
        Assert.Equal(2, Watch(host, 2));
        Assert.IsType<MainScene>(StackManager.Instance.PeekScreen());
    }

    /// <summary>The window is drawn wider or higher while the loading picture is there already.</summary>
    [Theory]
    [InlineData(540, 960, 1000, 960, 1700, 960)]
    [InlineData(1280, 720, 700, 720, 405, 720)]
    public void Nothing_stands_twice_while_the_menu_turns(params int[] sizes)
    {
        var host = new GameHost(new HostOptions { Device = new() { Width = sizes[0], Height = sizes[1] } });
        GameStart.Prepare(host);
        StackManager.Instance.SpawnUIScreen<MainScene>();
        host.Run(1);
        host.Resize(sizes[2], sizes[3]);
        Assert.Equal(2, Watch(host, 0.1));
        host.Resize(sizes[4], sizes[5]);
        Assert.Equal(2, Watch(host, 2.5));
        Assert.Single(host.Root.All<Scenery>());
    }

    /// <summary>Tells how many gardens were seen at once, each in the place of the others.</summary>
    private static int Watch(GameHost host, double seconds)
    {
        var most = 0;
        for (var end = host.Clock.Game + seconds; host.Clock.Game < end; host.Step())
        {
            var gardens = host.Root.All<Scenery>();
            most = Math.Max(most, gardens.Count);
            UiImage[] things = [.. gardens, .. host.Root.All<Marlo>(), .. host.Root.All<UiImage>()
                .Where(image => image.Sprite?.Name == "ui/logo")];
            Assert.All(things.GroupBy(thing => thing.Sprite!.Name), same =>
                Assert.Single(same.Select(thing => (thing.WorldPosition, thing.Size)).Distinct()));
        }

        return most;
    }
}
