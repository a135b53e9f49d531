using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Profile;

/// <summary>What the player has done with friends so far: screens of every area ask for it.</summary>
public static class SocialPreferences
{
    /// <summary>Launches that the friends' network has counted.</summary>
    public static readonly Preference<int> AppLaunchCount = new("appLaunchCount", 0);

    /// <summary>1 once a login has succeeded.</summary>
    public static readonly Preference<int> IsFacebookLoginSucessfully = new("isFacebookLoginSucessfully", 0);

    // 1 once such a moment was shared
    public static readonly Preference<int> IsEpisodeUnlockTwitterShare = new("isEpisodeUnlockTwitterShare", 0);
    public static readonly Preference<int> IsFairyRewardTwitterShare = new("isFairyRewardTwitterShare", 0);
    public static readonly Preference<int> IsDailyRewardTwitterShare = new("isDailyRewardTwitterShare", 0);
}
