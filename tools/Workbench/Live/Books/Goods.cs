using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>What one booking gives; below 0, what it takes.</summary>
internal readonly record struct Goods(Purse Purse, int Lives = 0, double EndlessHours = 0)
{
    public bool TouchesLives => Lives != 0 || EndlessHours != 0;

    public static Goods operator +(Goods one, Goods other) =>
        new(one.Purse + other.Purse, one.Lives + other.Lives, one.EndlessHours + other.EndlessHours);

    public static Goods Coins(int count) => new(Purse.Of(Purse.CoinsPlace, count));

    public static Goods Power(int id, int count) => new(Purse.Of(id, count));

    public static Goods Life(int count) => new(default, count);

    public static Goods Endless(double hours) => new(default, EndlessHours: hours);

    public static Goods Of(IEnumerable<RewardDetails> rewards) => Sum(rewards.Select(line => line.Id switch
    {
        GameRewardType.Coin => Coins(line.Value),
        GameRewardType.InfiniteLife => Endless(line.Value),
        _ => Power((int)line.Id, line.Value),
    }));

    public static Goods Of(SkuData product) => Sum(product.PurchaseRewardsData.Select(line =>
        line.IsCoins ? Coins(line.RewardValue)
        : line.IsLives ? Endless(line.RewardValue)
        : line.PowerId is { } id ? Power(id, line.RewardValue)
        : default));

    public override string ToString() => string.Concat(
        Purse,
        Lives == 0 ? "" : FormattableString.Invariant($" lives {Lives}"),
        EndlessHours == 0 ? "" : FormattableString.Invariant($" endless {EndlessHours} h")).Trim();

    private static Goods Sum(IEnumerable<Goods> lines) => lines.Aggregate(default(Goods), (sum, line) => sum + line);
}
