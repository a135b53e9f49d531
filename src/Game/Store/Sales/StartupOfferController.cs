/*
 * Picks one of three starter products by a stored counter, opens its window and saves a row on how
 * the showing ended. ShowStartupOffer raises the counter and spawns StartupScreen, which reads
 * Product on opening and calls InsertStarterOfferData on closing. Both find the turn from the same
 * counter, so it must not change while the window is open.
 */
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Sessions;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Sales;

/// <summary>
/// The starter offer, three products in turn. It is switched off: whoever sets <see cref="IsStartupOfferAvailable"/>
/// gets it once over the coin shop.
/// </summary>
public sealed class StartupOfferController : Singleton<StartupOfferController>
{
    private static readonly Preference<int> ShowCount = new("StartupOfferShowCount", 0);

    // by the number of the showing; the first is 1
    private static readonly (string Sku, string OfferType)[] Turns =
    [
        ("com.tallowmere.thistledown.startupofferbundl1", "bundle1"),
        ("com.tallowmere.thistledown.startupoffercoins1", "coin1"),
        ("com.tallowmere.thistledown.startupoffercoins2", "coin2"),
    ];

    public static IEnumerable<string> Skus => Turns.Select(turn => turn.Sku);

    public static SkuData? Product => GoodsCatalogue.GetSkuDataForKey(Turn.Sku);

    /// <summary>Ends with a purchase, a new play session or a change of player.</summary>
    public bool IsStartupOfferAvailable { get; set; }

    public bool DoShowOnShopScreen { get; set; } = true;

    /// <summary>
    /// The remainder walks the list in a ring: count 1 gives index 1, count 2 gives index 2, and
    /// count 3 returns to index 0. The cast keeps a negative count from giving a negative index.
    /// </summary>
    private static (string Sku, string OfferType) Turn => Turns[(uint)ShowCount.Value % Turns.Length];

    public void CheckforStartupOffer() => IsStartupOfferAvailable = false;

    public void ShowStartupOffer(bool isFromEpisode)
    {
        InputController.DisableInputForDelay(1);
        // A showing from an episode leaves the flag as it was; one from elsewhere clears it, and
        // later calls here cannot set it again.
        DoShowOnShopScreen &= isFromEpisode;
        // Raised before the window is spawned, or it could read the product of the turn before.
        ShowCount.Value++;
        StackManager.Instance.SpawnUIScreen<StartupScreen>();
    }

    internal static void InsertStarterOfferData(bool didPurchase)
    {
        var row = PlayerRecords.Dated(new Row
        {
            ["PopupViewed"] = ShowCount.Value,
            ["OfferType"] = Turn.OfferType,
            ["OfferShownDate"] = CloudCall.Now,
            ["AppVersion"] = UserProfile.AppVersion,
            ["PurchaseStatus"] = didPurchase ? 1 : 0,
            ["Plateform"] = UserProfile.PlatForm,
            ["SessionCount"] = SessionManager.Instance.SessionCount,
            ["LastUnlockedLevel"] = UserProfile.LastUnlokedLevel,
            ["LastLevelRetry"] = UserProfile.LastLevelRetry,
            ["PlayingDay"] = UserProfile.GetPlayingDay(),
        });
        // The id comes from the call, so it goes into a new row built from the values gathered at
        // closing.
        CloudCall.Start(
            nameof(InsertStarterOfferData),
            id => Gateway.Tables.Save(Tables.StarterOffers, new(row) { ["UniqueId"] = id }));
    }
}
