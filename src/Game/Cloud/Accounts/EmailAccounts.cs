using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Cloud.Sync.Player;
using Marrowbloom.Game.Profile;
using static Marrowbloom.Game.Cloud.Accounts.UserCustomLoginResponse;
using Outcome = Marrowbloom.Game.App.Outside.Answer<Marrowbloom.Game.Cloud.Accounts.UserCustomLoginResponse?>;

namespace Marrowbloom.Game.Cloud.Accounts;

/// <summary>
/// The player's e-mail account: a row that names a cloud player and holds the hash of a password. Each request tells
/// its result to who asked, or nothing: while the cloud is closed, or when a server says neither yes nor no.
/// </summary>
public sealed class EmailAccounts : Singleton<EmailAccounts>
{
    /// <summary>The address while nobody is signed in.</summary>
    public const string Nobody = "NA";

    /// <summary>Every result, whoever asked.</summary>
    public Signal<UserCustomLoginResponse> OnTMLoginResponse { get; } = new();

    /// <summary>Whether the settings lead to the account's windows. They don't, for now.</summary>
    public bool IsEntryShown { get; set; }

    public static bool IsSignedIn => ProfilePreferences.UserEmailId.Value != Nobody;

    public static void TMLogout() => ProfilePreferences.UserEmailId.Value = Nobody;

    /// <summary>
    /// Sends the verification mail again: true when it was sent, false when the server can't be reached.
    /// </summary>
    public void SendVerificationLinkEmail(string address, Action<bool> onEmailSent) =>
        MakerScripts.VerificationMail(address).Then(this, reply =>
        {
            if (!reply.IsOk || reply.Value)
                onEmailSent(reply.IsOk);
        });

    /// <summary>Signs up: makes an account for this device's player, unless the address has one.</summary>
    public void CheckIfEmailExists(string address, string password, Action<UserCustomLoginResponse> heard) =>
        Ask(nameof(CheckIfEmailExists), heard, () => Find(address).Next(account => account is not null
            ? Is(UserExists)
            : CloudIdentity.FetchUserCognitoId().Next(id =>
                Gateway.Identity.Hash(password).Next(hash => InsertUserEmail(new(address, hash, id, Verified: 0))))));

    /// <summary>Logs in, and begins the sync that brings the account's progress.</summary>
    public void GetUserDataWithEmail(string address, string password, Action<UserCustomLoginResponse> heard)
    {
        if (address == Nobody)
            return;
        var uniqueId = "";
        Ask(nameof(GetUserDataWithEmail), Heard, () => Find(address).Next(account => account is null
            ? Is(UserNotExists)
            : WithPassword(account, password, () => account.Verified == 1
                ? CheckIfFirstTimeLoginWithEmail(address, uniqueId = account.Unique_Id)
                : Is(VerificationNotDone))));

        // after the window has taken its own overlay down
        void Heard(UserCustomLoginResponse response)
        {
            heard(response);
            if (response == LoginSuccessfull)
                CloudWait.For(this, ended => DataBaseManager.GetUserProfileData(uniqueId, ended));
        }
    }

    /// <summary>Has a new password mailed.</summary>
    public void ForgotUserPassword(string address, Action<UserCustomLoginResponse> heard) =>
        Ask(nameof(ForgotUserPassword), heard, () => Find(address).Next(account => account switch
        {
            null => Is(UserNotExists),
            { Verified: not 1 } => Is(VerificationNotDone),
            _ => MakerScripts.NewPasswordMail(address)
                .Next(isSent => Is(isSent ? RequestSuccessfullyDone : ConnectionError)),
        }));

    /// <summary>Changes the password of the address that is signed in.</summary>
    public void UpdateUserPassword(string oldPassword, string newPassword, Action<UserCustomLoginResponse> heard) =>
        Ask(nameof(UpdateUserPassword), heard, () => Find(ProfilePreferences.UserEmailId.Value).Next(account =>
            account is null
                ? Is(null)
                : WithPassword(account, oldPassword, () => Gateway.Identity.Hash(newPassword)
                    .Next(hash => Set(account.Email_Id, nameof(account.Password), hash))
                    .Next(_ => Is(RequestSuccessfullyDone)))));

    protected override void OnWake()
    {
        DataBaseManager.OnUserChanged.Connect(this, TMLogout);
        DataBaseManager.ProfileRow.Merged.Connect(this, news => UpdateUserEmailId(news.Merge));
    }

    /// <summary>A device that was further than the account it has joined gives the account its own player.</summary>
    private static void UpdateUserEmailId(ProfileMerge merge)
    {
        var joined = AccountPreferences.ShouldUpdateEmailUniqueId;
        if (merge.Cloud.UniqueId != joined.Value)
            return;
        joined.Delete();
        if (merge.Result.UniqueId != merge.Cloud.UniqueId && IsSignedIn)
            Set(ProfilePreferences.UserEmailId.Value, nameof(UserEmailData.Unique_Id), merge.Result.UniqueId)
                .Report(nameof(UpdateUserEmailId));
    }

    private static Outcome Is(UserCustomLoginResponse? response) => Answer.Of(response);

    private static Answer<UserEmailData?> Find(string address) =>
        Gateway.Tables.Load(Tables.Accounts, new(address)).Map(row => row is null ? null : UserEmailData.Of(row));

    // the condition keeps it from making a row
    private static Answer<Done> Set(string address, string attribute, string value) => Gateway.Tables.Update(
        Tables.Accounts, new(address), [Change.Set(attribute, value)], Test.Equal(Tables.Accounts.Hash.Name, address));

    private static Outcome WithPassword(UserEmailData account, string password, Func<Outcome> goOn) =>
        Gateway.Identity.Matches(password, account.Password).Next(matches => matches ? goOn() : Is(WrongPassword));

    private static Outcome InsertUserEmail(UserEmailData account) =>
        Gateway.Tables.Insert(Tables.Accounts, account.ToRow()).Next(isNew => isNew
            ? MakerScripts.VerificationMail(account.Email_Id).Next(isSent => Is(isSent ? SignupSuccessfull : null))
            : Is(UserExists));

    /// <summary>
    /// The first address on a device, or the same again, is joined with the device's player. Any other takes that
    /// player's place once the cloud holds all of them, and is signed out again at once.
    /// </summary>
    private static Outcome CheckIfFirstTimeLoginWithEmail(string address, string uniqueId)
    {
        var previous = CloudCall.Or(AccountPreferences.PreviousEmailId.Value, ProfilePreferences.UserEmailId.Value);
        var isSwitch = previous != Nobody && previous != address;
        return (isSwitch ? DataBaseManager.UploadProgress() : Answer.Done()).Map<UserCustomLoginResponse?>(_ =>
        {
            Instance.Host.Files.SaveTogether();
            AccountPreferences.PreviousEmailId.Value = address;
            AccountPreferences.ShouldUpdateEmailUniqueId.Value = isSwitch ? "" : uniqueId;
            if (isSwitch)
                CloudIdentity.ClearAllLists(uniqueId); // which signs out
            else
                (ProfilePreferences.UserEmailId.Value, CloudPreferences.IsDefaultLogin.Value) = (address, 1);
            return LoginSuccessfull;
        });
    }

    private void Ask(string name, Action<UserCustomLoginResponse> heard, Func<Outcome> request)
    {
        if (!Gateway.IsOpen)
            return;
        request().Then(this, reply =>
        {
            if (reply.Error is { } error)
                CloudCall.DebugLogs(name, error);
            if ((reply.IsOk ? reply.Value : ConnectionError) is not { } response)
                return;
            heard(response);
            OnTMLoginResponse.Emit(response);
        });
    }
}
