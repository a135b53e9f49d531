namespace Marrowbloom.Game.Spare.Records;

/// <summary>The chest at the end of an episode was reached.</summary>
public sealed record EpisodeRewardData(
    int EpisodeNo, string TreasureBoxType, DateTime StartTime, DateTime CompletedTime);
