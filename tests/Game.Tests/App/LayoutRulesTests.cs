using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame.Layout;

namespace Marrowbloom.Game.Tests.App;

public sealed class LayoutRulesTests
{
    private readonly GameHost _host = new(new HostOptions { Device = new() { Width = 2340, Height = 1080 } });

    [Fact]
    public void A_level_button_follows_a_turn_after_its_delay()
    {
        var button = new UiRect(_host.Root) { Size = new(99, 107), Position = new(10, 20) };
        var offsets = LayoutRules.Offsets(button);
        button.Add(new ByOrientation<Box>(offsets, offsets, box => LayoutRules.Offset(button, box, true)) { Delay = 0.5 });
        Assert.Equal(new(110, 117), button.Size);
        Assert.Equal(2.1664, button.Scale.X, 4);
        Assert.Equal(43.33, button.Position.Y, 2);

        Turn(wait: 0.4);
        Assert.Equal(new(110, 117), button.Size);
        _host.Run(0.2);
        Assert.Equal((new(99, 107), Vector2.One, new(10, 20)), (button.Size, button.Scale, button.Position));
    }

    [Fact]
    public void Backgrounds_and_the_size_to_lay_out_for_follow_the_picture()
    {
        var parent = new UiRect(_host.Root) { Size = new(1000.6f, 1500) };
        var (background, square) = (new UiRect(parent), new UiRect(parent));
        square.Add(new ByOrientation<UiRect>(square, square, LayoutRules.LevelBackground));
        LayoutRules.Background(background);
        Assert.Equal((new(1000.6f, 2218), new Vector2(1010)), (background.Size, square.Size));
        Assert.Equal(new(640, 960), LayoutRules.AutoScale(_host.View));

        Turn(wait: 0.1);
        Assert.Equal(new(1510), square.Size);
        Assert.Equal(1386.7, LayoutRules.AutoScale(_host.View).Y, 1);
    }

    private void Turn(double wait)
    {
        _host.Device = _host.Device with { Width = 1080, Height = 2340 };
        _host.Run(wait);
    }
}
