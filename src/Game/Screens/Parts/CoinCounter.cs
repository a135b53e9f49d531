using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The player's coins.</summary>
public sealed class CoinCounter : CounterBar
{
    private const int MostSeen = 10;
    private const double FlightTime = 0.5;

    public CoinCounter(GameObject parent, Action? onPlus = null)
        : base(parent, "ui/coin", 222, onPlus)
    {
        UserProfile.OnCoinUpdated.Connect(this, Update);
        Show(UserProfile.CoinBalance);
    }

    /// <summary>
    /// Shows the coins in the screen's corner, above a window that deals in them. Its panel gives way.
    /// </summary>
    public static CoinCounter AddTo(UiRect root) => new CoinCounter(root).Place(At.TopLeft, 160, -48);

    /// <summary>
    /// Leaves out coins that are paid already but still on their way, until they arrive.
    /// </summary>
    public void Await(int coins, double delay)
    {
        Show(Math.Max(0, UserProfile.CoinBalance - coins));
        Update(new(UserProfile.CoinBalance, delay));
    }

    /// <summary>Lets coins that are paid already fly here from a thing, and shows them then.</summary>
    public void ReceiveCoins(UiRect from, int coins, double delay)
    {
        Await(coins, delay + FlightTime);
        for (var i = 0; i < Math.Min(coins, MostSeen); i++)
            After(delay + 0.05 * i, () => Receive(from, "ui/coin", FlightTime, "CoinCollectSound"));
    }

    private void Update(CoinUpdate update)
    {
        Cancel(nameof(Show));
        if (update.Balance == 0)
            Show(0);
        else
            After(update.Delay, () => Show(update.Balance), nameof(Show));
    }

    private void Show(int coins) => Number.Text = Numbers.Narrow(coins);
}
