namespace Marrowbloom.Game.Store.Offers;

/// <summary>
/// Which offer suits a player: one price step above the most they ever paid if they have paid that lately, else the
/// step of that price itself.
/// </summary>
/// <param name="OfferId">-1 when none fits.</param>
/// <param name="MaxIap">The most that was paid.</param>
/// <param name="TotalIap">How many purchases there are.</param>
/// <param name="Percentage">Which share of them counts as lately, for those who buy much and often; else 0.</param>
/// <param name="LastTransactionsCount">How many of them were looked at.</param>
/// <param name="IsMaxIapInLast">The most was paid lately.</param>
/// <param name="ConditionId">The branch of the rule, for the statistics.</param>
public sealed record OfferRule(
    int OfferId, decimal MaxIap, int TotalIap, int Percentage, int LastTransactionsCount, bool IsMaxIapInLast,
    string ConditionId)
{
    private const decimal Small = 9.99m;

    private static readonly (decimal Price, int OfferId)[] Steps =
    [
        (1.99m, 13), (4.99m, 14), (9.99m, 15), (14.99m, 4), (24.99m, 5), (34.99m, 6), (49.99m, 7), (74.99m, 8),
        (84.99m, 9),
    ];

    /// <param name="prices">What the player has paid, oldest first. Who has paid nothing gets no offer.</param>
    public static OfferRule? CheckForOffer(IReadOnlyList<decimal> prices)
    {
        if (prices.Count == 0)
            return null;
        var (most, total) = (prices.Max(), prices.Count);
        bool IsAmongLast(int count) => prices.TakeLast(count).Contains(most);
        OfferRule Choose(bool isHigher, bool isLately, string condition, int percentage = 0, int? looked = null) => new(
            GetOfferIdFromPrice(isHigher ? GetNextHigherIAP(most) : most),
            most, total, percentage, looked ?? total, isLately, condition);

        if (total <= 2)
            return most <= Small ? Choose(true, IsAmongLast(1), "1-1")
                : IsAmongLast(1) ? Choose(true, true, "1-2-1")
                : Choose(false, false, "1-2-2");
        if (most <= Small)
            return IsAmongLast(2) ? Choose(true, true, "2-1-1") : Choose(false, false, "2-1-2");
        var (share, branch) = total switch
        {
            > 30 => (15, "2-2-1"),
            > 15 => (25, "2-2-2"),
            > 6 => (33, "2-2-3"),
            _ => (50, "2-2-4"),
        };
        var last = (int)Math.Round(share * total / 100m);
        return IsAmongLast(last) ? Choose(true, true, branch, share, last) : Choose(false, false, "2-2-5", share, last);
    }

    // the highest step leads to itself, and a price beyond it to no offer
    private static decimal GetNextHigherIAP(decimal price) =>
        Steps.Select(step => step.Price).FirstOrDefault(step => step > price, price);

    private static int GetOfferIdFromPrice(decimal price) =>
        Steps.Where(step => price <= step.Price).Select(step => step.OfferId).FirstOrDefault(-1);
}
