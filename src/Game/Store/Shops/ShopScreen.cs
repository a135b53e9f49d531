using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Sales;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Shops;

/// <summary>The coin shop: six packs for money, the dearest first for a player who has bought before.</summary>
public sealed class ShopScreen() : ShopWindow(OfferPurchasedFrom.ShopScreen), ICoinShop, INamedWindow
{
    // what the records call the powers while an offer runs, from 1
    private static readonly string[] PowerNames =
    [
        "Sugar Surge", "Scoop Power", "Swap Power", "Glacier Maker", "Rocket Power", "Plus Power", "Rainbow",
        "Bomb + Plus", "Rocket Pop", "Bomb + Stripe",
    ];

    // the cards must not change places under the window of the first purchase
    private readonly bool _isReversed = ProfilePreferences.TotalInAppCount.Value > 0;

    public static string ScreenName => "ShopScreen";

    protected override string RecordedName => Showing is null ? "Coins Shop" : "Coins Shop With Offers";

    protected override string OpenedFrom => Showing is not null && WantedPower > 0
        ? PowerNames.ElementAtOrDefault(WantedPower - 1) ?? ""
        : base.OpenedFrom;

    protected override void OnOpening()
    {
        base.OnOpening();
        if (Showing is null || WantedPower > 0 || LastScreen is "LifeScreen" or "Rescue")
            InAppoffersManager.NotEnoughConditionTriggerd.Value = true;
        if (Showing is null)
            After(1, AfterSpawnShopscreen);
        else
            OfferController.Instance.OnOfferCompleted.Connect(this, OnOfferCompleted);
    }

    protected override void Build(UiRect root)
    {
        var shelf = new Shelf(
            root, Texts.Get("txtCoinsTitle"), (2, 3), Gateway.HasStore ? "" : Texts.Get("txt_no_store"))
        { MakesRoomForOffer = true };
        var offers = Showing is null ? [] : OfferController.Instance.Products;
        AddOffers(shelf, offers);
        var packs = GoodsCatalogue.Of(SkuKind.CoinPack);
        var best = packs.Concat(offers).MaxBy(product => product.Coins / Math.Max(0.01m, product.BasePrice));
        foreach (var pack in _isReversed ? packs.Reverse() : packs)
        {
            var room = shelf.AddPack(
                shelf.IsWide ? 267 : 274,
                Numbers.Wide(pack.Coins),
                (parent, size) => new PriceButton(parent, pack, size, () => Buy(pack)),
                pack == best ? Texts.Get("txtBestValue") : "");
            var picture = new UiImage(room, GoodsPicture.PathOf(pack));
            picture.Size *= MathF.Min(room.Size.X / 152, room.Size.Y / 149);
            Motion.AddPop(picture);
        }

        CoinCounter.AddTo(root);
    }

    private void AfterSpawnShopscreen()
    {
        if (!Gateway.HasStore || IsBuying || StackManager.Instance.PeekScreen() != this)
            return;
        if (StartupOfferController.Instance is { IsStartupOfferAvailable: true, DoShowOnShopScreen: true } starter)
            starter.ShowStartupOffer(isFromEpisode: false);
        else if (ThemeSaleMangaer.Instance.IsPopupDue)
            StackManager.Instance.SpawnUIScreen<ThemeSale_Single>();
    }

    // an open purchase ends in a window of its own, above this one
    private void OnOfferCompleted()
    {
        if (IsBuying || StackManager.Instance.PeekScreen() != this)
            Rebuild();
        else
            Close();
    }
}
