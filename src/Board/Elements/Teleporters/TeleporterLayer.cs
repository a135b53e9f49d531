using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Elements.Teleporters;

/// <summary>The rims of the teleporters: the way in at the foot of its cell, the way out at the head.</summary>
internal sealed class TeleporterLayer(GameObject parent, GamePlay level) : CellLayer(parent, level.Grid)
{
    private readonly Sprite? _entrance = parent.Host.Assets.Sprite("board/teleport-in");
    private readonly Sprite? _exit = parent.Host.Assets.Sprite("board/teleport-out");
    private readonly BlockManager[] _exits = [.. level.Document.Teleporters.Select(one => level.Grid[one.Exit])];

    protected override void Draw(Painter painter, BlockManager cell, uint shade)
    {
        if (cell.IsTeleportEntrance && _entrance is not null)
            painter.Turned(_entrance, Grid.PlaceOf(cell), 1 / SpriteObject.PictureUnits, 0, shade);
        if (_exit is not null && _exits.Contains(cell))
            painter.Turned(_exit, Grid.PlaceOf(cell), 1 / SpriteObject.PictureUnits, 0, shade);
    }
}
