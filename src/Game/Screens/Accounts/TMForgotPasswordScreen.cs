using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Screens.Forms;

namespace Marrowbloom.Game.Screens.Accounts;

/// <summary>Has a new password mailed to an account's address.</summary>
public sealed class TMForgotPasswordScreen : AccountForm, INamedWindow
{
    private readonly TextEntry _email;

    public TMForgotPasswordScreen() => _email = AddAddress();

    public static string ScreenName => "TMForgotPasswordScreen";

    protected override Looks Look { get; } = new("txtNewPassword", "icons/key", "txt_password_by_mail", "txtSend")
    {
        SuccessId = "txtPasswordSent",
        SendsMail = true,
    };

    protected override bool CanSend => EmailAddress.IsEmail(_email.Text);

    protected override void Send()
    {
        var address = Written(_email);
        Request<UserCustomLoginResponse>(
            heard => Accounts.ForgotUserPassword(address, heard), response => OnResponse(response, address));
    }

    private void OnResponse(UserCustomLoginResponse response, string address)
    {
        switch (response)
        {
            case UserCustomLoginResponse.RequestSuccessfullyDone:
                ShowSuccess();
                break;
            case UserCustomLoginResponse.UserNotExists:
                ShowResult("txt_usernotexists", _email);
                break;
            case UserCustomLoginResponse.VerificationNotDone:
                Close();
                TMResendVerification.OpenFor(address);
                break;
            default:
                Connection.TellOfFailure();
                break;
        }
    }
}
