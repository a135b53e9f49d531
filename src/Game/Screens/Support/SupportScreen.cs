using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Support;

/// <summary>
/// The player writes to support: their address, a topic and a message. While they write, a topic alone enables Send, so
/// that a press can mark what else is wrong.
/// </summary>
public sealed class SupportScreen : MessageForm, INamedWindow
{
    private readonly TextEntry _email = new(TextEntry.LongestAddress);

    private readonly ChoiceEntry _topic =
        new("txt_support_type1", "txt_support_type2", "txt_support_type3", "txt_support_type4");

    public SupportScreen() => (_email.Next, Message.Next) = (Message, _email);

    public static string ScreenName => "SupportScreen";

    private bool HasEmail => EmailAddress.IsEmail(_email.Text);

    private bool HasMessage => Message.Text.Length > 0;

    private bool IsComplete => HasEmail && HasMessage && _topic.IsChosen;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtSupport"));
        sheet.About.Picture("icons/support", 130);
        _ = new TextBox(sheet.About, _email, "txtYourEmail");
        _ = new DropDown(sheet.About, _topic);
        _ = new TextBox(sheet.Choices, Message, "txtYourMessage", lines: 5);
        AddSend(sheet.Choices, OnSend);
    }

    protected override void OnShown()
    {
        Listen(_email.Changed, OnValueChange);
        Listen(Message.Changed, OnValueChange);
        Listen(_topic.Changed, () =>
        {
            OnValueChange();
            CanSend = IsComplete;
        });
        _email.Focus();
    }

    private void OnValueChange()
    {
        if (HasEmail)
            _email.IsFailed = false;
        if (HasMessage)
            Message.IsFailed = false;
        if (_topic.IsChosen)
            _topic.IsFailed = false;
        CanSend = _topic.IsChosen;
    }

    private void OnSend()
    {
        if (!Connection.CheckOnline())
            return;
        (_email.IsFailed, Message.IsFailed, _topic.IsFailed) = (!HasEmail, !HasMessage, !_topic.IsChosen);
        CanSend = IsComplete;
        var (email, topic) = (_email.Text.Trim(), Texts.Get(_topic.TextIds[_topic.Index]));
        if (CanSend)
            Sending.SendAndClose(reply => PlayerRecords.InsertSupportData(email, topic, Message.Text, reply));
    }
}
