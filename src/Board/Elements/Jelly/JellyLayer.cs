using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Elements.Jelly;

/// <summary>All jelly of the board, as far as the player has seen it go.</summary>
internal sealed class JellyLayer(GameObject parent, BoardGrid grid) : CellLayer(parent, grid)
{
    private readonly Sprite?[] _pictures =
        [null, parent.Host.Assets.Sprite("board/jelly-1"), parent.Host.Assets.Sprite("board/jelly-2")];

    private readonly int[] _seen = [.. grid.Cells.Select(cell => cell.Jelly)];

    public void Show(BlockManager cell) => _seen[cell.Index] = cell.Jelly;

    protected override void Draw(Painter painter, BlockManager cell, uint shade)
    {
        if (_pictures[_seen[cell.Index]] is { } sprite)
            painter.Turned(sprite, Grid.PlaceOf(cell), 1 / SpriteObject.PictureUnits, 0, shade);
    }
}
