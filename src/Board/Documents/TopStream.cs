using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>Pieces of one kind that drop in from above during play, beside the ordinary ones.</summary>
/// <param name="Drop">What drops.</param>
/// <param name="Count">How many the level drops in all.</param>
/// <param name="Intervals">Moves between drops, used one after another, the last one kept; -1: one at every
/// move.</param>
/// <param name="Columns">Columns that they may enter; empty for any.</param>
public sealed record TopStream(
    PieceCode Drop, int Count, IReadOnlyList<int> Intervals, IReadOnlyList<int> Columns)
{
    /// <summary>
    /// What leaves as soon as it lands would keep a larger bunch coming, and the move would never end.
    /// </summary>
    internal const int LargestBunch = LevelDocument.MostRows * LevelDocument.MostColumns;

    private const int MostCounted = 999;

    // drop codes, the first one for a kind of many: of several that are missing at once the last here drops in first
    private static readonly int[] ForcedInTurn = [12, 42, 36, 3, 9, 8, 10, 48, 50, 49, 33, 4];

    /// <summary>
    /// How many pieces each drop brings, or the count that its element brings; used one after another, the last one
    /// kept. Without any it brings one, and leaves the bunch that is still on its way.
    /// </summary>
    public IReadOnlyList<int> Bunches { get; init; } = [];

    /// <summary>How many pieces it brings in all.</summary>
    internal int Total =>
        Bunches.Count == 0 || Drop.Form is { DropsWithCount: true } ? Math.Clamp(Count, 0, MostCounted)
        : Enumerable.Range(0, Math.Clamp(Count, 0, MostCounted))
            .Sum(drop => Math.Clamp(Bunches[Math.Min(drop, Bunches.Count - 1)], 1, LargestBunch));

    /// <summary>Its place among what is forced in together: the highest drops in first.</summary>
    internal int ForcedTurn => Drop.Form is not { Drop: { } code } form ? -1
        : Math.Max(Array.IndexOf(ForcedInTurn, code), Array.IndexOf(ForcedInTurn, form.Kind.Forms[0].Drop ?? -1));

    /// <summary>Whether a drop code has an entry in "Counter".</summary>
    internal static bool HasCounter(int code) =>
        code is (>= 1 and <= 3) or (>= 8 and <= 31) or (>= 42 and <= 52) or (>= 54 and <= 61);

    internal bool Allows(int column) => Columns.Count == 0 || Columns.Contains(column);

    /// <summary>Reads a drop code. Codes without a meaning leave an ordinary piece.</summary>
    public static PieceCode FindDrop(int code) => code switch
    {
        0 => new(Power: PowerKind.Rainbow),
        5 => new(Power: PowerKind.HorizontalRocket),
        6 => new(Power: PowerKind.VerticalRocket),
        7 => new(Power: PowerKind.Bomb),
        >= 55 and <= 60 => new(Colour: (PieceColour)(code - 54)),
        61 => new(SameColourGroup: 1),
        >= 62 and <= 68 => new(Colour: (PieceColour)(code - 61), Power: PowerKind.Rainbow),
        _ => Catalogue.Forms.FirstOrDefault(form => form.Drop == code) is { } form ? PieceCode.Of(form) : default,
    };
}
