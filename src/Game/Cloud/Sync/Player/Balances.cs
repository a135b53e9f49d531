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

    internal static Balances Of(Row row) =>
        new(row.Int("Coin"), row.Int("FreeCoin"), row.Int("PurchasedCoin"), row.Int("SpentCoin"));
}
