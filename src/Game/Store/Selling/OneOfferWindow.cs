using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>
/// Base of the windows that offer one product: its goods before rays, its seal, and its price old and new.
/// </summary>
public abstract class OneOfferWindow : SellingWindow
{
    protected abstract string Title { get; }

    /// <summary>None leaves the window empty.</summary>
    protected SkuData? Product { get; set; }

    /// <summary>The time that is left, where the offer has an end.</summary>
    protected virtual Func<TimeSpan>? Left => null;

    /// <summary>A line below the price.</summary>
    protected virtual string Footnote => "";

    /// <summary>The seal says "40% off" in place of "40%".</summary>
    protected virtual bool IsDiscountInWords => false;

    protected virtual bool CanBuy => true;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Title);
        CoinCounter.AddTo(root);
        if (Product is not { } product)
        {
            sheet.About.Marlo("sad", 230);
            return;
        }

        var card = new UiImage(sheet.About, "shop/card-offer")
        { Size = new(Panel.ContentWidth, sheet.IsWide ? 400 : 330) };
        Motion.AddPop(new GoodsPicture(card, product, card.Size - new Vector2(60, 28)) { Position = new(0, 2) });
        new Seal(card, product.Discount, 140, IsDiscountInWords).Place(At.TopRight, -66, -62);
        if (Left is { } left)
            TimePlate.OnOffer(card, left).Place(At.Bottom, 0, 14);

        var choices = sheet.Choices;
        if (product.Extras.Count == 0)
        {
            _ = new Label(
                choices, GoodsTexts.Coins(product), Ink.BigNumber with { Size = 84 }, new(Panel.ContentWidth, 104));
        }
        else
        {
            choices.Text(TextOf(product), Ink.Heading with { Size = 36 }, mostHeight: 96);
            GoodsGrid.AddTo(choices, product.Extras);
        }

        _ = new OldPrice(choices.Room(44), product, 44);
        var buy = new PriceButton(choices, product, TextButton.Main, () => Buy(product));
        buy.IsEnabled &= CanBuy;
        buy.Breathe();
        if (Footnote.Length > 0)
            choices.Text(Footnote, Ink.Plain, mostHeight: 48);
    }

    /// <summary>What a bundle holds, in words.</summary>
    protected virtual string TextOf(SkuData bundle) => GoodsTexts.All(bundle);

    protected override void OnBought(SkuData product)
    {
        if (product.Sku == Product?.Sku)
            Close();
    }
}
