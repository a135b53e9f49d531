using System.Numerics;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Tests;

/// <summary>Pieces as they are seen on their way. A quick player taps while they still fall.</summary>
public sealed class PieceObjectTests
{
    private const double Step = 1 / 60.0;

    private readonly GameHost _host = new(new HostOptions());

    [Fact]
    public void A_piece_that_is_cleared_in_mid_air_is_gone_and_does_not_come_back_to_land()
    {
        var piece = Falling(from: 6);
        piece.IsGoing = true;
        piece.Make(Gesture.Pop);
        while (piece.Move())
            _host.Step(Step);
        Assert.Equal(Vector2.Zero, piece.Scale);
        Assert.True(piece.Position.Y > 0);
    }

    [Fact]
    public void A_falling_piece_keeps_its_speed_when_it_may_fall_further()
    {
        var piece = Falling(from: 3);
        var before = Fallen(piece);
        piece.Fall(new(0, -2), 0.4);
        Assert.InRange(Fallen(piece), before * 0.9f, before * 1.3f);
        _host.Run(0.4);
        piece.Move();
        Assert.Equal(-2, piece.Rest.Y);
    }

    [Fact]
    public void What_falls_past_a_gap_is_cut_at_both_its_edges()
    {
        var blank = _host.Assets.SpriteOrBlank("");
        var size = new Vector2(SpriteObject.PictureUnits);
        var piece = new PieceObject(_host.Root)
        {
            Gaps = [(-1, 1)],
            Picture = new()
            {
                Name = "a cell",
                Page = blank.Page,
                Source = blank.Source,
                Size = size,
                Offset = default,
                Extent = size,
                Pivot = size / 2,
            },
        };
        piece.Put(new(0, 3));
        var whole = DrawnHeight();
        piece.Fall(new(0, -3), 0.4);
        while (piece.Move())
        {
            if (piece.IsFalling)
                Assert.Equal(Math.Clamp(Math.Abs(piece.Rest.Y) - 0.5f, 0, 1), DrawnHeight() / whole, 0.01f);
            _host.Step(Step);
        }

        float DrawnHeight()
        {
            var list = _host.Draw();
            var heights = list.Vertices.Take(list.QuadCount * 4).Select(corner => corner.Place.Y).DefaultIfEmpty();
            return heights.Max() - heights.Min();
        }
    }

    private PieceObject Falling(float from)
    {
        var piece = new PieceObject(_host.Root);
        piece.Put(new(0, from));
        piece.Fall(Vector2.Zero, 0.4);
        _host.Run(0.2);
        piece.Move();
        return piece;
    }

    private float Fallen(PieceObject piece)
    {
        var start = piece.Rest.Y;
        _host.Step(Step);
        piece.Move();
        return start - piece.Rest.Y;
    }
}
