using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Events.Gifts;

/// <summary>One gift of the event.</summary>
/// <param name="Level">The first win of this level earns it.</param>
/// <param name="GiftType">Its box.</param>
/// <param name="Rewards">What is in it.</param>
public sealed record LevelGiftEventRewards(int Level, GiftboxType GiftType, IReadOnlyList<RewardDetails> Rewards)
{
    /// <summary>The box stands on the level that the win unlocks, and is named after that.</summary>
    public int ShownLevel => Level + 1;

    public bool IsWon => UserProfile.LastUnlokedLevel > Level;

    /// <summary>The box "closed", "opening" or "open", or its "lid".</summary>
    public string Picture(string state = "closed") => GiftType switch
    {
        GiftboxType.Gold => $"icons/gift-gold-{state}",
        GiftboxType.Silver => $"icons/gift-silver-{state}",
        _ => $"icons/gift-bronze-{state}",
    };
}
