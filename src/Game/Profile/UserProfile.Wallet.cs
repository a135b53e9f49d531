using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Profile;

/// <summary>Coins and boosters.</summary>
public sealed partial class UserProfile
{
    private readonly Signal<CoinUpdate> _onCoinUpdated = new();
    private readonly Signal _onCoinsToSync = new();
    private readonly Signal _onCoinsSynced = new();
    private readonly Signal _onProfileToSync = new();

    /// <summary>Every coin counter on the screen listens to this.</summary>
    public static Signal<CoinUpdate> OnCoinUpdated => Instance._onCoinUpdated;

    /// <summary>Coins were added that the cloud shall know of at once.</summary>
    public static Signal OnCoinsToSync => Instance._onCoinsToSync;

    /// <summary>The cloud has confirmed the coins of <see cref="OnCoinsToSync"/>.</summary>
    public static Signal OnCoinsSynced => Instance._onCoinsSynced;

    /// <summary>Coins were spent that the cloud shall know of at once.</summary>
    public static Signal OnProfileToSync => Instance._onProfileToSync;

    public static int CoinBalance => Instance._coins.Balance;

    public static int FreeCoin { get => Instance._coins.Free; set => Instance._coins.SetFree(value); }

    public static int PurchasedCoin { get => Instance._coins.Purchased; set => Instance._coins.SetPurchased(value); }

    public static int SpentCoin { get => Instance._coins.Spent; set => Instance._coins.SetSpent(value); }

    /// <summary>Money spent in the store, in the packs' base prices.</summary>
    public static float TotalSpentAmount
    {
        get => Instance._coins.SpentAmount;
        set => Instance._coins.SetSpentAmount(value);
    }

    /// <summary>All boosters that the player can hold.</summary>
    public static IReadOnlyList<PowerData> PowerDetails => Instance._boosters.Powers;

    /// <summary>Gives coins; a correction by the server may take some.</summary>
    public static void AddCoins(int coins, bool shouldUpdateAWS, CoinType type)
    {
        var store = Instance._coins;
        store.SetBalance(store.Balance.Plus(coins));
        if (type == CoinType.Free)
        {
            store.SetFree(store.Free.Plus(coins));
            UpdateFreeCoinsInLevel(coins);
            Analytics.LogVirtualCurrencyEarn(coins);
        }
        else
        {
            store.SetPurchased(store.Purchased.Plus(coins));
        }

        // bought coins fly to the counter first
        OnCoinUpdated.Emit(new(store.Balance, type == CoinType.Purchased ? 0.5 : 0));
        if (shouldUpdateAWS && Constants.AWSSync)
            OnCoinsToSync.Emit();
    }

    /// <summary>Spends coins. False, and nothing is spent, when the player has too few.</summary>
    public static bool DeductCoins(int coins, bool shouldUpdateAWS)
    {
        var store = Instance._coins;
        if (store.Balance < coins)
            return false;
        store.SetBalance(store.Balance - coins);
        if (IsDeductCoinInInApp)
            PurchasedCoin = PurchasedCoin.Plus(-coins);
        else
            CountSpent(coins);
        IsDeductCoinInInApp = false;
        UpdateCoinBalance();
        if (shouldUpdateAWS && Constants.AWSSync)
            OnProfileToSync.Emit();
        return true;
    }

    /// <summary>Sets the balance to what the cloud says.</summary>
    public static void ResetCoins(int coins)
    {
        Instance._coins.SetBalance(coins);
        UpdateCoinBalance();
    }

    /// <summary>Tells the balance to every coin counter.</summary>
    public static void UpdateCoinBalance() => OnCoinUpdated.Emit(new(CoinBalance, 0));

    private static PowerData? GetPowerDetails(int powerId) => Instance._boosters.Find(powerId);

    public static int GetPowerCount(int powerId) => GetPowerDetails(powerId)?.PowerCount ?? 0;

    /// <param name="powerId">An unknown one changes nothing.</param>
    /// <param name="count">How many the player holds now.</param>
    /// <param name="isPowerUsed">Counts a use too.</param>
    public static void SetPowerCount(int powerId, int count, bool isPowerUsed)
    {
        if (GetPowerDetails(powerId) is not { } power)
            return;
        Instance._boosters.Set(power, count);
        if (isPowerUsed)
            UpdatePowerCount(powerId);
    }

    /// <summary>Gives so many of a power, or takes them back; no use is counted.</summary>
    public static void AddPowers(int powerId, int count) =>
        SetPowerCount(powerId, GetPowerCount(powerId).Plus(count), isPowerUsed: false);

    /// <summary>Counts one use.</summary>
    public static void UpdatePowerCount(int powerId) => ProfilePreferences.TotalPowerUsed(powerId).Value++;

    /// <summary>The boosters that the player has unlocked.</summary>
    public static IEnumerable<int> GetUnlockpowerIds() =>
        PowerDetails.Select(power => power.PowerId).Where(id => ProfilePreferences.PowerStatus(id).Value);

    private void AddNewPowerElements()
    {
        if (ProfilePreferences.NewPowersAddedInXml.Value)
            return;
        _boosters.AddLaterOnes();
        ProfilePreferences.NewPowersAddedInXml.Value = true;
    }
}
