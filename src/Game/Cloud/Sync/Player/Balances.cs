using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Sync.Player;

/// <summary>The coins held, and the running totals of where coins came from and went.</summary>
public readonly record struct Balances(int Coin, int Free = 0, int Purchased = 0, int Spent = 0)
{
    internal static Balances OnDevice
    {
        get => new(UserProfile.CoinBalance, UserProfile.FreeCoin, UserProfile.PurchasedCoin, UserProfile.SpentCoin);
        set
        {
            UserProfile.FreeCoin = value.Free;
            UserProfile.PurchasedCoin = value.Purchased;
            UserProfile.SpentCoin = value.Spent;
            UserProfile.ResetCoins(value.Coin);
        }
    }

    /// <summary>
    /// Whether the cloud has confirmed the device's balances as they stand. The last confirmed ones are stored, so any
    /// change is marked by itself, in the very write that keeps it.
    /// </summary>
    internal static bool AreConfirmed => OnDevice.WereConfirmed;

    internal bool WereConfirmed => CloudPreferences.ConfirmedCoins.Value == Stored;

    // the other two totals are counted anew from the device's records at every start
    private string Stored => FormattableString.Invariant($"{Coin}_{Free}");

    internal static Balances Of(Row row) =>
        new(row.Int("Coin"), row.Int("FreeCoin"), row.Int("PurchasedCoin"), row.Int("SpentCoin"));

    internal bool IsSameAs(Balances other) => Stored == other.Stored;

    /// <summary>Notes that the cloud holds these balances.</summary>
    internal void Confirm() => CloudPreferences.ConfirmedCoins.Value = Stored;
}
