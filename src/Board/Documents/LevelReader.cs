/*
 * Builds a level from XML text in one pass, and any rule that is broken ends it with a
 * LevelRefusedException, which TryRead turns into a message. Read parses the text, fills the cell
 * array, then lets the kinds of the catalogue read their settings through one LevelReading, which
 * places objects and rewrites cells in that same array. Only then are unknown cell codes refused
 * and the level put together. Goals and needed colours come last, since both are worked out from
 * the finished level.
 */
using System.Diagnostics.CodeAnalysis;
using System.Xml;
using System.Xml.Linq;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>
/// Turns the text of a level document into a whole <see cref="LevelDocument"/>, or says why it can't be one. Nothing is
/// built from a document that asks for something the game doesn't have.
/// </summary>
public static class LevelReader
{
    private const int FullColours = 6;
    /// <summary>
    /// As the first number of a "Column" entry, this lifts the limit on columns.
    /// </summary>
    private const int AnyColumn = -1;

    // far more than a board with a wire on every border needs
    private const int MostLetters = 200_000;
    /// <summary>
    /// Counted as XmlReader does, with the root element at depth 0.
    /// </summary>
    private const int MostDepth = 8;

    /// <summary>
    /// Stand in by position for a star score of 0.
    /// </summary>
    private static readonly int[] UsualStarScores = [10000, 30000, 50000];

    public static bool TryRead(
        string text, [NotNullWhen(true)] out LevelDocument? document, [NotNullWhen(false)] out string? refusal)
    {
        // Only refusals become a message; any other exception passes on to the caller.
        try
        {
            document = Read(text);
            refusal = null;
            return true;
        }
        catch (LevelRefusedException refused)
        {
            document = null;
            refusal = refused.Message;
            return false;
        }
    }

    /// <exception cref="LevelRefusedException">The document can't be used.</exception>
    public static LevelDocument Read(string text)
    {
        var root = Parse(text);
        var settings = new LevelSettings(root);
        var cells = ReadCells(root, out var rows, out var columns);
        var reading = new LevelReading(settings, cells, rows, columns);
        var plans = new Dictionary<ElementKind, object>();
        // Reading has side effects: a kind may place objects, which changes the cells and the list
        // of objects that later kinds see. So the order of the catalogue counts, and this loop
        // must end before the cells are judged or copied into the level.
        foreach (var kind in Catalogue.Kinds)
        {
            if (kind.Read(reading) is { } plan)
                plans[kind] = plan;
        }

        // This waits for the kinds, because an object placed with Ground.Replaced overwrites its
        // cells with the empty code. An unknown code under such an object is gone by now and does
        // no harm.
        if (Array.FindIndex(cells, cell => cell.Cell.Unknown is not null) is >= 0 and var odd)
            throw new LevelRefusedException(
                $"cell {new CellPlace(odd / columns, odd % columns)} has the unknown code {cells[odd].Cell.Unknown}");
        var board = reading.Board;
        // Goals and needed colours start out empty here, because GoalReader and NeededColours take
        // this level as input. The copy returned below carries the real ones.
        var level = new LevelDocument
        {
            Rows = rows,
            Columns = columns,
            Cells = cells,
            Moves = ReadMoves(settings),
            StarScores = ReadStars(settings),
            Colours = new(ReadColourCount(settings), [], ColourStageReader.Read(settings)),
            Goals = new(),
            Objects = reading.Objects,
            Plans = plans,
            Wires = ReadWires(root, board),
            Teleporters = ReadTeleporters(settings, board),
            FromTop = ReadFromTop(settings),
            IdealMovesLeft = settings.LenientWhole("IdealRemainingMoves"),
        };
        var goals = GoalReader.Read(reading, level);
        return level with { Goals = goals, Colours = level.Colours with { Needed = NeededColours(goals, level) } };
    }

    private static XElement Parse(string text)
    {
        // The length is checked before any parsing, so an oversized text costs nothing more.
        if (text.Length > MostLetters)
            throw new LevelRefusedException("the document is far larger than a level");
        XmlReader Open() =>
            XmlReader.Create(
                new StringReader(text), new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
        try
        {
            // A first pass streams through the text without keeping it, so that a document nested
            // too deeply is refused before a tree is built. A reader only goes forward, hence the
            // second one for the load. Faults of form, and a DTD, which is prohibited, surface as
            // XmlException and become a refusal below.
            using (var scout = Open())
            {
                while (scout.Read())
                {
                    if (scout.Depth > MostDepth)
                        throw new LevelRefusedException("the document is nested far deeper than a level");
                }
            }
            using var reader = Open();
            return XDocument.Load(reader).Root!;
        }
        catch (XmlException fault)
        {
            throw new LevelRefusedException($"this is no XML document: {fault.Message}");
        }
    }

    private static LevelCell[] ReadCells(XElement root, out int rows, out int columns)
    {
        string[][] ground = [.. root.Descendants("BlockTag").Select(row => row.Value.Split(','))];
        int[][] pieces = [.. root.Descendants("CandyTag").Select(row => LevelSettings.Wholes("CandyTag", row.Value))];
        if (ground.Length == 0)
            throw new LevelRefusedException("there is no row of cells (\"BlockTag\")");
        rows = ground.Length;
        columns = ground[0].Length;
        // The size is limited before the cell array is allocated.
        if (rows > LevelDocument.MostRows || columns > LevelDocument.MostColumns)
            throw new LevelRefusedException($"the board has {rows} rows and {columns} columns, at most "
                + $"{LevelDocument.MostRows} and {LevelDocument.MostColumns} fit");
        if (pieces.Length > rows)
            throw new LevelRefusedException(
                $"{pieces.Length} rows of pieces (\"CandyTag\") stand on {rows} rows of cells");

        var cells = new LevelCell[rows * columns];
        // Single rows may be longer than the first as long as the total fits. Rows of 3, 4 and 2
        // cells make 9 for a board of 3 by 3 and pass: the fourth cell of the middle row is
        // dropped and the last row ends in a gap. Rows of 3, 4 and 3 make 10 and are refused.
        if (ground.Sum(row => row.Length) > cells.Length)
            throw new LevelRefusedException($"more than {cells.Length} cells stand on {rows} rows of {columns}");
        for (var row = 0; row < rows; row++)
        {
            // Rows of pieces may be fewer or shorter than the rows of cells; cells left over get
            // the default piece.
            var rowPieces = row < pieces.Length ? pieces[row] : [];
            if (rowPieces.Length > columns)
                throw new LevelRefusedException($"row {row} has {rowPieces.Length} pieces for {columns} cells");

            // the first row tells the width: what a row lacks are gaps, what it has beyond that is no part of the board
            for (var column = 0; column < columns; column++)
                cells[row * columns + column] = new(
                    column < ground[row].Length ? CellCode.Read(ground[row][column]) : CellCode.Find(CellCode.Gap)!,
                    column < rowPieces.Length ? PieceCode.Find(rowPieces[column]) : default);
        }
        return cells;
    }

    /// <summary>
    /// Null means that no number of moves is set, either because the mode is another one or because
    /// the number is -1. Zero and anything below -1 are refused.
    /// </summary>
    private static int? ReadMoves(LevelSettings settings)
    {
        if (settings.Text("Mode") != "Moves")
            return null;
        var moves = settings.Whole("NoOfMoves");
        return moves > 0 ? moves : moves == -1 ? null
            : throw new LevelRefusedException($"\"NoOfMoves\" is {moves}: nobody can play that");
    }

    private static int[] ReadStars(LevelSettings settings)
    {
        var stars = settings.Wholes("Star");
        if (stars.Length < 3)
            throw new LevelRefusedException($"\"Star\" names {stars.Length} scores, three are needed");
        // Going through the usual scores takes exactly three, so further entries are ignored.
        // "0,40000,0" becomes 10000, 40000, 50000.
        return [.. UsualStarScores.Select((usual, i) => stars[i] == 0 ? usual : stars[i])];
    }

    private static int ReadColourCount(LevelSettings settings)
    {
        var count = settings.Whole("NoOfColors");
        // More colours than there are is no error: 8 counts as 6.
        return count > 0 ? Math.Min(count, FullColours)
            : throw new LevelRefusedException($"\"NoOfColors\" is {count}: a board needs a colour");
    }

    // Ordered colours come first: without them the level could not be won.
    private static PieceColour[] NeededColours(LevelGoals goals, LevelDocument level) =>
    [
        .. goals.Orders.Select(order => order.Colour)
            .Concat(level.FromTop.Select(stream => stream.Drop).Concat(level.Cells.Select(cell => cell.Piece))
                .Where(piece => piece.ForcesColour).Select(piece => piece.Colour))
            .Concat(level.Plans.Keys.SelectMany(kind => kind.ColoursInPlay(level)))
            .Where(colour => colour is not (PieceColour.None or PieceColour.Pink)).Distinct(),
    ];

    private static List<LevelWire> ReadWires(XElement root, BoardFrame board)
    {
        var wires = new List<LevelWire>();
        foreach (var stick in root.Descendants("Stick").Select(element => new LevelSettings(element)))
        {
            // All values are read before a wire can be skipped, so a badly written one refuses the
            // level even if the wire itself would be dropped. Without a count a wire takes one
            // hit, and a count below 1 is raised to 1.
            var first = board.Check("a wire", new(stick.Whole("Block1Row"), stick.Whole("Block1Col")));
            var second = board.Check("a wire", new(stick.Whole("Block2Row"), stick.Whole("Block2Col")));
            var isBreakable = stick.Flag("IsBreakable");
            var hits = Math.Max(1, stick.WholeOrNone("Count") ?? 1);

            // A border has one wire, and cells that don't touch have no border.
            if (Math.Abs(first.Row - second.Row) + Math.Abs(first.Column - second.Column) != 1)
                continue;
            // The same border may be named from either side; the first wire on it stays.
            if (wires.Any(w => (w.First, w.Second) == (first, second) || (w.First, w.Second) == (second, first)))
                continue;
            wires.Add(new(first, second, isBreakable, isBreakable ? hits : 1));
        }
        return wires;
    }

    private static LevelTeleporter[] ReadTeleporters(LevelSettings settings, BoardFrame board)
    {
        if (!settings.Has("teleportBlocks"))
            return [];
        var places = settings.Items("teleportBlocks", ';');
        CellPlace End(string place) => board.Check("a teleporter", LevelSettings.Place("teleportBlocks", place));
        // Places are taken two by two, entrance then exit. "0_1;5_1;3_2" gives one teleporter from
        // 0_1 to 5_1; the place left over is dropped without being read.
        LevelTeleporter[] teleporters = [.. places.Chunk(2).Where(pair => pair.Length == 2)
            .Select(pair => new LevelTeleporter(End(pair[0]), End(pair[1])))];
        // Several teleporters may share an exit, but an entrance must lead to one place only.
        return teleporters.DistinctBy(teleporter => teleporter.Entrance).Count() == teleporters.Length ? teleporters
            : throw new LevelRefusedException("\"teleportBlocks\" has two teleporters with one entrance");
    }

    private static TopStream[] ReadFromTop(LevelSettings settings)
    {
        if (!settings.Has("FromTop"))
            return [];
        var top = settings.Group("FromTop");
        var drops = top.Wholes("No");
        var counts = top.Wholes("Counts");
        var intervals = top.Items("Interval");
        var columns = top.Has("Column") ? top.Items("Column") : [];
        // Unlike the other lists, this one has entries only for drops with a counter, so it is
        // used up as a queue and not by index.
        var bunches = new Queue<string>(top.Has("Counter") ? top.Items("Counter") : []);
        // "No" sets the length: the entry at i in the other two lists belongs to the drop at i,
        // and surplus entries are ignored.
        if (counts.Length < drops.Length || intervals.Length < drops.Length)
            throw new LevelRefusedException($"\"FromTop\" has {drops.Length} kinds with {counts.Length} counts and "
                + $"{intervals.Length} intervals");
        // The drops must be handled in order, since each one with a counter takes the next bunch
        // entry. With "Counter" as "2/3," the first such drop gets 2 and 3, the second has an
        // empty entry and gets none, and a third finds the queue empty and gets a single 1. A drop
        // without a column entry, or with one that starts with AnyColumn, gets an empty list of
        // columns.
        return [.. drops.Select((code, i) => new TopStream(
            TopStream.FindDrop(code),
            counts[i],
            LevelSettings.Wholes("Interval", intervals[i], '/'),
            i < columns.Length && LevelSettings.Wholes("Column", columns[i], '/') is [not AnyColumn, ..] allowed
                ? allowed : [])
        {
            Bunches = !TopStream.HasCounter(code) || (bunches.TryDequeue(out var counter) && counter.Length == 0) ? []
                : LevelSettings.Wholes("Counter", counter ?? "1", '/'),
        })];
    }
}
