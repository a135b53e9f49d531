using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Accounts;

/// <summary>The e-mail account and its six windows.</summary>
internal sealed class AccountsArea : Area
{
    private const string SampleAddress = "hazel.hedgehog@example.org";

    public override IEnumerable<WindowSample> Samples =>
    [
        new(TMLoginScreen.ScreenName),
        new WindowSample<TMLoginScreen>(TMLoginScreen.ScreenName, MistypePassword) { Look = "refused" },
        .. WithSuccess<TMSignupScreen>(TMSignupScreen.ScreenName),
        .. WithSuccess<TMForgotPasswordScreen>(TMForgotPasswordScreen.ScreenName),
        .. WithSuccess<TMResetPasswordScreen>(TMResetPasswordScreen.ScreenName),
        .. WithSuccess<TMResendVerification>(TMResendVerification.ScreenName, window => window.EmailId = SampleAddress),
        new(TMLogoutScreen.ScreenName)
        {
            Reached = 250,
            Before = () => ProfilePreferences.UserEmailId.Value = SampleAddress,
        },
    ];

    public override void AddManagers(GameObject managers) => managers.Add<EmailAccounts>();

    public override void AddWindows(StackManager stack)
    {
        stack.Register<TMForgotPasswordScreen>();
        stack.Register<TMLoginScreen>();
        stack.Register<TMLogoutScreen>();
        stack.Register<TMResendVerification>();
        stack.Register<TMResetPasswordScreen>();
        stack.Register<TMSignupScreen>();
    }

    private static WindowSample[] WithSuccess<T>(string name, Action<T>? fill = null)
        where T : AccountForm =>
    [
        new WindowSample<T>(name, window => fill?.Invoke(window)),
        new WindowSample<T>(name, window => window.ShowSuccess()) { Look = "done" },
    ];

    private static void MistypePassword(TMLoginScreen window)
    {
        (window.EmailText.Text, window.PasswordText.Text) = (SampleAddress, "marrow");
        window.ShowResult("txt_wrongpassword", window.PasswordText);
    }
}
