using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>The picture of an offered product, floating before rays that turn.</summary>
public sealed class GoodsPicture : UiRect
{
    /// <param name="parent">What it stands on.</param>
    /// <param name="product">What is offered.</param>
    /// <param name="size">The room that the picture fills. The rays reach beyond it.</param>
    public GoodsPicture(GameObject parent, SkuData product, Vector2 size)
        : base(parent)
    {
        Size = size;
        _ = new Shine(this, size.Y + 74, Shine.OfShop);
        var picture = new UiImage(this, PathOf(product));
        picture.Sprite = OfferBanners.Instance.BannerOf(product) ?? picture.Sprite;
        var drawn = picture.Sprite?.Size ?? Vector2.One;
        picture.Size = drawn * MathF.Min(size.X / drawn.X, size.Y / drawn.Y);
        picture.MoveYTo(size.Y * 0.025f, 1.2).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }

    /// <summary>More is shown as more.</summary>
    public static string PathOf(SkuData product) => product switch
    {
        { Kind: SkuKind.CoinPack } => $"ui/coins-{Math.Clamp(product.Id, 1, 6)}",
        { Type: PurchaseType.Bundle, BasePrice: > 19.99m } => "shop/bundle-1",
        { Type: PurchaseType.Bundle, BasePrice: > 4.99m } => "shop/bundle-2",
        { Type: PurchaseType.Bundle } => "shop/bundle-3",
        { Coins: >= 200 } => "ui/coins-6",
        { Coins: >= 100 } => "ui/coins-4",
        _ => "ui/coins-3",
    };
}
