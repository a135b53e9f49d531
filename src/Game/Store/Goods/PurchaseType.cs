namespace Marrowbloom.Game.Store.Goods;

/// <summary>What was bought, for the counters of offers and sales.</summary>
public enum PurchaseType
{
    None,
    Bundle,
    Coins,
}
