using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Profile;

/// <summary>The moments that a player can share: each is 1 once they have. Screens of several areas ask.</summary>
public static class SocialPreferences
{
    public static readonly Preference<int> IsEpisodeUnlockTwitterShare = new("isEpisodeUnlockTwitterShare", 0);
    public static readonly Preference<int> IsFairyRewardTwitterShare = new("isFairyRewardTwitterShare", 0);
    public static readonly Preference<int> IsDailyRewardTwitterShare = new("isDailyRewardTwitterShare", 0);
}
