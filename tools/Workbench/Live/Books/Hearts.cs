using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>
/// The lives as the ledger counts them. One grows in ten minutes, whose beginning is known only between two moments.
/// </summary>
internal readonly record struct Hearts(int Count, DateTime EndlessUntil, DateTime Soonest, DateTime Latest)
{
    private const int Full = 5;

    private static readonly TimeSpan Growing = TimeSpan.FromMinutes(10);

    // the game counts in whole seconds
    private static readonly TimeSpan Slack = TimeSpan.FromSeconds(3);

    /// <summary>What the running game says.</summary>
    public static Hearts Held(DateTime now) => LifeController.Instance is var lives && lives.IsInfiniteTimer
        ? new(lives.LivesCount, lives.RefillTimer, now, now)
        : new(lives.LivesCount, default, now, now);

    /// <summary>Of two counts that show the same, one that allows what either does.</summary>
    public static Hearts Either(Hearts one, Hearts other) =>
        one with { Soonest = Earlier(one.Soonest, other.Soonest), Latest = Later(one.Latest, other.Latest) };

    /// <summary>How many must have grown by now, and how many may.</summary>
    public (int Least, int Most) Grown(DateTime now) => (Since(Latest, now - Slack), Since(Soonest, now + Slack));

    public Hearts Grow(int lives, DateTime now) => lives == 0
        ? this
        : this with
        {
            Count = Count + lives,
            Soonest = Soonest + lives * Growing - Slack,
            Latest = Earlier(now, Latest + lives * Growing + Slack),
        };

    /// <summary>Endless lives run out, and a clock that was set back begins the next life anew.</summary>
    public Hearts At(DateTime now) => this with
    {
        EndlessUntil = EndlessUntil > now - Slack ? EndlessUntil : default,
        Soonest = Earlier(Soonest, now),
    };

    public Hearts With(Goods goods, DateTime now)
    {
        if (goods.EndlessHours > 0)
            return this with { Count = Full, EndlessUntil = Later(EndlessUntil, now).AddHours(goods.EndlessHours) };
        var count = Math.Clamp(Count + goods.Lives, 0, Full);
        return Count == Full ? new(count, EndlessUntil, now, now) : this with { Count = count };
    }

    public bool Agrees(Hearts held, DateTime now) =>
        Count == held.Count && (Later(EndlessUntil, now) - Later(held.EndlessUntil, now)).Duration() <= Slack;

    public override string ToString() => EndlessUntil == default
        ? $"{Count} lives"
        : FormattableString.Invariant($"endless lives until {EndlessUntil:MM-dd HH:mm:ss}");

    private static DateTime Earlier(DateTime one, DateTime other) => one < other ? one : other;

    private static DateTime Later(DateTime one, DateTime other) => one > other ? one : other;

    private int Since(DateTime start, DateTime now) => (int)Math.Clamp((now - start) / Growing, 0, Full - Count);
}
