using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Accounts;

/// <summary>Logs in to an e-mail account, and leads to signing up and to a new password.</summary>
public sealed class TMLoginScreen : AccountForm, INamedWindow
{
    public TMLoginScreen() => (EmailText, PasswordText) = (AddAddress(), AddPassword("txtPassword"));

    public static string ScreenName => "TMLoginScreen";

    internal TextEntry EmailText { get; }

    internal TextEntry PasswordText { get; }

    protected override Looks Look { get; } = new("txtEmailAccount", "icons/account", "txt_account_why", "txtLogIn");

    protected override bool CanSend => EmailAddress.IsEmail(EmailText.Text) && IsPassword(PasswordText);

    protected override bool HearsLateResults => false;

    protected override void AddChoices(SheetColumn column)
    {
        var forgot = new GatedButton(column, "ui/slot", new(Panel.ContentWidth, 76), OnForgotClick);
        new Label(forgot.Face, Texts.Get("txtForgotPassword"), Ink.Plain, new(Panel.ContentWidth - 48, 48))
            .Place(At.Middle, 0, 3);
        column.Other("txtSignUp", OnSignup);
    }

    protected override void Send()
    {
        var address = Written(EmailText);
        Request<UserCustomLoginResponse>(
            heard => Accounts.GetUserDataWithEmail(address, Written(PasswordText), heard),
            response => OnResponse(response, address));
    }

    private static void OnForgotClick() => StackManager.Instance.SpawnUIScreen<TMForgotPasswordScreen>();

    private void OnSignup()
    {
        Close();
        StackManager.Instance.SpawnUIScreen<TMSignupScreen>();
    }

    private void OnResponse(UserCustomLoginResponse response, string address)
    {
        switch (response)
        {
            case UserCustomLoginResponse.LoginSuccessfull:
                Close();
                break;
            case UserCustomLoginResponse.UserNotExists:
                ShowResult("txt_usernotexists", EmailText);
                break;
            case UserCustomLoginResponse.WrongPassword:
                ShowResult("txt_wrongpassword", PasswordText);
                break;
            case UserCustomLoginResponse.VerificationNotDone:
                TMResendVerification.OpenFor(address);
                break;
            default:
                Connection.TellOfFailure();
                break;
        }
    }
}
