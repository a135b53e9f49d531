using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Store.Adverts;

/// <summary>What the adverts keep from run to run.</summary>
public static class AdPreferences
{
    /// <summary>The <see cref="Adverts.RewardKey"/> of the last video that was asked for.</summary>
    public static readonly Preference<int> RewardKey = new("RewardKey", 0);
    public static readonly Preference<bool> RemoveAds = new("RemoveAds", false);
    public static readonly Preference<int> UserConsent = new("UserConsent", 0);
    public static readonly Preference<int> CcpaConsent = new("CcpaConsent", 0);
    public static readonly Preference<int> WatchVideoSession = new("WatchVideoSession", 0);

    /// <summary>The hint at the booster screen's video: 1 when its moment has come, 2 when it was shown.</summary>
    public static readonly Preference<int> BoostVideoBtnHelp = new("BoostVideoBtnHelp", 0);

    // limits that an operator can set; nothing applies them
    public static readonly Preference<int> AdCoinsCount = new("AdCoinsCount", 25);
    public static readonly Preference<int> AdSessionCount = new("AdSessionCount", 4);
    public static readonly Preference<int> BoostVideoCount = new("Boost_Video_Count", 3);
    public static readonly Preference<int> LifeVideoCount = new("Life_Video_Count", 5);
    public static readonly Preference<int> RescueVideoCount = new("Rescue_Video_Count", 0);

    // true once the cloud has counted this player
    public static readonly Preference<bool> UserAvailableForAds = new("UserAvailableForAds", false);
    public static readonly Preference<bool> AdsEnabledForUser = new("AdsEnabledForUser", false);
}
