namespace Marrowbloom.Game.Cloud.Sync.Player;

/// <summary>Who a player is and how far they have come, on the device or in the cloud.</summary>
public readonly record struct Standing(string UniqueId, int Level, Balances Coins);
