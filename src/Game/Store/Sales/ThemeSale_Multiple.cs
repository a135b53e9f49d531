/*
 * Shows the theme sale's packs side by side and counts the visit under the price band of the first
 * pack. ThemeSaleMangaer chooses the packs; opening makes sure that the player is counted in the
 * band, and closing raises its counters. With no packs, neither happens.
 */
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Sales;

/// <summary>The theme sale with both its packs, opened from its button on the map.</summary>
public sealed class ThemeSale_Multiple : SellingWindow, INamedWindow
{
    /// <summary>
    /// Both fields are read once, when the window is made. A purchase can raise the highest price
    /// paid, and a later look could then give other packs and another band than the player saw.
    /// </summary>
    private readonly bool _isPayingUser = ThemeSaleMangaer.Instance.IsPayingUser;
    private readonly IReadOnlyList<SkuData> _packs = ThemeSaleMangaer.Instance.GetNextHighestSku();

    public static string ScreenName => "ThemeSale_Multiple";

    internal static Addition MapButton => new(
        () => ThemeSaleMangaer.Instance.CheckIfThemeSaleAvailable(),
        cell => _ = new EventButton(
            cell,
            "icons/small-sale",
            () => StackManager.Instance.SpawnUIScreen<ThemeSale_Multiple>(),
            Texts.Get("txt_sale")));

    protected override string RecordedName => _isPayingUser ? "ThemeSale Paying" : "ThemeSale NonPaying";

    protected override string OpenedFrom => "Episode";

    protected override void OnOpening()
    {
        base.OnOpening();
        if (_packs is [var first, ..])
            ThemeSaleMangaer.CheckThemeSaleConditionsTable(ThemeSaleMangaer.BandOf(first));
    }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txt_sale"));
        foreach (var pack in _packs)
        {
            // A bundle goes to the About column and any other pack to Choices.
            var column = pack.Type == PurchaseType.Bundle ? sheet.About : sheet.Choices;
            _ = new OfferCard(column, pack, new(Panel.ContentWidth, OfferCard.Height), () => Buy(pack));
        }

        CoinCounter.AddTo(root);
    }

    /// <summary>
    /// Closing after a purchase leads to OnClosed, which counts what was bought.
    /// </summary>
    protected override void OnBought(SkuData product) => Close();

    protected override void OnClosed()
    {
        base.OnClosed();
        // A visit without a purchase passes None and still raises "SaleButtonClicked"; a purchase
        // adds the counters that end in "FromButton".
        if (_packs is [var first, ..])
            ThemeSaleMangaer.UpdateThemeSaleConditionalUsersData(
                ThemeSaleMangaer.BandOf(first), Bought?.Type ?? PurchaseType.None, isFromPopup: false);
    }
}
