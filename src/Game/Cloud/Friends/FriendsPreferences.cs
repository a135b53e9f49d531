using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>What the client of the friends' network remembers, besides the <see cref="SocialIdentity"/>.</summary>
public static class FriendsPreferences
{
    /// <summary>1 while the player is logged in.</summary>
    public static readonly Preference<int> IsFacebookLoginDone = new("isFacebookLoginDone", 0);

    /// <summary>1 from the first login on.</summary>
    public static readonly Preference<int> IsFacebookLoginSucessfully = new("isFacebookLoginSucessfully", 0);

    /// <summary>0 while the account of a login is being looked up in the cloud.</summary>
    public static readonly Preference<int> FacebookProcessCompleted = new("FacebookProcessCompleted", 0);

    /// <summary>1 once a lookup has ended: the coins for connecting are not paid after that.</summary>
    public static readonly Preference<int> IsFirstTimeLoggedIn = new("IsFirstTimeLoggedIn", 0);

    /// <summary>1 once a login has found a player in the cloud.</summary>
    public static readonly Preference<int> PlayerStatus = new("PlayerStatus", 0);

    /// <summary>How often the cloud was searched for the device's advertising id.</summary>
    public static readonly Preference<int> FirstTimeLaunchAfterInstalled = new("FirstTimeLaunchAfterInstalled", 0);

    /// <summary>Starts with a network, the running one included.</summary>
    public static readonly Preference<int> AppLaunchCount = new("appLaunchCount", 0);

    /// <summary>1 once the main menu has been left: from then on it offers to connect.</summary>
    public static readonly Preference<int> IsAppLunchFacebook = new("isAppLunchFacebook", -1);
}
