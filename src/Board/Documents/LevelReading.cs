using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>A document while the kinds read it: its settings, its cells, and the objects placed so far.</summary>
internal sealed class LevelReading
{
    private readonly LevelCell[] _cells;
    private readonly bool[] _flags;
    private readonly List<Placement> _objects = [];
    private readonly HashSet<CellPlace> _covered = [];

    public LevelReading(LevelSettings settings, LevelCell[] cells, int rows, int columns)
    {
        (Settings, Board, _cells) = (settings, new BoardFrame(rows, columns, cells), cells);
        _flags = settings.Flags("Objectives");
        for (var i = 0; i < cells.Length; i++)
        {
            if (cells[i] is { Cell.HasPiece: true, Piece.Form: { Shape: not null } form })
                Place(form, new(i / columns, i % columns), Ground.Kept);
        }
    }

    public LevelSettings Settings { get; }

    public BoardFrame Board { get; }

    public IReadOnlyList<Placement> Objects => _objects;

    /// <summary>Whether this flag of "Objectives" is set.</summary>
    public bool Asks(int flag) => flag < _flags.Length && _flags[flag];

    /// <summary>The same for a goal that is no order.</summary>
    public bool Asks(GoalKind goal) => Asks(goal.Number);

    /// <summary>Clears a flag that is set but wins or loses nothing.</summary>
    public void Ignore(int flag)
    {
        if (Asks(flag))
            _flags[flag] = false;
    }

    /// <summary>Those of a kind that stand on the board so far.</summary>
    public IEnumerable<Placement> Placed(ElementKind kind) =>
        Placement.All(_cells, Board.Columns, _objects).Where(placed => placed.Form.Kind == kind);

    /// <summary>A number for each placed element of a kind, for <see cref="Origin.Take"/>.</summary>
    public int[] Each(ElementKind kind, ElementSetting setting) => [.. Entries(kind, setting).Select(entry =>
        setting.IsLenient ? LevelSettings.Lenient(entry) : LevelSettings.Whole(setting.Name, entry))];

    /// <summary>A list of numbers for each placed element of a kind.</summary>
    public int[][] EachGroup(ElementKind kind, ElementSetting setting) =>
        [.. Entries(kind, setting).Select(entry => LevelSettings.Wholes(setting.Name, entry))];

    /// <summary>The places that a list of rows and a list of columns name; none where the first is missing.</summary>
    public CellPlace[] Anchors(string rows, string columns) => !Settings.Has(rows) ? []
        : [.. Settings.Wholes(rows)
            .Zip(Beside(rows, columns), (row, column) => Board.Check($"\"{rows}\"", new(row, column)))];

    /// <summary>A list of numbers that must have an entry for each one of another list.</summary>
    public int[] Beside(string leading, string name) =>
        Settings.Wholes(name) is var numbers && numbers.Length >= Settings.Items(leading).Length ? numbers
            : throw new LevelRefusedException($"\"{name}\" has fewer entries than \"{leading}\"");

    /// <summary>Places an object over several cells, in its form's shape unless another is given.</summary>
    public void Place(Form form, CellPlace anchor, Ground ground, Footprint? shape = null)
    {
        shape ??= form.Shape!;
        var what = $"the {form} on {Board.Check($"a {form}", anchor)}";
        foreach (var place in shape.At(anchor))
        {
            if (ground == Ground.Replaced && (place.Row >= Board.Rows || place.Column >= Board.Columns))
                continue;
            if (!_covered.Add(Board.Check($"a cell of {what}", place)))
                throw new LevelRefusedException($"{what} shares {place} with another object");
            ref var cell = ref _cells[place.Row * Board.Columns + place.Column];
            cell = ground == Ground.Replaced ? new(CellCode.Find(CellCode.Empty)!, default)
                : cell.Cell is { HasPiece: true, Cover: null } ? new(cell.Cell with { HasPiece = false }, default)
                : throw new LevelRefusedException($"{what} lies over {place}, which is no open cell with a piece");
        }

        _objects.Add(new(form, anchor, shape));
    }

    /// <summary>Places a mark, on one cell unless a shape is given. The cells stay as they are.</summary>
    public void Mark(Form form, CellPlace anchor, Footprint? shape = null)
    {
        shape ??= Footprint.One;
        foreach (var place in shape.At(anchor))
            Board.Check($"a cell of the {form} on {anchor}", place);
        _objects.Add(new(form, anchor, shape));
    }

    private IEnumerable<string> Entries(ElementKind kind, ElementSetting setting)
    {
        var told = Settings.Has(setting.Name) ? Settings.Items(setting.Name, setting.HasGroups ? ';' : ',') : [];
        return Placed(kind).Select(placed =>
            placed.Index < told.Length ? told[placed.Index] : setting.RepeatsLast && told.Length > 0 ? told[^1]
                : setting.Usual);
    }
}
