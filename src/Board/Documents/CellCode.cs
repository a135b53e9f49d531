using System.Collections.Frozen;

namespace Marrowbloom.Board.Documents;

/// <summary>
/// What one cell code says: the cover with its layers, the jelly below and whether a piece stands there. The table of all
/// codes that a level may hold; the board's rules for a cover build on it.
/// </summary>
public sealed record CellCode(int Code, CellCover Cover, int Layers, int Jelly, bool HasPiece)
{
    private static readonly FrozenDictionary<int, CellCode> Table = Rows().ToFrozenDictionary(row => row.Code);

    private static readonly (int From, int To, string Name)[] Later =
    [
        (2, 2, "a licorice machine"), (5, 6, "jam"), (24, 24, "frozen fruit"), (35, 35, "a bird's cell"),
        (52, 54, "a cloud"), (55, 56, "a boss box"),
    ];

    public bool IsPlayable => Cover != CellCover.Gap;

    /// <summary>Layers that count for the goal of nuts.</summary>
    public int Nuts => Cover is CellCover.Coconut or CellCover.Walnut ? Layers : 0;

    public static CellCode? Find(int code) => Table.GetValueOrDefault(code);

    /// <summary>What an element is called that levels can't hold yet; nothing for a code without any meaning.</summary>
    public static string? NameOfLater(int code) =>
        Array.Find(Later, row => code >= row.From && code <= row.To).Name;

    private static IEnumerable<CellCode> Rows()
    {
        yield return new(0, CellCover.Gap, 0, 0, false);
        yield return new(1, CellCover.Gap, 0, 0, false);

        yield return new(42, CellCover.None, 0, 2, true);
        yield return new(43, CellCover.None, 0, 1, true);
        yield return new(46, CellCover.None, 0, 0, true);
        yield return new(44, CellCover.None, 0, 2, false);
        yield return new(45, CellCover.None, 0, 1, false);
        yield return new(47, CellCover.None, 0, 0, false);

        yield return new(3, CellCover.Coconut, 2, 1, false);
        yield return new(4, CellCover.Coconut, 1, 1, false);
        yield return new(23, CellCover.Coconut, 2, 0, false);
        yield return new(26, CellCover.Coconut, 1, 0, false);

        for (var jelly = 2; jelly >= 0; jelly--)
        {
            yield return new(11 - jelly, CellCover.Walnut, 2, jelly, true);
            yield return new(14 - jelly, CellCover.Walnut, 1, jelly, true);
            yield return new(29 - jelly, CellCover.Walnut, 2, jelly, false);
            yield return new(32 - jelly, CellCover.Walnut, 1, jelly, false);
        }

        yield return new(91, CellCover.Cage, 1, 0, true);
        yield return new(92, CellCover.Cage, 1, 1, true);
        yield return new(93, CellCover.Cage, 1, 2, true);
        yield return new(94, CellCover.Cage, 2, 0, true);

        for (var layers = 1; layers <= 5; layers++)
        {
            yield return new(layers <= 3 ? 14 + layers : 29 + layers, CellCover.LayeredBlock, layers, 0, true);
            yield return new(80 + layers, CellCover.LayeredBlock, layers, 2, true);
            yield return new(85 + layers, CellCover.LayeredBlock, layers, 1, true);
        }
    }
}
