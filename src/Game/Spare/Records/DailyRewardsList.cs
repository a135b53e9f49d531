using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>
/// One day of rewards by the grade of the chest. The daily box draws from its own pool and reads none.
/// </summary>
public sealed record DailyRewardsList(
    int Day, IReadOnlyDictionary<TreasureType, IReadOnlyList<RewardDetails>> RewardDetails);
