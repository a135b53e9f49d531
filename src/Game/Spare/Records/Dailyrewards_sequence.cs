using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>What one day of the daily rewards gives, counted from 1.</summary>
public sealed record Dailyrewards_sequence(int Day, IReadOnlyList<RewardDetails> Rewards);
