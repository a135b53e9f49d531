namespace Marrowbloom.Game.Profile.Rewards;

/// <summary>One line of a reward.</summary>
/// <param name="Id">What is given.</param>
/// <param name="Value">How many; for infinite lives hours, and half hours among the daily rewards.</param>
public readonly record struct RewardDetails(GameRewardType Id, int Value);
