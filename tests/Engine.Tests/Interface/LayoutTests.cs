using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;

namespace Marrowbloom.Engine.Tests.Interface;

/// <summary>Where things of the interface stand, as numbers.</summary>
public sealed class LayoutTests
{
    [Theory]
    [InlineData(640, 1136, 1, 640, 1136)]
    [InlineData(1080, 2340, 1.6875, 640, 1386.7)]
    [InlineData(768, 1024, 0.9014, 852, 1136)]
    [InlineData(1920, 1080, 1.342, 1431, 805)]
    public void The_canvas_grows_with_the_window(int width, int height, double pixels, double unitsWide, double unitsHigh)
    {
        var canvas = new UiCanvas(Window(width, height).Root);
        Assert.Equal(pixels, canvas.PixelsPerUnit, 0.001);
        Assert.Equal(unitsWide, canvas.Size.X, 1.0);
        Assert.Equal(unitsHigh, canvas.Size.Y, 1.0);
    }

    [Theory]
    [InlineData(750)]
    [InlineData(1000)]
    [InlineData(1334)]
    public void Nothing_jumps_while_a_window_is_drawn_wider(int width)
    {
        var (canvas, wider) = (new UiCanvas(Window(width, 1000).Root), new UiCanvas(Window(width + 1, 1000).Root));
        Assert.InRange(wider.PixelsPerUnit / canvas.PixelsPerUnit, 1, 1.002f);
    }

    [Fact]
    public void Anchors_pivot_and_delta_place_a_rectangle()
    {
        var canvas = new UiCanvas(Window(640, 1136).Root);
        var bar = new UiRect(canvas)
        {
            AnchorMin = At.Left,
            AnchorMax = At.Right,
            Pivot = At.Bottom,
            Delta = new(-40, 100),
            Position = new(0, 10),
        };
        Assert.Equal((new Vector2(20, 578), new Vector2(620, 678)), OnScreen(bar));

        var badge = new UiRect(bar) { Anchor = At.TopRight, Pivot = At.TopRight, Size = new(30, 20) };
        Assert.Equal((new Vector2(590, 658), new Vector2(620, 678)), OnScreen(badge));
        badge.Fill(left: 10, top: 5);
        Assert.Equal((new Vector2(30, 578), new Vector2(620, 673)), OnScreen(badge));
    }

    [Fact]
    public void The_picture_keeps_its_shape_while_it_may_not_turn()
    {
        var host = Window(600, 1000);
        var hold = host.Gate.Hold(host.Root);
        host.Device = host.Device with { Width = 1000, Height = 500 };
        host.Step();
        Assert.Equal((Orientation.Portrait, new Box(new(350, 0), new(650, 500))), (host.View.Orientation, host.View.Picture));
        hold.Stop();
        host.Step();
        Assert.Equal((Orientation.Landscape, new Box(default, new(1000, 500))), (host.View.Orientation, host.View.Picture));
    }

    private static GameHost Window(int width, int height) =>
        new(new HostOptions { Device = new DeviceFacts { Width = width, Height = height } });

    /// <summary>The lowest and the highest corner in pixels, counted from the bottom left.</summary>
    private static (Vector2 Least, Vector2 Most) OnScreen(UiRect rect)
    {
        var height = rect.Host.Device.Height;
        var (least, most) = (rect.ToWorld(rect.Box.Least), rect.ToWorld(rect.Box.Most));
        return (Pixels(least), Pixels(most));

        Vector2 Pixels(Vector2 world)
        {
            var pixel = rect.Host.View.ToPixels(world);
            return new(MathF.Round(pixel.X, 2), MathF.Round(height - pixel.Y, 2));
        }
    }
}
