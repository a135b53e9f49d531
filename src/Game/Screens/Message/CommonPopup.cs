using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Message;

/// <summary>Tells the player something; see <see cref="StackManager.ShowMessage"/>.</summary>
public sealed class CommonPopup : Window, IMessageWindow, INamedWindow
{
    private string _titleId = "txt_error";
    private string _messageId = "msg_internet";

    public static string ScreenName => "CommonPopup";

    public void SetTexts(string titleId, string messageId) => (_titleId, _messageId) = (titleId, messageId);

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get(_titleId)).About;
        column.Text(Texts.Get(_messageId));
        column.Main("ok", Close);
    }
}
