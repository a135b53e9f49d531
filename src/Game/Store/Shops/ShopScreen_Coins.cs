using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Results;
using Marrowbloom.Game.Store.Sales;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Shops;

/// <summary>
/// The gold shop: packs of boosters and lives for coins. With the cloud on, a purchase stands only once the cloud has
/// the new balance.
/// </summary>
public sealed class ShopScreen_Coins() : ShopWindow(OfferPurchasedFrom.ShopScreenCoins), IGoldShop, INamedWindow
{
    /// <summary>Why the coin shop opens from here.</summary>
    internal const string Reason = "ShopScreen_Coin_Old";

    private SkuData? _offer;

    public static string ScreenName => "ShopScreen_Coin_Old_0";

    protected override string RecordedName => "Shop Screen";

    protected override bool CountsOpening => _offer is not null;

    protected override void OnOpening()
    {
        _offer = OfferController.Instance.PickProduct();
        base.OnOpening();
        InAppoffersManager.NotEnoughConditionTriggerd.Value = true;
        OfferController.Instance.OnOfferCompleted.Connect(this, Rebuild);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        ScreenPreferences.PowerPurchasePowerId.Value = "";
    }

    protected override void Build(UiRect root)
    {
        var shelf = new Shelf(root, Texts.Get("txt_gold_shop"), (1, 2));
        AddOffers(shelf, OfferController.Instance.Products.Where(product => product.Sku == _offer?.Sku));

        // cards side by side are equally high, and higher where goods stand in two rows
        var (low, high) = shelf.IsWide ? (150, 220) : (115, 205);
        foreach (var row in GoodsCatalogue.GoldsData.Chunk(shelf.Columns))
        {
            var height = row.Any(pack => pack.PurchaseRewardsData.Count > 4) ? high : low;
            foreach (var pack in row)
            {
                var room = shelf.AddPack(height, "", (parent, size) =>
                    new TextButton(parent, ButtonLook.Orange, "", () => OnPurchaseButtonPressed(pack), size)
                    { Price = pack.Price });
                Motion.AddPop(new GoodsGrid(room, pack.PurchaseRewardsData, room.Size, largest: 94));
            }
        }

        CoinCounter.AddTo(root);
    }

    private void OnPurchaseButtonPressed(CoinData pack) => CoinCheck.CheckCoinsOnServer(this, () =>
    {
        if (UserProfile.CoinBalance < pack.Price)
            StackManager.Instance.OpenCoinShopScreen(Reason);
        else
            GoldPurchase.Buy(pack, () => Purchase_Gold_Success.ShowGoldSuccess(pack));
    });
}
