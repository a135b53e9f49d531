using System.Runtime.Intrinsics;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>
/// What each of a player's devices has put into the purse that they share, by its own ledger: a device holds its own
/// part and what the other had put in at some moment. Prizes come to one of them, and gifts to the first that offers
/// them.
/// </summary>
/// <param name="hasFaults">The devices may not hear of each other: then each gives its own gifts.</param>
internal sealed class SharedPurse(bool hasFaults)
{
    // a device that is away for days sees what the other one had long ago
    private const int MostParts = 400;
    private const int MostGuesses = 60;

    private static readonly TimeSpan HeardWithin = TimeSpan.FromMinutes(2);

    // the cloud carries the coins and these powers
    private static readonly Vector512<int> Carried = Vector512.Create<int>(
        [-1, -1, -1, -1, -1, 0, -1, -1, -1, 0, 0, 0, 0, 0, 0, 0]);

    private readonly List<Purse>[] _parts = [[default], [default]];
    private readonly Purse[] _first = new Purse[2];
    private readonly Dictionary<(string Key, int Device), (DateTime At, bool IsTold)> _given = [];
    private readonly HashSet<string> _forgiven = [];

    /// <summary>Whether it comes to one device alone, which has asked the cloud.</summary>
    public static bool IsPrize(Due due) => due.What is "ranking prize" or "tournament prize" or "life from a friend";

    public static Purse Of(Purse purse) => new(purse.Counts & Carried);

    /// <summary>A device has become the player's, and holds so much: what it did not bring is the other's.</summary>
    public void Join(int device, Purse held)
    {
        _first[device] = _parts[1 - device][^1];
        Note(device, [held - _first[device]]);
    }

    /// <summary>What a device has begun with of the other's.</summary>
    public Purse First(int device) => _first[device];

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

    /// <summary>Whether neither device owes it any more.</summary>
    public bool IsGiven(Due due) => _given.ContainsKey((due.Key, 0)) || _given.ContainsKey((due.Key, 1))
        || _forgiven.Contains(due.Key);

    /// <summary>It was given, and lost with a user file before the cloud had heard of it.</summary>
    public void Forgive(Due due) => _forgiven.Add(due.Key);

    /// <summary>A device has given it.</summary>
    /// <param name="device">Which one.</param>
    /// <param name="due">What came.</param>
    /// <param name="now">When, by the true time.</param>
    /// <param name="isOpen">The player lets that device tell the cloud and hear from it.</param>
    public void Give(int device, Due due, DateTime now, bool isOpen)
    {
        if (!IsPrize(due) && !IsGift(due))
            return;
        // whoever plays on both at once may open a box on the one before the other hears of it
        if (_given.TryGetValue((due.Key, 1 - device), out var former)
            && (IsPrize(due) || (!hasFaults && isOpen && former.IsTold && now - former.At > HeardWithin)))
            throw new BrokenRule("books", $"{due} was paid on both devices");
        _given[(due.Key, device)] = (now, isOpen);
    }

    public void TakeBack(int device, Due due) => _given.Remove((due.Key, device));

    private static bool IsGift(Due due) => due.What is "daily box" or "level gift" or "welcome gift";
}
