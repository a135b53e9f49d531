namespace Marrowbloom.Game.Cloud.Accounts;

/// <summary>How a request about an e-mail account has ended.</summary>
public enum UserCustomLoginResponse
{
    LoginSuccessfull,
    SignupSuccessfull,

    /// <summary>A new password was mailed, or the chosen one stored.</summary>
    RequestSuccessfullyDone,

    UserNotExists,
    UserExists,
    VerificationNotDone,
    WrongPassword,
    ConnectionError,
}
