using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>Honey light below a group that could be tapped, with one line around it.</summary>
internal sealed class HintLight : GameObject
{
    private readonly BoardGrid _grid;
    private readonly List<BlockManager> _cells = [];
    private readonly List<(Sprite Sprite, Vector2 Place, float Turn)> _tiles = [];

    public HintLight(GameObject parent, BoardGrid grid)
        : base(parent)
    {
        _grid = grid;
        Alpha = 0;
    }

    public IReadOnlyList<BlockManager> Cells => _cells;

    public void Show(IReadOnlyList<BlockManager> group)
    {
        _cells.Clear();
        _cells.AddRange(group);
        _tiles.Clear();
        var corner = new Vector2(-_grid.Columns / 2f, _grid.Rows / 2f);
        foreach (var piece in BoardBorder.Around(_grid.Rows, _grid.Columns, IsLit))
        {
            if (Host.Assets.Sprite(PictureOf(piece.Tile)) is { } sprite)
                _tiles.Add((sprite, corner + new Vector2(piece.Column, -piece.Row), piece.QuarterTurns * -90));
        }

        this.FadeTo(1, 0.3);
    }

    public void Hide()
    {
        if (_cells.Count == 0)
            return;
        _cells.Clear();
        _tiles.Clear();
        StopTweens();
        Alpha = 0;
    }

    protected override void Draw(Painter painter)
    {
        var shade = painter.Shade(Tint);
        foreach (var (sprite, place, turn) in _tiles)
            painter.Turned(sprite, place, 1 / SpriteObject.PictureUnits, turn, shade);
    }

    private static string PictureOf(BorderTile tile) => tile switch
    {
        BorderTile.Straight => "effects/hint-straight",
        BorderTile.Outer => "effects/hint-outer",
        BorderTile.Inner => "effects/hint-inner",
        _ => "effects/hint-full",
    };

    private bool IsLit(int row, int column) => _grid.GetBlockFromIndex(row, column) is { } cell && _cells.Contains(cell);
}
