namespace Marrowbloom.Game.Screens.Purchase;

/// <summary>So many of one power for a price.</summary>
/// <param name="Coins">The price.</param>
/// <param name="Count">How many.</param>
/// <param name="Saving">How many percent less that is than the smallest pack; 0: nothing.</param>
public readonly record struct PowerOffer(int Coins, int Count, int Saving = 0);
