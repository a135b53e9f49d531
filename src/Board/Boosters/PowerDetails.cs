namespace Marrowbloom.Board.Boosters;

/// <summary>A booster as it was chosen for one attempt at a level.</summary>
/// <param name="Power">Which one.</param>
/// <param name="IsUsed">One comes out of the player's stock.</param>
/// <param name="GetFreePowerCount">So many more were given for this attempt and cost nothing.</param>
public readonly record struct PowerDetails(BoostPower Power, bool IsUsed, int GetFreePowerCount = 0);
