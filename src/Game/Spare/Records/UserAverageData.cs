namespace Marrowbloom.Game.Spare.Records;

/// <summary>What the player does on an average day, for the cloud's statistics.</summary>
/// <param name="SpendingCoins">Coins spent.</param>
/// <param name="CompletedLevels">Levels unlocked after the first.</param>
/// <param name="Sessions">Play sessions begun.</param>
/// <param name="TimeSpent">Time played.</param>
/// <param name="Retries">Levels lost.</param>
/// <param name="Purchases">Purchases in the store.</param>
public readonly record struct UserAverageData(
    int SpendingCoins, int CompletedLevels, int Sessions, TimeSpan TimeSpent, int Retries, int Purchases);
