/*
 * Lights the cells that Show was given until Hide empties the list. Draw visits the corner points
 * of the grid rather than its cells and asks IsLit about the four cells around each; DrawPoint
 * then picks and turns a tile by how many are lit and where. That way neighbouring cells melt into
 * one shape with a single outline.
 */
using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Board.Model;

namespace Marrowbloom.Game.Board.View;

/// <summary>Honey light below a group that could be tapped, with one line around it.</summary>
internal sealed class HintLight : GameObject
{
    private readonly BoardGrid _grid;
    private readonly List<BlockManager> _cells = [];
    private readonly Sprite?[] _tiles;

    public HintLight(GameObject parent, BoardGrid grid)
        : base(parent)
    {
        _grid = grid;
        // The index is the number of lit cells around a point; two that lie across from each other
        // take tile 1 twice instead.
        _tiles = [null, Tile("outer"), Tile("straight"), Tile("inner"), Tile("full")];
        Alpha = 0;

        Sprite? Tile(string name) => Host.Assets.Sprite($"effects/hint-{name}");
    }

    public IReadOnlyList<BlockManager> Cells => _cells;

    public void Show(IReadOnlyList<BlockManager> group)
    {
        _cells.Clear();
        _cells.AddRange(group);
        this.FadeTo(1, 0.3);
    }

    public void Hide()
    {
        if (_cells.Count == 0)
            return;
        _cells.Clear();
        // A fade begun by Show may still be running and would raise Alpha again.
        StopTweens();
        Alpha = 0;
    }

    // as the rim: a tile on every point where four cells meet
    protected override void Draw(Painter painter)
    {
        if (_cells.Count == 0)
            return;
        var shade = painter.Shade(Tint);
        // Filled clockwise from the upper left. DrawPoint relies on this order to find neighbours
        // and turns.
        Span<bool> around = stackalloc bool[4];
        // There is one more point than cells each way, so the outer edge gets its rim: 8 rows have
        // points 0 to 8.
        for (var row = 0; row <= _grid.Rows; row++)
        {
            for (var column = 0; column <= _grid.Columns; column++)
            {
                (around[0], around[1]) = (IsLit(row - 1, column - 1), IsLit(row - 1, column));
                (around[2], around[3]) = (IsLit(row, column), IsLit(row, column - 1));
                DrawPoint(painter, new(column - _grid.Columns / 2f, _grid.Rows / 2f - row), around, shade);
            }
        }
    }

    private void DrawPoint(Painter painter, Vector2 place, Span<bool> around, uint shade)
    {
        var count = around.Count(true);
        if (count == 4)
            Draw(painter, _tiles[4], place, 0, shade);
        // With cells 0 and 1 lit, only 0 has a lit next one, so a single straight tile is drawn,
        // turned by 2 quarters. With 0 and 2 lit, each stands alone and gets its own outer tile.
        for (var i = 0; i < 4 && count < 4; i++)
        {
            var (isLit, isNext, isBefore) = (around[i], around[(i + 1) % 4], around[(i + 3) % 4]);
            if (isLit && !isNext && !isBefore)
                Draw(painter, _tiles[1], place, (i + 2) % 4, shade);
            else if (count == 2 && isLit && isNext)
                Draw(painter, _tiles[2], place, (i + 2) % 4, shade);
            else if (count == 3 && !isLit)
                Draw(painter, _tiles[3], place, i, shade);
        }
    }

    private static void Draw(Painter painter, Sprite? tile, Vector2 place, int quarterTurns, uint shade)
    {
        if (tile is not null)
            painter.Turned(tile, place, 1 / SpriteObject.PictureUnits, quarterTurns * -90, shade);
    }

    /// <summary>
    /// Points on the border ask for places such as row -1; where there is no cell, it counts as
    /// unlit.
    /// </summary>
    private bool IsLit(int row, int column) => _grid.GetBlockFromIndex(row, column) is { } cell && _cells.Contains(cell);
}
