using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Shops;

/// <summary>Base of the two shops. Each shows the running offer before its own packs.</summary>
public abstract class ShopWindow(OfferPurchasedFrom place) : SellingWindow
{
    private const string PowerPurchase = "powerPurchase";

    // what the records call the power that the player was short of, from 1
    private static readonly string[] PowerNames =
    [
        "Hammer Power", "Swap Power", "Plus Power", "", "", "", "Rainbow Power", "Stripe Power", "Bomb Power",
        "Bomb-Stripe Power", "OnFire Power", "MovesPlus Power",
    ];

    /// <summary>The offer that ran when the shop opened, or none.</summary>
    protected OfferShowing? Showing { get; private set; }

    /// <summary>The power that the player was short of; 0: they came for another reason.</summary>
    protected int WantedPower => LastScreen.StartsWith(PowerPurchase, StringComparison.Ordinal)
        ? StoredText.Whole(LastScreen[PowerPurchase.Length..])
        : 0;

    protected override string OpenedFrom => LastScreen switch
    {
        _ when LastScreen == EpisodeScreen.ScreenName => "Episode",
        "LifeScreen" => "Life",
        ShopScreen_Coins.Reason => "",
        _ => WantedPower > 0 ? PowerNames.ElementAtOrDefault(WantedPower - 1) ?? "" : LastScreen,
    };

    protected override void OnOpening()
    {
        base.OnOpening();
        var offers = OfferController.Instance;
        Showing = offers.IsOfferAvailable ? offers.ShowingAt(place) : null;
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        if (Showing is { } showing && Bought?.Kind != SkuKind.DynamicOffer)
            OfferCounters.Count(showing, PurchaseType.None);
    }

    private protected void AddOffers(Shelf shelf, IEnumerable<SkuData> products)
    {
        foreach (var product in Showing is null ? [] : products)
            shelf.AddOffer(product, () => Checkout.Buy(this, new(product, Showing)));
    }
}
