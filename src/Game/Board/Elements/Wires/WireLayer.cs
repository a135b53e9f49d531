using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Board.Model;
using Marrowbloom.Game.Board.View;

namespace Marrowbloom.Game.Board.Elements.Wires;

/// <summary>The wires between cells. One that was hit shakes; one that breaks is gone when its cells are joined.</summary>
internal sealed class WireLayer : CellLayer
{
    private const double ShakeTime = 0.4;

    private static readonly Colour Unbreakable = Colour.Hex("#FFD9A0");

    private readonly Sprite? _picture;
    private StickManager? _hit;
    private double _hitAt;

    public WireLayer(GameObject parent, BoardGrid grid)
        : base(parent, grid) => _picture = Host.Assets.Sprite("board/wire");

    public Vector2 PlaceOf(StickManager wire) => (Grid.PlaceOf(wire.First) + Grid.PlaceOf(wire.Second)) / 2;

    public void Shake(StickManager wire) => (_hit, _hitAt) = (wire, Host.Clock.Game);

    protected override void Draw(Painter painter, BlockManager cell, uint shade)
    {
        if (_picture is null)
            return;
        Draw(painter, _picture, cell.Wire(Direction.Right));
        Draw(painter, _picture, cell.Wire(Direction.Down));
    }

    private void Draw(Painter painter, Sprite picture, StickManager? wire)
    {
        if (wire is null || (wire.IsBreakable && wire.HitsLeft <= 0))
            return;
        var share = wire == _hit ? (float)((Host.Clock.Game - _hitAt) / ShakeTime) : 1;
        var turn = (wire.IsUpright ? 90 : 0) + (share < 1 ? MathF.Sin(share * 20) * (1 - share) * 8 : 0);
        var shade = painter.Shade(wire.IsBreakable ? Tint : Unbreakable);
        painter.Turned(picture, PlaceOf(wire), 1 / SpriteObject.PictureUnits, turn, shade);
        // a wire of several hits is wound double
        if (wire is { IsBreakable: true, HitsLeft: > 1 })
        {
            var side = wire.IsUpright ? new Vector2(0.07f, 0) : new Vector2(0, 0.07f);
            painter.Turned(picture, PlaceOf(wire) + side, 1 / SpriteObject.PictureUnits, turn, shade);
        }
    }
}
