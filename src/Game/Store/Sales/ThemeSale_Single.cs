/*
 * Offers one pack of the theme sale, picked at opening, and counts the showing as a popup when it
 * closes. Product stays the link between both ends: its band is prepared on opening and raised on
 * closing, so it must not be swapped in between.
 */
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Sales;

/// <summary>
/// The popup of the theme sale, which the coin shop opens by itself: the coin pack or the bundle, by even odds.
/// </summary>
public sealed class ThemeSale_Single : OneOfferWindow, INamedWindow
{
    /// <summary>
    /// Kept from the start, so that a first purchase made here does not change the recorded name
    /// from "ThemeSale NonPaying" to "ThemeSale Paying".
    /// </summary>
    private readonly bool _isPayingUser = ThemeSaleMangaer.Instance.IsPayingUser;

    public static string ScreenName => "ThemeSale_Single";

    protected override string Title => Texts.Get("txt_sale");

    protected override string RecordedName =>
        (_isPayingUser ? "ThemeSale Paying" : "ThemeSale NonPaying")
        + (Product?.Type == PurchaseType.Bundle ? " Bundle" : " Coin");

    protected override string OpenedFrom => "Episode";

    protected override bool IsDiscountInWords => Product?.Type != PurchaseType.Bundle;

    protected override void OnOpening()
    {
        base.OnOpening();
        var sale = ThemeSaleMangaer.Instance;
        // Counted before the packs are looked up, so even an opening that finds none uses up one
        // of the session's popups. With the default limit of 1, IsPopupDue is then false.
        sale.DisplaySessioncount++;
        if (sale.GetNextHighestSku() is not { Count: > 0 } packs)
            return;
        Product = Host.Effects.Pick(packs);
        ThemeSaleMangaer.CheckThemeSaleConditionsTable(ThemeSaleMangaer.BandOf(Product));
        if (Product.Type == PurchaseType.Bundle)
            After(0.75, () => Host.Sound.Play("a_sale"));
    }

    protected override string TextOf(SkuData bundle) => $"{Texts.Get("txtAllPowers")} + {GoodsTexts.Coins(bundle)}";

    protected override void OnClosed()
    {
        base.OnClosed();
        // Product is null if no pack was found; there is no band to count under then.
        if (Product is not null)
            ThemeSaleMangaer.UpdateThemeSaleConditionalUsersData(
                ThemeSaleMangaer.BandOf(Product), Bought?.Type ?? PurchaseType.None, isFromPopup: true);
    }
}
