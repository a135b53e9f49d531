using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Engine.Tests.Drawing;

/// <summary>In which order the scene is drawn, and in how many batches.</summary>
public sealed class SceneDrawerTests
{
    private static readonly Sprite Art = TestArt.Picture(TestArt.Page("art"));
    private static readonly Sprite Other = TestArt.Picture(TestArt.Page("other"));

    [Fact]
    public void Blocks_are_drawn_by_layer_order_depth_and_then_as_the_tree_stands()
    {
        var host = new GameHost();
        var nearRow = new GameObject(host.Root);
        var farRow = new GameObject(host.Root) { Depth = 0.1f };
        var near = Piece(nearRow, 1);
        Piece(near, 2).Order = null;
        var far = Piece(farRow, 3);
        Piece(far, 4).Order = null;
        Piece(farRow, 5).Layer = Layer.Particle;
        Piece(host.Root, 6);
        Assert.Equal([3, 4, 1, 2, 6, 5], Drawn(host));

        Piece(host.Root, 7).Order = 1;
        var lifts = new[] { far.Lift(2), far.Lift(3) };
        Assert.Equal([1, 2, 6, 7, 3, 4, 5], Drawn(host));
        lifts[1].Stop();
        Assert.Equal([1, 2, 6, 7, 3, 4, 5], Drawn(host));
        lifts[0].Stop();
        Assert.Equal([3, 4, 1, 2, 6, 7, 5], Drawn(host));
    }

    [Fact]
    public void Sprites_of_one_page_are_one_batch_also_with_lights()
    {
        var host = new GameHost();
        for (var i = 0; i < 500; i++)
            new SpriteObject(host.Root) { Sprite = Art, IsLight = i % 2 == 0 };
        Assert.Equal(1, host.Draw().Batches.Length);
        new SpriteObject(host.Root) { Sprite = Other }.SetSiblingIndex(250);
        Assert.Equal(3, host.Draw().Batches.Length);
    }

    [Fact]
    public void The_foreground_changes_with_all_but_what_moves_for_ever()
    {
        var host = new GameHost();
        var swaying = new SpriteObject(host.Root) { Sprite = Art };
        swaying.TurnTo(5, 1).SetLoops(-1, back: true);
        _ = new SpriteObject(swaying) { Sprite = Art };
        var still = new SpriteObject(host.Root) { Sprite = Art };
        Assert.False(Changes(0.3));

        still.FadeTo(0.5f, 0.4);
        Assert.True(Changes(0.3));
        Assert.True(Changes(0.3));
        Assert.False(Changes(0.3));
        swaying.StopTweens();
        swaying.TurnTo(0, 1);
        Assert.True(Changes(0.3));

        bool Changes(double seconds)
        {
            host.Step();
            var before = host.Draw().Foreground;
            host.Run(seconds);
            return host.Draw().Foreground != before;
        }
    }

    [Fact]
    public void A_clip_cuts_turned_quads_and_keeps_one_batch()
    {
        var host = new GameHost();
        var canvas = new UiCanvas(host.Root);
        new UiImage(canvas) { Sprite = Art, Size = new(50) };
        var clip = new UiClip(canvas) { Size = new(100) };
        new UiImage(clip) { Sprite = Art, Size = new(100), Position = new(50, 0), Turn = 45 };
        new UiImage(clip) { Sprite = Art, Size = new(100), Position = new(101, 0) };
        var list = host.Draw();
        Assert.Equal(1, list.Batches.Length);

        // half of a square that stands on its corner, cut at its middle: a triangle without its tips above and below
        var corners = list.Vertices.AsSpan(4, list.QuadCount * 4 - 4).ToArray();
        Assert.All(corners, corner => Assert.InRange(corner.Place.X, 320 - 20.72, 370.01));
        Assert.All(corners, corner => Assert.InRange(corner.Place.Y, 518 - 0.01, 618.01));
        Assert.Equal(370, corners.Max(corner => corner.Place.X), 0.01);

        // this one only seems to reach into the clip's corner, and no card draws a batch of nothing
        new UiImage(clip) { Sprite = Other, Size = new(100), Position = new(100, 100), Turn = 45 };
        Assert.Equal(1, host.Draw().Batches.Length);
    }

    [Fact]
    public void In_a_window_what_fails_to_draw_is_left_out()
    {
        var log = new List<string>();
        var host = new GameHost(new HostOptions { IsHeadless = false, Log = log.Add });
        Piece(host.Root, 1);
        new Broken(host.Root);
        Piece(host.Root, 2);
        Assert.Equal([1, 2], Drawn(host));
        Assert.Equal([1, 2], Drawn(host));
        Assert.StartsWith("Broken: ", Assert.Single(log));
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        var host = new GameHost();
        var canvas = new UiCanvas(host.Root);
        for (var i = 0; i < 1000; i++)
            new SpriteObject(Piece(host.Root, 1)) { Sprite = i % 2 == 0 ? Art : Other, Turn = i };
        for (var i = 0; i < 100; i++)
        {
            new UiImage(canvas) { Sprite = Art, Size = new(30), FillShare = 0.5f };
            new UiText(canvas, $"{i}", new TextStyle { RimWidth = 2 });
        }

        host.Draw();
        Assert.Equal(0, Allocated.By(() =>
        {
            host.Step();
            host.Draw();
        }));
    }

    [Theory]
    [InlineData(true, 0, 1600)]
    [InlineData(false, 550, 1050)]
    public void Only_backdrops_reach_beyond_a_picture_that_may_not_turn(bool coversWindow, float left, float right)
    {
        var host = new GameHost(new HostOptions { Device = new DeviceFacts { Width = 500, Height = 1000 } });
        new UiPlain(new UiCanvas(host.Root)) { CoversWindow = coversWindow }.Fill(left: -40, right: -40);
        host.View.IsLocked = true;
        host.Device = host.Device with { Width = 1600 };
        host.Step();

        var list = host.Draw();
        var across = list.Vertices.Take(list.QuadCount * 4).Select(corner => corner.Place.X).ToList();
        Assert.Equal(left, across.Min(), 0.1);
        Assert.Equal(right, across.Max(), 0.1);
    }

    /// <summary>A block that can be told from others by its colour.</summary>
    private static SpriteObject Piece(GameObject parent, int number) =>
        new(parent) { Sprite = Art, Order = 0, Tint = new Colour(number / 255f, 0, 0) };

    private static IEnumerable<int> Drawn(GameHost host)
    {
        var list = host.Draw();
        return Enumerable.Range(0, list.QuadCount).Select(quad => (int)(list.Vertices[quad * 4].Colour & 0xFF));
    }

    private sealed class Broken(GameObject parent) : GameObject(parent)
    {
        protected internal override void Draw(Painter painter) => throw new InvalidOperationException("on purpose");
    }
}
