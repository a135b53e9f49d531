namespace Marrowbloom.Game.Profile.Wallet;

/// <summary>The player's coins have changed.</summary>
/// <param name="Balance">The coins held now.</param>
/// <param name="Delay">Seconds until the counters on the screen shall show it.</param>
public readonly record struct CoinUpdate(int Balance, double Delay);
