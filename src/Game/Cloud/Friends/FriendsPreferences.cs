using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>What the client of the friends' network remembers, besides the <see cref="SocialIdentity"/>.</summary>
public static class FriendsPreferences
{
    /// <summary>True while the player is logged in.</summary>
    public static readonly Preference<bool> IsFacebookLoginDone = new("isFacebookLoginDone", false);

    /// <summary>True from the first login on.</summary>
    public static readonly Preference<bool> IsFacebookLoginSucessfully = new("isFacebookLoginSucessfully", false);

    /// <summary>False while the account of a login is being looked up in the cloud.</summary>
    public static readonly Preference<bool> FacebookProcessCompleted = new("FacebookProcessCompleted", false);

    /// <summary>True once a lookup has ended: the coins for connecting are not paid after that.</summary>
    public static readonly Preference<bool> IsFirstTimeLoggedIn = new("IsFirstTimeLoggedIn", false);

    /// <summary>True once a login has found a player in the cloud.</summary>
    public static readonly Preference<bool> PlayerStatus = new("PlayerStatus", false);

    /// <summary>How often the cloud was searched for the device's advertising id.</summary>
    public static readonly Preference<int> FirstTimeLaunchAfterInstalled = new("FirstTimeLaunchAfterInstalled", 0);

    /// <summary>Starts with a network, the running one included.</summary>
    public static readonly Preference<int> AppLaunchCount = new("appLaunchCount", 0);

    /// <summary>True once the main menu has been left: from then on it offers to connect.</summary>
    public static readonly Preference<bool> IsAppLunchFacebook = new("isAppLunchFacebook", false);
}
