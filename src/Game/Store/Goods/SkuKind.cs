namespace Marrowbloom.Game.Store.Goods;

/// <summary>Where a product is sold, as its name tells.</summary>
public enum SkuKind
{
    CoinPack,
    StarterOffer,
    SuperSale,
    ThemeSale,
    DynamicOffer,
}
