using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>
/// Draws one kind of thing on all cells of the board, as the rules have them. Cells that a tutorial lights are drawn
/// once more above its dark, at their place among the other layers.
/// </summary>
internal abstract class CellLayer(GameObject parent, BoardGrid grid) : GameObject(parent)
{
    private LitPart? _lit;

    protected BoardGrid Grid => grid;

    /// <summary>Draws these cells as a block of this order, too; none ends it.</summary>
    public void Light(IReadOnlyList<BlockManager> cells, int order = 0)
    {
        _lit?.Destroy();
        _lit = cells.Count > 0 ? new LitPart(this, cells) { Order = order } : null;
    }

    protected sealed override void Draw(Painter painter)
    {
        var shade = painter.Shade(Tint);
        foreach (var cell in grid.UsableCells)
            Draw(painter, cell, shade);
    }

    protected abstract void Draw(Painter painter, BlockManager cell, uint shade);

    private sealed class LitPart(CellLayer layer, IReadOnlyList<BlockManager> cells) : GameObject(layer)
    {
        protected override void Draw(Painter painter)
        {
            var shade = painter.Shade(layer.Tint);
            foreach (var cell in cells)
                layer.Draw(painter, cell, shade);
        }
    }
}
