namespace Marrowbloom.Game.Store.Purchases;

/// <summary>Where a dynamic offer was seen or bought.</summary>
public enum OfferPurchasedFrom
{
    OfferPopup = 1,
    LevelFailBanner = 2,

    /// <summary>The coin shop.</summary>
    ShopScreen = 3,

    /// <summary>The gold shop.</summary>
    ShopScreenCoins = 4,
}
