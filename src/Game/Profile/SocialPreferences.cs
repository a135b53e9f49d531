using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Profile;

/// <summary>
/// The moments that a player can share, each to be true once they have. Nothing sets them yet, so the loading picture
/// goes on telling of them.
/// </summary>
public static class SocialPreferences
{
    public static readonly Preference<bool> IsEpisodeUnlockTwitterShare = new("isEpisodeUnlockTwitterShare", false);
    public static readonly Preference<bool> IsFairyRewardTwitterShare = new("isFairyRewardTwitterShare", false);
    public static readonly Preference<bool> IsDailyRewardTwitterShare = new("isDailyRewardTwitterShare", false);
}
