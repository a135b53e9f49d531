namespace Marrowbloom.Workbench.Live.Books;

/// <summary>
/// One change of the player's goods that something has made right: a tap on a price, a receipt, a win.
/// </summary>
/// <param name="what">Its kind, by which the report counts.</param>
/// <param name="choices">What it gives and takes: any one of these.</param>
internal sealed class Due(string what, params Goods[] choices)
{
    public string What => what;

    public Goods[] Choices { get; set; } = choices;

    /// <summary>Of what comes only once, which one it is: the day, the event, the request.</summary>
    public string? Once { get; init; }

    /// <summary>Whose it is: if it lasts, nobody else on this computer gets it. None: the present player's.</summary>
    public string? Player { get; set; }

    /// <summary>Its kind and which one it is.</summary>
    public string Key => $"{What} {Once}";

    /// <summary>When its time is over; as it is, in the step in which it is entered.</summary>
    public Func<bool> IsOver { get; set; } = static () => true;

    /// <summary>Whether it must have come by then. Otherwise it may.</summary>
    public Func<bool> IsOwed { get; set; } = static () => true;

    /// <summary>It outlasts the run of the game, and has time until the end of the month.</summary>
    public bool Lasts { get; set; }

    /// <summary>Somebody outside decides what it gives, and what they say last holds.</summary>
    public bool MayChange { get; init; }

    /// <summary>Hears that it has come.</summary>
    public Action? Paid { get; init; }

    /// <summary>The disk has had what made it right.</summary>
    public bool IsSafe { get; set; }

    /// <summary>
    /// One that gives the same is booked, though it may be this one that has come: so it has the time of both.
    /// </summary>
    public void StandInFor(Due booked)
    {
        if (booked.Lasts && !Lasts)
            (Lasts, IsOwed) = (true, static () => false);
        var (mine, other) = (IsOver, booked.IsOver);
        IsOver = () => mine() & other();
    }

    public override string ToString() => $"{what}{(Once is null ? "" : $" {Once}")} ({string.Join(" or ", Choices)})";
}
