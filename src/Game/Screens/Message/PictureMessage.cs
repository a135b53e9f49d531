using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Message;

/// <summary>Explains one thing of the game, with its picture.</summary>
public abstract class PictureMessage(string titleId, string picture, string textId) : Window
{
    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get(titleId)).About;
        column.Picture(picture, 150);
        column.Text(Texts.Get(textId), mostHeight: 190);
        column.Main("ok", Close);
    }
}
