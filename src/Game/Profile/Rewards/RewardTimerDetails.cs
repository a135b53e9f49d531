namespace Marrowbloom.Game.Profile.Rewards;

/// <summary>A chest for those who are quick enough.</summary>
/// <param name="Hours">For how long it can be had; 0: for ever.</param>
/// <param name="RewardType">Which chest it is.</param>
/// <param name="RewardData">What is in it.</param>
public sealed record RewardTimerDetails(
    int Hours, TreasureType RewardType, params IReadOnlyList<RewardDetails> RewardData);
