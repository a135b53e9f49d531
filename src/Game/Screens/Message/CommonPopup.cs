using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Message;

/// <summary>Tells the player something; see <see cref="StackManager.ShowMessage"/>.</summary>
public sealed class CommonPopup : Window, IMessageWindow
{
    public const string ScreenName = "CommonPopup";

    private string _titleId = "txt_error";
    private string _messageId = "msg_internet";

    public void SetTexts(string titleId, string messageId) => (_titleId, _messageId) = (titleId, messageId);

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 480), Texts.Get(_titleId));
        var text = new Label(panel, Texts.Get(_messageId), Ink.Message, new(Panel.ContentWidth, 210), isLong: true);
        text.Place(At.Top, 0, -200);
        TextButton.AddMain(panel, "ok", Close);
    }
}
