using System.Collections.Frozen;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>
/// A level as it was drawn: whole, checked and never changed. <see cref="LevelReader"/> makes it; the board, the
/// booster screen and the checks read it.
/// </summary>
public sealed record LevelDocument
{
    public const int MostRows = 9;
    public const int MostColumns = 9;

    public required int Rows { get; init; }

    public required int Columns { get; init; }

    /// <summary>All positions, row by row from the top.</summary>
    public required IReadOnlyList<LevelCell> Cells { get; init; }

    /// <summary>The moves that the player has; nothing for a level without a limit.</summary>
    public required int? Moves { get; init; }

    /// <summary>Scores for one, two and three stars.</summary>
    public required IReadOnlyList<int> StarScores { get; init; }

    public required LevelColours Colours { get; init; }

    public required LevelGoals Goals { get; init; }

    public IReadOnlyList<LevelWire> Wires { get; init; } = [];

    public IReadOnlyList<LevelTeleporter> Teleporters { get; init; } = [];

    public IReadOnlyList<TopStream> FromTop { get; init; } = [];

    /// <summary>Moves that a good game leaves over, for the record of how the player fares.</summary>
    public int? IdealMovesLeft { get; init; }

    /// <summary>The elements that the grids of codes don't place: objects over several cells, and marks.</summary>
    internal IReadOnlyList<Placement> Objects { get; init; } = [];

    /// <summary>What the kinds have read.</summary>
    internal IReadOnlyDictionary<ElementKind, object> Plans { get; init; } =
        FrozenDictionary<ElementKind, object>.Empty;

    /// <summary>All elements that stand on the board at the start.</summary>
    internal IEnumerable<Placement> Placements => Placement.All(Cells, Columns, Objects);

    public LevelCell this[int row, int column] => Cells[row * Columns + column];

    public LevelCell this[CellPlace place] => this[place.Row, place.Column];

    internal IEnumerable<Placement> Placed(ElementKind kind) => Placements.Where(placed => placed.Form.Kind == kind);

    /// <summary>What a kind has read from this level, by the type of its record.</summary>
    internal T? Plan<T>()
        where T : class => Plans.Values.OfType<T>().FirstOrDefault();
}
