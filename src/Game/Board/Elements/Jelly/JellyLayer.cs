using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Board.Model;

namespace Marrowbloom.Game.Board.Elements.Jelly;

/// <summary>All jelly of the board, drawn as the rules have it.</summary>
internal sealed class JellyLayer(GameObject parent, BoardGrid grid) : GameObject(parent)
{
    private readonly Sprite?[] _pictures =
        [null, parent.Host.Assets.Sprite("board/jelly-1"), parent.Host.Assets.Sprite("board/jelly-2")];

    protected override void Draw(Painter painter)
    {
        var shade = painter.Shade(Tint);
        foreach (var cell in grid.UsableCells)
        {
            if (_pictures[cell.Jelly] is { } sprite)
                painter.Turned(sprite, grid.PlaceOf(cell), 1 / SpriteObject.PictureUnits, 0, shade);
        }
    }
}
