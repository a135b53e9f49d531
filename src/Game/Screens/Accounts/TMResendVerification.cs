using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Accounts;

/// <summary>Tells that an address is not verified yet, and sends its mail again.</summary>
public sealed class TMResendVerification : AccountForm, INamedWindow
{
    public static string ScreenName => "TMResendVerification";

    public string EmailId { get; set; } = "";

    protected override Looks Look { get; } = new("txtEmailAccount", "icons/mail", "txtNotConfirmed", "txtSendAgain")
    {
        SuccessId = "txtConfirmEmail",
        SendsMail = true,
    };

    protected override bool CanSend => true;

    public static void OpenFor(string address) =>
        StackManager.Instance.Open<TMResendVerification>(window => window.EmailId = address);

    protected override void AddAbout(SheetColumn column) => AccountEntry.WriteAddress(column.Well(80), EmailId);

    protected override void Send() =>
        Request<bool>(heard => Accounts.SendVerificationLinkEmail(EmailId, heard), OnEmailSent);

    private void OnEmailSent(bool isSent)
    {
        if (isSent)
            ShowSuccess();
        else
            Connection.TellOfFailure();
    }
}
