using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Borders;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>
/// Honey light below a group that could be tapped, with one line around it. PERF: it comes while the board rests, so
/// all that it needs is made beforehand.
/// </summary>
internal sealed class HintLight : GameObject
{
    private const double FadeTime = 0.3;

    private readonly BoardGrid _grid;
    private readonly List<BlockManager> _cells;
    private readonly List<BorderPiece> _tiles;
    private readonly Sprite[] _pictures;
    private readonly Func<int, int, bool> _isLit;
    private double _start;

    public HintLight(GameObject parent, BoardGrid grid)
        : base(parent)
    {
        _grid = grid;
        _cells = new(grid.Cells.Length);
        _tiles = new(2 * (grid.Rows + 1) * (grid.Columns + 1));
        _pictures = [.. Enum.GetValues<BorderTile>().Select(tile => Host.Assets.SpriteOrBlank(PictureOf(tile)))];
        _isLit = (row, column) => grid.GetBlockFromIndex(row, column) is { } cell && _cells.Contains(cell);
    }

    public IReadOnlyList<BlockManager> Cells => _cells;

    public void Show(IReadOnlyList<BlockManager> group)
    {
        Hide();
        _cells.AddRange(group);
        BoardBorder.Around(_grid.Rows, _grid.Columns, _isLit, _tiles);
        _start = Host.Clock.Game;
    }

    public void Hide()
    {
        _cells.Clear();
        _tiles.Clear();
    }

    protected override void Draw(Painter painter)
    {
        var shade = painter.Shade(Tint.WithAlpha((float)Math.Min(1, (Host.Clock.Game - _start) / FadeTime)));
        var corner = new Vector2(-_grid.Columns / 2f, _grid.Rows / 2f);
        foreach (var (row, column, tile, turns) in _tiles)
        {
            var place = corner + new Vector2(column, -row);
            painter.Turned(_pictures[(int)tile], place, 1 / SpriteObject.PictureUnits, turns * -90, shade);
        }
    }

    private static string PictureOf(BorderTile tile) => tile switch
    {
        BorderTile.Straight => "effects/hint-straight",
        BorderTile.Outer => "effects/hint-outer",
        BorderTile.Inner => "effects/hint-inner",
        _ => "effects/hint-full",
    };
}
