using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Screens.Forms;

namespace Marrowbloom.Game.Screens.Accounts;

/// <summary>Changes the password of the account that is signed in.</summary>
public sealed class TMResetPasswordScreen : AccountForm, INamedWindow
{
    private readonly TextEntry _old;
    private readonly TextEntry _new;
    private readonly TextEntry _confirmation;

    public TMResetPasswordScreen() => (_old, _new, _confirmation) =
        (AddPassword("txtOldPassword"), AddPassword("txtNewPassword"), AddPassword("txtRepeatPassword"));

    public static string ScreenName => "TMResetPasswordScreen";

    protected override Looks Look { get; } = new("txtChangePassword", "icons/key", "txt_password_length", "ok")
    {
        SuccessId = "txtPasswordChanged",
    };

    protected override bool CanSend =>
        IsPassword(_old) && IsPassword(_confirmation) && Written(_confirmation) == Written(_new);

    protected override TextEntry FirstFocus => _confirmation;

    protected override void Send() => Request<UserCustomLoginResponse>(
        heard => Accounts.UpdateUserPassword(Written(_old), Written(_new), heard), OnResponse);

    private void OnResponse(UserCustomLoginResponse response)
    {
        if (response == UserCustomLoginResponse.RequestSuccessfullyDone)
            ShowSuccess();
        else if (response == UserCustomLoginResponse.WrongPassword)
            ShowResult("txt_wrongpassword", _old);
        else
            Connection.TellOfFailure();
    }
}
