namespace Marrowbloom.Game.Spare.Records;

/// <summary>A numbered run of days with their rewards. The daily box reads none.</summary>
public sealed record RewardSequence(int SequenceId, IReadOnlyList<Dailyrewards_sequence> DayRewardDetails);
