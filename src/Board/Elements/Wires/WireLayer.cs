using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Elements.Wires;

/// <summary>The wires between cells. One that was hit shakes; one that breaks comes off and drops.</summary>
internal sealed class WireLayer : CellLayer
{
    private const double HitTime = 0.4;

    private static readonly Colour Unbreakable = Colour.Hex("#FFD9A0");

    private readonly Sprite? _picture;
    private readonly List<(StickManager Wire, double Time)> _hits = new(8);

    public WireLayer(GameObject parent, BoardGrid grid)
        : base(parent, grid) => _picture = Host.Assets.Sprite("board/wire");

    public Vector2 PlaceOf(StickManager wire) => (Grid.PlaceOf(wire.First) + Grid.PlaceOf(wire.Second)) / 2;

    public void Hit(StickManager wire)
    {
        var now = Host.Clock.Game;
        while (_hits.Count > 0 && now >= _hits[0].Time + HitTime)
            _hits.RemoveAt(0);
        _hits.Add((wire, now));
    }

    protected override void Draw(Painter painter, BlockManager cell, uint shade)
    {
        if (_picture is null)
            return;
        Draw(painter, _picture, cell.Wire(Direction.Right));
        Draw(painter, _picture, cell.Wire(Direction.Down));
        foreach (var (wire, time) in _hits)
        {
            if (wire.First == cell && IsBroken(wire))
                DrawBroken(painter, _picture, wire, (float)((Host.Clock.Game - time) / HitTime));
        }
    }

    private static bool IsBroken(StickManager wire) => wire is { IsBreakable: true, HitsLeft: <= 0 };

    private void Draw(Painter painter, Sprite picture, StickManager? wire)
    {
        if (wire is null || IsBroken(wire))
            return;
        var turn = (wire.IsUpright ? 90 : 0) + Shake(wire);
        var shade = painter.Shade(wire.IsBreakable ? Tint : Unbreakable);
        painter.Turned(picture, PlaceOf(wire), 1 / SpriteObject.PictureUnits, turn, shade);
        // a wire of several hits is wound double
        if (wire is { IsBreakable: true, HitsLeft: > 1 })
        {
            var side = wire.IsUpright ? new Vector2(0.07f, 0) : new Vector2(0, 0.07f);
            painter.Turned(picture, PlaceOf(wire) + side, 1 / SpriteObject.PictureUnits, turn, shade);
        }
    }

    private void DrawBroken(Painter painter, Sprite picture, StickManager wire, float share)
    {
        if (share >= 1)
            return;
        var place = PlaceOf(wire) + new Vector2(0, 0.5f * share - 1.3f * share * share);
        var turn = (wire.IsUpright ? 90 : 0) + 70 * share;
        var size = (1.15f - 0.35f * share) / SpriteObject.PictureUnits;
        painter.Turned(picture, place, size, turn, painter.Shade(Tint.WithAlpha(Math.Min(1, 2 - 2 * share))));
    }

    private float Shake(StickManager wire)
    {
        foreach (var (hit, time) in _hits)
        {
            var share = (float)((Host.Clock.Game - time) / HitTime);
            if (hit == wire && share < 1)
                return MathF.Sin(share * 20) * (1 - share) * 8;
        }

        return 0;
    }
}
