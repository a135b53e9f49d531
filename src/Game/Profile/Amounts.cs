namespace Marrowbloom.Game.Profile;

/// <summary>
/// Sums of what a player owns stay between nothing and the largest number, whatever a file or a row says.
/// </summary>
public static class Amounts
{
    public static int Plus(this int amount, long more) => (int)Math.Clamp(amount + more, 0, int.MaxValue);

    public static int Total<T>(this IEnumerable<T> things, Func<T, int> amount) =>
        things.Aggregate(0, (sum, thing) => sum.Plus(amount(thing)));
}
