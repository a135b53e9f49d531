using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.Wallet;

/// <summary>The coin balance and where coins came from and went, in the user file.</summary>
internal sealed class CoinStore(UserFile file)
{
    public int Balance { get; private set; } = Math.Max(0, file.Number("Coin"));

    public int Free => file.Number("FreeCoin");

    public int Purchased => file.Number("PurchasedCoin");

    public int Spent => file.Number("SpentCoin");

    public float SpentAmount => StoredText.Number(file["TotalSpentAmount"]);

    public void SetBalance(int coins)
    {
        Balance = Math.Max(0, coins);
        Set("Coin", Balance);
    }

    public void SetFree(int coins) => Set("FreeCoin", coins);

    public void SetPurchased(int coins) => Set("PurchasedCoin", coins);

    public void SetSpent(int coins) => Set("SpentCoin", coins);

    public void SetSpentAmount(float money)
    {
        file["TotalSpentAmount"] = StoredText.Of(money);
        file.Save();
    }

    private void Set(string name, int coins)
    {
        if (file.Number(name) == coins && file[name].Length > 0)
            return;
        file.SetNumber(name, coins);
        file.Save();
    }
}
