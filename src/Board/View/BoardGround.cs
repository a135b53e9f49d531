using System.Numerics;
using Marrowbloom.Board.View.Borders;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>What never changes below the pieces: the cells and the rim around them.</summary>
internal sealed class BoardGround : GameObject
{
    private const float Unit = 1 / SpriteObject.PictureUnits;

    private readonly List<(Sprite Sprite, Vector2 Place, float Turn)> _tiles = [];

    public BoardGround(GameObject parent, GamePlay level)
        : base(parent)
    {
        foreach (var cell in level.Grid.UsableCells)
            Add((cell.Row + cell.Column) % 2 == 0 ? "board/cell" : "board/cell-alt", level.Grid.PlaceOf(cell), 0);
        var corner = new Vector2(-level.Grid.Columns / 2f, level.Grid.Rows / 2f);
        foreach (var piece in BoardBorder.Of(level.Document))
        {
            var picture = piece.Tile switch
            {
                BorderTile.Outer => "board/border-outer",
                BorderTile.Inner => "board/border-inner",
                _ => "board/border-straight",
            };
            Add(picture, corner + new Vector2(piece.Column, -piece.Row), piece.QuarterTurns * -90);
        }
    }

    protected override void Draw(Painter painter)
    {
        var shade = painter.Shade(Tint);
        foreach (var (sprite, place, turn) in _tiles)
            painter.Turned(sprite, place, Unit, turn, shade);
    }

    private void Add(string picture, Vector2 place, float turn)
    {
        if (Host.Assets.Sprite(picture) is { } sprite)
            _tiles.Add((sprite, place, turn));
    }
}
