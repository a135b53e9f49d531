using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Elements.Teleporters;

/// <summary>The rims of the teleporters: the way in at the foot of its cell, the way out at the head.</summary>
internal sealed class TeleporterLayer(GameObject parent, GamePlay level) : GameObject(parent)
{
    private readonly Sprite? _entrance = parent.Host.Assets.Sprite("board/teleport-in");
    private readonly Sprite? _exit = parent.Host.Assets.Sprite("board/teleport-out");

    protected override void Draw(Painter painter)
    {
        var shade = painter.Shade(Tint);
        foreach (var teleporter in level.Document.Teleporters)
        {
            Draw(painter, _entrance, teleporter.Entrance, shade);
            Draw(painter, _exit, teleporter.Exit, shade);
        }
    }

    private void Draw(Painter painter, Sprite? picture, CellPlace place, uint shade)
    {
        if (picture is not null)
            painter.Turned(picture, level.Grid.PlaceOf(level.Grid[place]), 1 / SpriteObject.PictureUnits, 0, shade);
    }
}
