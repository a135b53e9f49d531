/*
 * Translates a drawn level into the XML that LevelReader takes, so a sketch passes the same checks
 * as any document. ToXml reads the setting lines up to the first line that isn't a name and a
 * value, and ReadPictures takes the rest as pictures. Each setting then becomes elements, defaults
 * fill what was not set, and Board adds cells, pieces and wires. Errors found here carry a line of
 * the sketch, counted from 1.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Marrowbloom.Board.Documents;

/// <summary>
/// The form in which levels are drawn and edited: a few settings, then the board as a picture, one letter a cell.
/// <c>docs/levels.md</c> tells how. Tools and tests turn sketches into the documents that the game reads.
/// </summary>
public static class LevelSketch
{
    private const char Wire = '|';
    private const char WireBelow = '-';

    /// <summary>
    /// The order is the numbering: Colour returns the position plus 1, so blue is 1 and red is 6.
    /// </summary>
    private static readonly string[] ColourNames = ["blue", "orange", "purple", "yellow", "green", "red"];

    // letter: cell code, piece code
    private static readonly Dictionary<char, (int Cell, int Piece)> Letters = new()
    {
        ['.'] = (0, 0),
        ['o'] = (46, 0),
        ['1'] = (46, 1),
        ['2'] = (46, 2),
        ['3'] = (46, 3),
        ['4'] = (46, 4),
        ['5'] = (46, 5),
        ['6'] = (46, 6),
        ['H'] = (46, 13),
        ['V'] = (46, 14),
        ['B'] = (46, 15),
        ['R'] = (46, 8),
        ['i'] = (46, 49),
        ['j'] = (43, 0),
        ['J'] = (42, 0),
        ['c'] = (26, 0),
        ['C'] = (23, 0),
        ['w'] = (14, 0),
        ['W'] = (11, 0),
        ['x'] = (91, 0),
        ['X'] = (92, 0),
        ['l'] = (86, 0),
        ['m'] = (87, 0),
    };

    /// <summary>The level that a sketch shows.</summary>
    /// <exception cref="LevelRefusedException">The sketch can't be read.</exception>
    public static LevelDocument Read(string sketch) => LevelReader.Read(ToXml(sketch).ToString());

    /// <summary>The level document that a sketch stands for.</summary>
    /// <exception cref="LevelRefusedException">The sketch can't be read; the exception names the line.</exception>
    public static XElement ToXml(string sketch)
    {
        // Spaces at the end are cut, so a line of blanks counts as empty and parts pictures.
        var lines = sketch.ReplaceLineEndings("\n").Split('\n').Select(line => line.TrimEnd()).ToArray();
        var settings = new Dictionary<string, (int Line, string Value)>();
        var at = 0;
        for (; at < lines.Length; at++)
        {
            if (lines[at].Length == 0 || lines[at][0] == '#') continue;
            // A row of the board has no space in it and so yields one part, which ends the
            // settings. The index stays on that row for ReadPictures.
            if (lines[at].Split(' ', 2, StringSplitOptions.TrimEntries) is not [var name, var value]) break;
            // The line is kept with the value, so that a bad value can be reported where it
            // stands.
            if (!settings.TryAdd(name, (at + 1, value))) throw new LevelRefusedException($"{name} is set twice", at + 1);
        }

        // The pictures must be read before the settings are turned into XML, because the
        // ingredients goal looks at the board.
        var pictures = ReadPictures(lines, at);
        if (pictures.Count == 0) throw new LevelRefusedException("the sketch shows no board", lines.Length);
        var level = new XElement("Level");
        foreach (var (name, (line, value)) in settings)
        {
            switch (name)
            {
                case "moves": level.Add(Setting("Mode", "Moves"), Setting("NoOfMoves", Number(value, line))); break;
                case "colours": level.Add(Colours(value, line)); break;
                case "goals": level.Add(Goals(value, line, pictures[0])); break;
                case "stars": level.Add(Setting("Star", string.Join(',', value.Split(' ').Select(s => Number(s, line))))); break;
                case "marked":
                    level.Add(Setting("Difficulty", value == "hard" ? "Hard"
                    : throw new LevelRefusedException("a level can only be marked hard", line))); break;
                default: throw new LevelRefusedException($"\"{name}\" is no setting of a level", line);
            }
        }
        // This has to follow the settings, as it adds only what they left out. In mode "Free" the
        // reader asks for no number of moves.
        AddMissing(level, ("Mode", "Free"), ("NoOfColors", "4"), ("Objectives", "False"), ("Star", "0,0,0"));
        level.Add(Board(pictures));
        return level;
    }

    /// <summary>
    /// Rows hold cell letters only, without bars, so an index into a row is a column of the board.
    /// Line is where the picture starts in the sketch.
    /// </summary>
    private sealed record Picture(int Line, List<string> Rows, List<(CellPlace First, CellPlace Second)> Wires);

    // Pictures are parted by empty lines. Bars and dashes between the cells are wires, not cells.
    private static List<Picture> ReadPictures(string[] lines, int at)
    {
        var pictures = new List<Picture>();
        Picture? picture = null;
        for (; at < lines.Length; at++)
        {
            var line = lines[at];
            if (line.Length == 0)
            {
                picture = null;
                continue;
            }
            // A picture begins with its first line that isn't empty, so several empty lines in a
            // row part pictures just as one does.
            if (picture is null) pictures.Add(picture = new(at + 1, [], []));
            // One dash makes the whole line a line of wires: it adds no row, and its other
            // characters are skipped. A dash parts the last row read from the one to come, so
            // after two rows a dash at position 3 lies between (1, 3) and (2, 3). Positions count
            // characters here, while bars in the rows above take up no column.
            if (line.Contains(WireBelow))
            {
                for (var column = 0; column < line.Length; column++)
                    if (line[column] == WireBelow)
                        picture.Wires.Add((new(picture.Rows.Count - 1, column), new(picture.Rows.Count, column)));
                continue;
            }
            var cells = "";
            foreach (var letter in line)
            {
                // The bar lies between the last cell read and the next one: in "12|3" two cells
                // are read, so it parts columns 1 and 2.
                if (letter == Wire)
                    picture.Wires.Add((new(picture.Rows.Count, cells.Length - 1), new(picture.Rows.Count, cells.Length)));
                else if (Letters.ContainsKey(letter)) cells += letter;
                else throw new LevelRefusedException($"'{letter}' stands for no cell", at + 1);
            }
            picture.Rows.Add(cells);
        }
        return pictures;
    }

    // The first picture shows the board; a second one what lies over or under its pieces.
    private static IEnumerable<XElement> Board(List<Picture> pictures)
    {
        var board = pictures[0];
        // Every picture is held against the width of the first row and the height of the first
        // picture. Running to the larger height also catches rows that are missing or too many.
        // The indexing below relies on this check.
        foreach (var picture in pictures)
            for (var row = 0; row < Math.Max(picture.Rows.Count, board.Rows.Count); row++)
                if (row >= picture.Rows.Count || row >= board.Rows.Count || picture.Rows[row].Length != board.Rows[0].Length)
                    throw new LevelRefusedException("this row is not as long as the first, or missing", picture.Line + row);

        // For the cell code the last picture with something other than '.' at this place wins, so
        // '.' in a later picture leaves the cell as drawn. With '1' on the board and 'j' over it,
        // the cell gets code 43 from 'j'.
        for (var row = 0; row < board.Rows.Count; row++)
            yield return Setting("BlockTag", string.Join(',', board.Rows[row].Select((letter, column) =>
                Letters[pictures.Select(p => p.Rows[row][column]).LastOrDefault(over => over != '.', letter)].Cell)));
        // Pieces come from the first picture alone, so the '1' in that example keeps its piece
        // code 1 on top of the jelly cell.
        foreach (var row in board.Rows)
            yield return Setting("CandyTag", string.Join(',', row.Select(letter => Letters[letter].Piece)));
        // A sketch can draw only wires that break, with one hit.
        foreach (var (first, second) in board.Wires)
            yield return new XElement("Stick", Setting("Block1Row", first.Row), Setting("Block1Col", first.Column),
                Setting("Block2Row", second.Row), Setting("Block2Col", second.Column), Setting("IsBreakable", "True"),
                Setting("Count", 1));
    }

    private static IEnumerable<XElement> Colours(string value, int line)
    {
        // "red blue" gives a count of 2 and the sorted list "1,6".
        var numbers = value.Split(' ').Select(name => Colour(name, line)).Order().ToArray();
        yield return Setting("NoOfColors", numbers.Length);
        yield return new("ColorToDisplay", Setting("ColorNo", string.Join(',', numbers)),
            Setting("ColorProb", string.Join(',', numbers.Select(_ => "-1"))));
    }

    private static IEnumerable<XElement> Goals(string value, int line, Picture board)
    {
        // The index is the place of the flag in "Objectives": 1 jelly, 2 orders, 3 nuts, 5
        // ingredients. The reader looks flags up by the same positions.
        var asked = new bool[6];
        var orders = new List<(int Number, int Count)>();
        foreach (var goal in value.Split(',', StringSplitOptions.TrimEntries))
        {
            switch (goal.Split(' '))
            {
                case ["jelly"]: asked[1] = true; break;
                // This case must stand before the one for a count and a colour, which would also
                // match "20 jelly" and then refuse "jelly" as a colour.
                case [var layers, "jelly"]:
                    asked[1] = true;
                    yield return Setting("JellyObjectiveCount", Number(layers, line));
                    break;
                case ["nuts"]: asked[3] = true; break;
                case ["ingredients"]:
                    asked[5] = true;
                    // The drawn ingredients set both the number and the exits: with 'i' in columns
                    // 2, 2 and 5, three are asked for and the exits are columns 2 and 5.
                    var columns = board.Rows.SelectMany(row => row.Select((letter, column) => (letter, column)))
                        .Where(cell => cell.letter == 'i').Select(cell => cell.column).Order().ToArray();
                    yield return Setting("Ingredient", columns.Length);
                    yield return Setting("IngredientExitCol", string.Join(',', columns.Distinct()));
                    break;
                case [var count, var colour]:
                    asked[2] = true;
                    // Orders number the colours from 0 and Colour from 1, hence the step down: "10
                    // red" becomes order 5 with count 10.
                    orders.Add((Colour(colour, line) - 1, Number(count, line)));
                    break;
                default: throw new LevelRefusedException($"\"{goal}\" is no goal", line);
            }
        }
        // Written after the loop, when all goals have set their flags. Jelly alone gives
        // "False,True,False,False,False,False".
        yield return Setting("Objectives", string.Join(',', asked));
        if (orders.Count > 0)
            yield return new("Orders", Setting("No", string.Join(',', orders.Select(order => order.Number))),
                Setting("Counts", string.Join(',', orders.Select(order => order.Count))));
    }

    private static XElement Setting(string name, object value) => new(name, value);

    private static void AddMissing(XElement level, params (string Name, string Value)[] settings)
    {
        foreach (var (name, value) in settings)
            if (level.Element(name) is null) level.Add(Setting(name, value));
    }

    private static int Colour(string name, int line) => Array.IndexOf(ColourNames, name) is >= 0 and var colour
        ? colour + 1 : throw new LevelRefusedException($"\"{name}\" is no colour", line);

    /// <summary>
    /// Digits only: a sign, a space or an empty text is refused, and so is a number too large for
    /// an int. A sketch therefore can't ask for -1 moves.
    /// </summary>
    private static int Number(string text, int line) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number
            : throw new LevelRefusedException($"\"{text}\" is no number", line);
}
