namespace Marrowbloom.Board.Documents;

/// <summary>Pieces of one kind that drop in from above during play, beside the ordinary ones.</summary>
/// <param name="Drop">What drops.</param>
/// <param name="Count">How many the level drops in all.</param>
/// <param name="Intervals">Moves between drops, used one after another, the last one kept; -1: one at every move.</param>
/// <param name="Columns">Columns that they may enter; empty for any.</param>
public sealed record TopStream(
    PieceCode Drop, int Count, IReadOnlyList<int> Intervals, IReadOnlyList<int> Columns)
{
    /// <summary>How many pieces each drop brings, used one after another, the last one kept.</summary>
    public IReadOnlyList<int> Bunches { get; init; } = [1];

    /// <summary>Reads a drop code; nothing when it asks for an element that levels can't hold yet.</summary>
    public static PieceCode? FindDrop(int code) => code switch
    {
        0 => new(Power: PowerKind.Rainbow),
        5 => new(Power: PowerKind.HorizontalRocket),
        6 => new(Power: PowerKind.VerticalRocket),
        7 => new(Power: PowerKind.Bomb),
        33 => new(PieceKind.Ingredient),
        >= 55 and <= 60 => new(Colour: (PieceColour)(code - 54)),
        61 => new(SameColourGroup: 1),
        >= 62 and <= 68 => new(Colour: (PieceColour)(code - 61), Power: PowerKind.Rainbow),
        _ => null,
    };
}
