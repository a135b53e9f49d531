using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Rating;

/// <summary>Lets a player who doesn't like the game say why.</summary>
public sealed class ReviewFeedbackScreen : MessageForm, INamedWindow
{
    public static string ScreenName => "ReviewFeedback";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtFeedbackTitle"));
        sheet.About.Marlo("sad", 190);
        sheet.About.Text(Texts.Get("txtFeedbackText"), Ink.Heading, mostHeight: 110);
        _ = new TextBox(sheet.Choices, Message, "txtYourMessage", lines: 5);
        AddSend(sheet.Choices, OnSend);
    }

    protected override void OnShown()
    {
        Listen(Message.Changed, () => CanSend = Message.Text.Trim().Length > 0);
        Message.Focus();
    }

    private void OnSend() =>
        Sending.SendAndClose(reply => PlayerRecords.InsertFeedbackData(Message.Text, reply), tellsOfSilence: false);
}
