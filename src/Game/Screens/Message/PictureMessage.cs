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
        var panel = new Panel(root, new(Panel.Width, 620), Texts.Get(titleId));
        Motion.AddPop(new UiImage(panel, picture) { Size = new(150) }.Place(At.Top, 0, -168));
        new Label(panel, Texts.Get(textId), Ink.Message, new(Panel.ContentWidth, 190), isLong: true).Place(At.Top, 0, -346);
        TextButton.AddMain(panel, "ok", Close);
    }
}
