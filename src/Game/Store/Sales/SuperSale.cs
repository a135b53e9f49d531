/*
 * Sells the product of the running super sale, and supplies the button that leads here from the
 * offer to go on in a level. InAppoffersManager holds the state: it tells whether a sale runs,
 * which product belongs to it and how long it has left. The button leaves the level first and only
 * then spawns this window.
 */
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Sales;

/// <summary>The window of the super sale. The offer to go on has a button for it while it runs.</summary>
public sealed class SuperSale : OneOfferWindow, INamedWindow
{
    public static string ScreenName => "SuperSaleShopScreen";

    /// <summary>
    /// The condition is a delegate, so the sale is looked up when it is asked, not when the
    /// property is read.
    /// </summary>
    internal static Addition RescueButton => new(() => Gateway.HasStore && Sale.IsOfferActive() > 0, AddButton);

    protected override string Title => Texts.Get("txtOfferTitle");

    protected override string RecordedName => "Super Sale";

    protected override bool CountsOpening => false;

    /// <summary>
    /// Without a running sale there is no delegate at all; otherwise each call of it works out the
    /// remaining time anew.
    /// </summary>
    protected override Func<TimeSpan>? Left => Sale.IsOfferActive() > 0 ? () => Sale.Left : null;

    // the last hour is the clock's alone
    protected override string Footnote => Math.Ceiling(Sale.Left.TotalHours) is > 1 and var hours
        ? Texts.Get("txt_specialoffertime", (int)hours)
        : "";

    private static InAppoffersManager Sale => InAppoffersManager.Instance;

    protected override void OnOpening()
    {
        base.OnOpening();
        Product = Sale.Product;
    }

    private static void AddButton(UiRect column)
    {
        // Adds nothing if the catalogue has no data for the product or the column belongs to no
        // window, as the button needs both.
        if (Sale.Product is not { } product || Window.Of(column) is not { } offer)
            return;
        // a tag with its price in money: no other way to go on
        var row = new UiRow(column) { Size = new(0, 88) };
        var tag = new GatedButton(row, "ui/slot", new(380, 88), Open);
        new UiImage(tag.Face, "ui/coin") { Size = new(66) }.Place(At.Left, 46, 3);
        new Label(tag.Face, GoodsTexts.Coins(product), Ink.Plain, new(150, 52)).Place(At.Left, 160, 4);
        new Label(tag.Face, product.Price, Ink.Rimmed(38, 4, Ink.Orange), new(130, 52)).Place(At.Right, -86, 4);
        _ = new Seal(row, product.Discount, 84);

        void Open()
        {
            if (LevelFlow.Running is not { } level)
                return;
            // The level gets the window to leave and, as a delegate, its own method for opening
            // the rescue screen; that method is not called here.
            level.LeaveForShop(offer, level.OpenRescueScreen);
            StackManager.Instance.SpawnUIScreen<SuperSale>(window => window.LastScreen = "Rescue");
        }
    }
}
