/*
 * Raises the counters of views, clicks and purchases in two rows: the player's, keyed by player
 * and offer date, and that of all players, keyed by the offer's name. Count builds one list of
 * names for both and adds to each what it alone holds. OfferChoice has the counters set up when it
 * announces an offer, and their names come from the same Places, so a place entered there is both
 * set up and counted. The MW methods post to web scripts instead.
 */
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Game.Store.Offers;

/// <summary>
/// How often an offer is seen and bought, and where: in the player's own row and in that of all players.
/// </summary>
public static class OfferCounters
{
    private const string Clicked = "PopupClicked";
    private const string Countdown = "CountDownButtonClick";

    // what a place is called in the counters of purchases, and the counter of its visits
    private static readonly Dictionary<OfferPurchasedFrom, (string Name, string? Visit)> Places = new()
    {
        [OfferPurchasedFrom.OfferPopup] = ("Popup", "PopupViewed"),
        [OfferPurchasedFrom.LevelFailBanner] = ("LFBanner", null),
        [OfferPurchasedFrom.ShopScreen] = ("Shop", "ShopVisit"),
        [OfferPurchasedFrom.ShopScreenCoins] = ("CoinShop", "CoinShopVisit"),
    };

    /// <summary>
    /// Two clicks, three visits and a coin and a bundle counter for each of the four places make 13
    /// names.
    /// </summary>
    private static IEnumerable<string> OfBothRows =>
    [
        Clicked,
        Countdown,
        .. Places.Values.Select(place => place.Visit).OfType<string>(),
        .. Places.Values.Select(place => Counters.Of(PurchaseType.Coins, place.Name)),
        .. Places.Values.Select(place => Counters.Of(PurchaseType.Bundle, place.Name)),
    ];

    /// <summary>Counts a purchase, or a showing that ended without one.</summary>
    public static void Count(OfferShowing showing, PurchaseType type)
    {
        // A screen without an entry in Places throws here, so a new one must be entered there
        // before it is counted.
        var (place, visit) = Places[showing.Screen];
        List<string> both = visit is null ? [] : [visit];
        if (showing is { Screen: OfferPurchasedFrom.OfferPopup, IsPopupClicked: true })
            both.Add(Clicked);
        var isBought = type != PurchaseType.None;
        if (isBought)
            both.Add(Counters.Of(type, place));
        // A banner that sold nothing has no visit to count, and without a date there is no key for
        // the player's row.
        if (both.Count == 0 || showing.OfferDate.Length == 0)
            return;
        // A bundle bought in a popup that the player clicked raises PopupViewed, PopupClicked and
        // the popup's bundle counter in both rows. TotalSalePurchases goes to the player's row
        // alone, the platform and TotalPurchaseFromPopup to the totals alone.
        UpdateIndividualOfferTable(showing, isBought ? [.. both, "TotalSalePurchases"] : both);
        Counters.Raise(
            Tables.OfferTotals, showing.OfferName,
            isBought ? [.. both, UserProfile.PlatForm, $"TotalPurchaseFrom{place}"] : both);
    }

    public static void UpdateIndividualOfferCountdownClick(OfferShowing showing) => CloudCall.Start(
        nameof(UpdateIndividualOfferCountdownClick),
        id => Gateway.Tables.Update(Tables.PlayerOffers, new(id, showing.OfferDate), [Change.Raise(Countdown)])
            .Do(_ => Counters.Raise(Tables.OfferTotals, showing.OfferName, Countdown)));

    // the makers' web server can keep the same counters

    public static void MWUpdateIndividualOfferCountdownClick(OfferShowing showing) => Post(
        "get_UpdateIndividualOfferCountdownClick.php", ("uniqueid", UserProfile.UniqueId),
        ("offerdate", showing.OfferDate));

    /// <summary>
    /// The type and the screen go out as the names of their enum members, so renaming a member
    /// changes what the script receives.
    /// </summary>
    public static void MWUpdateAllUsersOfferTable(OfferShowing showing, PurchaseType type) => Post(
        "get_offerdataforallusers.php",
        ("platform", UserProfile.PlatForm),
        ("offertitle", showing.OfferName),
        ("type", type.ToString()),
        ("screen", showing.Screen.ToString()),
        ("isPopupClicked", showing.IsPopupClicked ? "1" : "0"));

    public static void MWUpdateAllOfferCountdownClick(DynamicOfferDetails offer) =>
        Post("get_UpdateAllOfferCountdownClick.php", ("offertitle", offer.Title));

    /// <summary>
    /// OfferChoice uses the two extra counters: it reads TotalSalePurchases back when it resumes an
    /// offer, and sets OfferStarted to 1 once the offer is on sale.
    /// </summary>
    internal static Row NewPlayerRow(int offerId) =>
        PlayerRecords.Dated(new(Counters.Zeros([.. OfBothRows, "TotalSalePurchases", "OfferStarted"]))
        {
            ["OfferId"] = offerId,
            ["OfferByModule"] = 1,
        });

    internal static void CheckOfferConditionsTable(string offerName) => Counters.CountPlayer(
        Tables.OfferTotals, offerName,
        [.. OfBothRows, .. Places.Values.Select(place => $"TotalPurchaseFrom{place.Name}")], first: 0);

    /// <summary>
    /// Dated gets an empty row, so only what it adds is set beside the raised counters.
    /// </summary>
    private static void UpdateIndividualOfferTable(OfferShowing showing, List<string> counters) => CloudCall.Start(
        nameof(UpdateIndividualOfferTable),
        id => Gateway.Tables.Update(
            Tables.PlayerOffers,
            new(id, showing.OfferDate),
            [
                .. counters.Select(name => Change.Raise(name)),
                .. Change.SetAll(Tables.PlayerOffers, PlayerRecords.Dated([])),
            ]));

    private static void Post(string script, params (string, string)[] form) =>
        MakerScripts.Post(MakerScripts.MWDatabaseURL + script, form).Report(script);
}
