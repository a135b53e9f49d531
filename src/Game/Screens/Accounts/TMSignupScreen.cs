using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Screens.Forms;

namespace Marrowbloom.Game.Screens.Accounts;

/// <summary>Makes an e-mail account for the device's player.</summary>
public sealed class TMSignupScreen : AccountForm, INamedWindow
{
    private readonly TextEntry _email;
    private readonly TextEntry _password;
    private readonly TextEntry _confirmation;

    public TMSignupScreen() =>
        (_email, _password, _confirmation) =
            (AddAddress(), AddPassword("txtPassword"), AddPassword("txtRepeatPassword"));

    public static string ScreenName => "TMSignupScreen";

    protected override Looks Look { get; } = new("txtSignUp", "icons/account", "txt_password_length", "txtSignUp")
    {
        SuccessId = "txtConfirmEmail",
        SendsMail = true,
    };

    protected override bool CanSend =>
        EmailAddress.IsEmail(_email.Text) && IsPassword(_password) && IsPassword(_confirmation);

    protected override bool HearsLateResults => false;

    protected override void Send()
    {
        if (!Connection.CheckOnline())
            return;
        if (Written(_password) != Written(_confirmation))
        {
            ShowResult("txt_wrongpassword", _confirmation);
            return;
        }

        Request<UserCustomLoginResponse>(
            heard => Accounts.CheckIfEmailExists(Written(_email), Written(_password), heard), OnResponse);
    }

    private void OnResponse(UserCustomLoginResponse response)
    {
        if (response == UserCustomLoginResponse.SignupSuccessfull)
            ShowSuccess();
        else if (response == UserCustomLoginResponse.UserExists)
            ShowResult("txt_userexists", _email);
        else
            Connection.TellOfFailure();
    }
}
