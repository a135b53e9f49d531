namespace Marrowbloom.Game.Profile.Wallet;

/// <summary>A booster that the player can hold.</summary>
/// <param name="PowerId">
/// 1 hammer, 2 rocket, 3 shuffle, 4 bomb, 5 swap; taken along into a level: 6 extra moves, 7 rainbow, 8 bomb.
/// </param>
/// <param name="PowerCount">How many the player holds.</param>
/// <param name="PowerDesc">What it is called in the file.</param>
public sealed record PowerData(int PowerId, int PowerCount, string PowerDesc);
