using System.Text.Json;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>
/// The client of the friends' network: its start, which leads to the first sync of a run, and the login. It is the
/// front of the friends, their pictures and their requests; all members are called on the class.
/// </summary>
public sealed class FacebookManager : Singleton<FacebookManager>
{
    private const string FriendsPermission = "user_friends";
    private const double SecondTryAfter = 15;

    private readonly Signal<bool> _onLoginCompleted = new();
    private readonly Signal _onLogoutCompleted = new();
    private readonly FriendList _friends = new();
    private readonly FriendPictures _pictures = new();
    private readonly AppRequests _requests = new();
    private PlayingFriendsData? _me;
    private int _attempts;
    private int _coinsPaid;
    private bool _isStarted;
    private bool _isLoggingIn;
    private bool _isInviteFriendAvaiable;

    /// <summary>A login has ended, well or not. When it went well, the device is linked to the account.</summary>
    public static Signal<bool> OnLoginCompleted => Instance._onLoginCompleted;

    /// <summary>The coins that the last login has brought.</summary>
    public static int CoinsPaid => Instance._coinsPaid;

    public static Signal OnLogoutCompleted => Instance._onLogoutCompleted;

    public static FriendList Friends => Instance._friends;

    public static FriendPictures Pictures => Instance._pictures;

    public static AppRequests Requests => Instance._requests;

    /// <summary>The player, from a login to the logout, online or not.</summary>
    public static PlayingFriendsData? Me => Instance._me;

    public static bool IsFBInitialized => Gateway.Social.State.IsInitialised;

    /// <summary>Whether friends are switched on and their network can be reached.</summary>
    public static bool IsInternetAvailable => Constants.IsFacebookAvailable && Gateway.IsOpen;

    /// <summary>Offline the player counts as logged out.</summary>
    public static bool IsUserLoggedIn => Me is not null && IsInternetAvailable;

    public static bool IsUserFriendsPermission => Gateway.Social.State.Permissions.Contains(FriendsPermission);

    /// <summary>Whether friends who don't play can be invited. Nothing in the game switches it on.</summary>
    public static bool IsInviteFriendAvaiable
    {
        get => Instance._isInviteFriendAvaiable;
        set => Instance._isInviteFriendAvaiable = value;
    }

    /// <summary>Asks the player to log in; <see cref="OnLoginCompleted"/> tells how it went.</summary>
    public static void Login() => Instance.LogIn(() => Initialised().ForThisAttempt().Next(_ =>
        Gateway.Social.State.IsLoggedIn
            ? Answer.Done()
            : Gateway.Social.LogIn(["public_profile", FriendsPermission])));

    /// <summary>
    /// The player waits no longer for a login. It fails as a whole, and what is answered after this changes nothing.
    /// </summary>
    public static void GiveUp()
    {
        Instance._attempts++;
        Instance._isLoggingIn = false;
        Instance.ClearUserAllData();
        OnLoginCompleted.Emit(false);
    }

    /// <summary>Asks once more for the right to see the player's friends.</summary>
    public static void ReAuthorized()
    {
        if (IsUserLoggedIn)
            Instance.LogIn(() => Gateway.Social.LogIn([FriendsPermission]), keepsLogin: true);
    }

    /// <summary>The device stays linked to the account, and keeps its progress.</summary>
    public static void Logout()
    {
        if (Me is null)
            return;
        Instance.ClearUserAllData();
        FriendsPreferences.FacebookProcessCompleted.Value = true;
        OnLogoutCompleted.Emit();
    }

    /// <summary>Counts the logins that the player has begun or given up.</summary>
    internal static int Attempts => Instance._attempts;

    /// <summary>Runs shortly after consent.</summary>
    internal void FB_Init()
    {
        if (_isStarted || !Gateway.IsAllowed)
            return;
        _isStarted = true;
        if (TunedValues.IsEnableFaceBook.Value != 0 && Gateway.HasSocial)
        {
            // the table of constants says so too, but may be out of reach
            Constants.IsFacebookAvailable = true;
            Initialised().Then(this, _ => OnInitComplete());
            return;
        }

        Constants.IsFacebookAvailable = false;
        DataBaseManager.GetProfileWithDelay(1.5);
    }

    /// <summary>The port forgets a login that the network has rejected: so does the game.</summary>
    internal void NoticeRejection()
    {
        if (_me is not null && Gateway.Social.State is { IsInitialised: true, IsLoggedIn: false })
            Logout();
    }

    protected override void OnShow() => Listen(SessionManager.Instance.OnSessionCountUpdate, _ =>
    {
        if (IsUserLoggedIn)
            GetOtherDataAfterVarification();
        else
            Resume();
    });

    private static Answer<Done> Initialised() => IsFBInitialized ? Answer.Done() : Gateway.Social.Initialise().Do(_ =>
    {
        // a login that an earlier run has not brought to its end is none
        if (!FriendsPreferences.IsFacebookLoginDone.Value)
            Gateway.Social.LogOut();
    });

    private static Answer<JsonElement> GetMeData() => GraphCall.Get("/me?fields=id,name,age_range,gender").Check(me =>
        SocialIdentity.IsId(me.Text("id")) && me.Text("id") != SocialIdentity.DefaultId
            ? Reply<JsonElement>.Of(me)
            : Reply<JsonElement>.Failed("the player has no usable id"));

    private static void GetOtherDataAfterVarification()
    {
        Friends.GetPlayingFriendsList(anew: true);
        Friends.GetInvitableFriendsList();
        Requests.GetAppRequestData();
    }

    private static bool IsLinked(string id) =>
        SocialIdentity.IsKnown && SocialIdentity.MeId == id && FriendsPreferences.FacebookProcessCompleted.Value;

    private void OnInitComplete()
    {
        if (IsFBInitialized)
            InstallCampaign.Check();
        if (Gateway.Social.State.IsLoggedIn)
        {
            After(0.5, MeHandler);
            return;
        }

        if (IsFBInitialized)
            FriendsPreferences.IsFacebookLoginDone.Value = false;
        else
            After(SecondTryAfter, Resume);
        DataBaseManager.GetProfileWithDelay(1);
    }

    /// <summary>The run began without a network, or the first call has failed.</summary>
    private void Resume()
    {
        if (_me is null && _isStarted && IsInternetAvailable && FriendsPreferences.IsFacebookLoginDone.Value)
            Initialised().Then(this, _ => MeHandler());
    }

    /// <summary>Takes up the login of an earlier run. Whatever becomes of it, a sync follows.</summary>
    private void MeHandler()
    {
        if (!Gateway.Social.State.IsLoggedIn || _isLoggingIn)
            return;
        var attempt = _attempts;
        _isLoggingIn = true;
        GetMeData().ForThisAttempt().Next(Link).Report(nameof(MeHandler), status =>
        {
            // else the player has begun a login of their own, which decides
            if (attempt == _attempts)
            {
                _isLoggingIn = false;
                if (status == RequestStatus.Success)
                    return;
                if (Gateway.Social.State.IsLoggedIn && IsLinked(SocialIdentity.MeId))
                    Enter(new(SocialIdentity.MeId, SocialIdentity.MeName));
                else
                    ClearUserAllData();
            }

            DataBaseManager.GetUserProfileData();
        });
    }

    private void LogIn(Func<Answer<Done>> atThePort, bool keepsLogin = false)
    {
        // a player who has lost the browser's page asks again, which ends the attempt before
        var attempt = ++_attempts;
        _isLoggingIn = true;
        atThePort().Next(_ => GetMeData()).ForThisAttempt().Next(Link).Report(nameof(Login), status =>
        {
            if (attempt != _attempts)
                return;
            _isLoggingIn = false;
            if (status == RequestStatus.Success)
                return;
            if (!keepsLogin)
                ClearUserAllData();
            OnLoginCompleted.Emit(false);
        });
    }

    private Answer<Done> Link(JsonElement profile)
    {
        var me = new PlayingFriendsData(profile.Text("id"), GraphCall.NameOf(profile));
        var isLinked = IsLinked(me.Id);
        return (isLinked ? Answer.Of(0) : AccountLink.CheckIfUserProfileExist(me)).Do(coins =>
        {
            _coinsPaid = coins;
            var age = profile.Field("age_range");
            SocialIdentity.MeName = me.Name;
            SocialIdentity.MeGender = profile.Text("gender", "none");
            SocialIdentity.MeAge_Range = $"{age.Text("min", "0")}_{age.Text("max", "0")}";
            Enter(me);
            if (isLinked)
                DataBaseManager.GetUserProfileData();
        });
    }

    private void Enter(PlayingFriendsData me)
    {
        ForgetFriends();
        _me = me;
        FriendsPreferences.IsFacebookLoginDone.Value = FriendsPreferences.IsFacebookLoginSucessfully.Value = true;
        (UserProfile.FacebookId, UserProfile.FacebookName) = (me.Id, me.Name);
        Pictures.Fetch(me);
        GetOtherDataAfterVarification();
        UserProfile.OnDataChanged.Emit();
        OnLoginCompleted.Emit(true);
    }

    private void ClearUserAllData()
    {
        Gateway.Social.LogOut();
        FriendsPreferences.IsFacebookLoginDone.Value = false;
        UserProfile.FacebookId = UserProfile.FacebookName = "";
        ForgetFriends();
        UserProfile.OnDataChanged.Emit();
    }

    private void ForgetFriends()
    {
        _me = null;
        Pictures.Clear();
        Friends.Clear();
        Requests.Clear();
    }
}
