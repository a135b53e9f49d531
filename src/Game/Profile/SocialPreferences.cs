using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Profile;

/// <summary>The moments that a player can share: each is true once they have. Screens of several areas ask.</summary>
public static class SocialPreferences
{
    public static readonly Preference<bool> IsEpisodeUnlockTwitterShare = new("isEpisodeUnlockTwitterShare", false);
    public static readonly Preference<bool> IsFairyRewardTwitterShare = new("isFairyRewardTwitterShare", false);
    public static readonly Preference<bool> IsDailyRewardTwitterShare = new("isDailyRewardTwitterShare", false);
}
