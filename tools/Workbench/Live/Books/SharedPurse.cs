using System.Runtime.Intrinsics;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>
/// What each of a player's devices has put into the purse that they share, by its own ledger: a device holds its own
/// part and what the other had put in at some moment. Prizes come to one of them.
/// </summary>
internal sealed class SharedPurse
{
    // a device that is away for days sees what the other one had long ago
    private const int MostParts = 400;
    private const int MostGuesses = 60;

    // the cloud carries the coins and these powers
    private static readonly Vector512<int> Carried = Vector512.Create<int>(
        [-1, -1, -1, -1, -1, 0, -1, -1, -1, 0, 0, 0, 0, 0, 0, 0]);

    private readonly List<Purse>[] _parts = [[default], [default]];
    private readonly HashSet<string> _given = [];

    public static bool IsPrize(Due due) => due.What is "ranking prize" or "tournament prize";

    public static Purse Of(Purse purse) => new(purse.Counts & Carried);

    public void Note(int device, IEnumerable<Purse> own)
    {
        var parts = _parts[device];
        foreach (var part in own.Select(Of).Where(part => !parts.TakeLast(MostGuesses).Contains(part)))
            parts.Add(part);
        if (parts.Count > MostParts)
            parts.RemoveRange(0, parts.Count - MostParts);
    }

    /// <summary>What may have come from the other device, if this one holds so much and has put in this.</summary>
    public Purse[] Explain(int device, IEnumerable<Purse> own, Purse held) =>
    [
        .. (from part in own
            from other in Enumerable.Reverse(_parts[1 - device])
            where Vector512.Max((part + other).Counts, Vector512<int>.Zero) == held.Counts
            select other).Distinct().Take(MostGuesses),
    ];

    /// <summary>Whether so much is held when all that either device has put in counts once.</summary>
    public static bool IsSum(Purse held, IEnumerable<Purse> one, IEnumerable<Purse> other) =>
        (from part in one
         from rest in other
         select Vector512.Max(Of(part + rest).Counts, Vector512<int>.Zero)).Contains(held.Counts);

    /// <summary>After the user file was lost: all that this device may have put in by then.</summary>
    public Purse[] Lost(int device, Purse held) =>
        [.. Enumerable.Reverse(_parts[device]).Distinct().Take(MostGuesses).Select(part => Of(held) - part)];

    public bool IsGiven(Due due) => _given.Contains(due.Once!);

    public void Give(Due due)
    {
        if (IsPrize(due) && !_given.Add(due.Once!))
            throw new BrokenRule("books", $"{due} was paid on both devices");
    }

    public void TakeBack(Due due) => _given.Remove(due.Once ?? "");
}
