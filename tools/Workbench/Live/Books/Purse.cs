using System.Runtime.Intrinsics;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>The coins, and each power at the place of its number: what the player's own file keeps.</summary>
/// <param name="Counts">PERF: a vector, since it is compared after every step.</param>
internal readonly record struct Purse(Vector512<int> Counts)
{
    public const int CoinsPlace = 0;

    public int Coins => Counts[CoinsPlace];

    public static Purse operator +(Purse one, Purse other) => new(one.Counts + other.Counts);

    public static Purse operator -(Purse one, Purse other) => new(one.Counts - other.Counts);

    public static Purse Of(int place, int count) => new(Vector512<int>.Zero.WithElement(place, count));

    /// <summary>What the running game says.</summary>
    public static Purse Held()
    {
        Span<int> counts = stackalloc int[Vector512<int>.Count];
        counts[CoinsPlace] = UserProfile.CoinBalance;
        var powers = UserProfile.PowerDetails;
        for (var i = 0; i < powers.Count; i++)
            counts[powers[i].PowerId] = powers[i].PowerCount;
        return new(Vector512.Create<int>(counts));
    }

    /// <summary>Whether it only takes, and only things of which none is left.</summary>
    public bool TakesWhatIsGone(Purse held) =>
        Vector512.LessThanOrEqualAll(Counts, Vector512<int>.Zero)
        && (Vector512.LessThan(Counts, Vector512<int>.Zero) & held.Counts) == Vector512<int>.Zero;

    public override string ToString()
    {
        var counts = Counts;
        return string.Join(' ', Enumerable.Range(0, Vector512<int>.Count).Where(place => counts[place] != 0)
            .Select(place => place == CoinsPlace ? $"coins {counts[place]}" : $"power{place} {counts[place]}"));
    }
}
