/*
 * Describes families of elements and makes random level sketches from a mix of them. All holds the
 * families, each with its legend entries, goals, extra lines and perhaps a check. Sketch takes
 * some of them, gives each entry a letter, scatters the letters over a board of random size and
 * writes settings and picture as one text. The same random stream gives the same sketch. The
 * checks at the end compare what a goal still asks for with what lies on the board.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.Elements.Nuts;
using Marrowbloom.Board.Elements.Pineapples;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Tests;

/// <summary>How the levels that are drawn by lot get one family of elements. A level has a few of these.</summary>
/// <param name="legend">Entries of a legend without their letters; each may stand on some cells.</param>
internal sealed class Deal(params string[] legend)
{
    /// <summary>
    /// Each character has the same chance, so repeating one gives it weight: an empty place comes
    /// three times as often as V.
    /// </summary>
    private const string Ground = "oooooooooooooooooooooooo...jjJJVHBR";
    /// <summary>
    /// Entry i gets letter i. No letter occurs twice or in Ground, or the picture would be read
    /// wrongly.
    /// </summary>
    private const string Letters = "ADEFGIKLMNOPQSTUYZabdefghknpqrstuvyz7890αβγδεζηθικλμνξπρστυφχψωΓΔΘΛΞΠΣΦΨΩ";

    /// <summary>
    /// A plus sign in an entry joins the element to what shares its cell, as in "tin blue + cage".
    /// Checks stand with families whose goal can be compared with the elements on the board.
    /// </summary>
    public static IReadOnlyList<Deal> All { get; } =
    [
        // covers
        new("coconut", "double-coconut on jelly", "walnut", "empty-double-walnut") { Goals = "nuts",
            Check = NoNutIsLost },
        new("cage", "double-cage", "cage on jelly", "block 3", "block 1 on double-jelly"),
        new("frozen-fruit", "cloud 1", "cloud 3", "double-box", "wrapper on jelly", "rock-candy", "walnut on frozen-fruit")
        {
            Goals = "frozen-fruit, clouds",
        },

        // on one cell
        new("ingredient") { Goals = "ingredients", Check = NoIngredientIsLost },
        new("tin", "double-tin", "tin red", "tin blue + cage") { Goals = "9 tins",
            Lines = ["drops tin every 3 by 2/1"] },
        new("honey-jar blue 2", "honey-jar red 4 + cage", "honey-jar pink + walnut", "gift blue", "gift red 2 bomb + cage", "stone-egg")
        {
            Goals = "9 honey-jars, 9 gifts",
            Lines = ["drops honey-jar green every 3 by 2, gift green every 4"],
        },
        new("toy blue", "toy red + block 1", "basket", "basket green + cage", "grapes-jar", "grapes-jar + frozen-fruit")
        {
            Goals = "toys, 6 gumballs, grapes",
        },
        new("power-jar", "power-jar extra-moves", "power-jar rainbow + box") { Lines = ["drops power-jar every 3"] },
        new("power-jar bomb", "power-jar + jelly") { Lines = ["set randomPlace True"] },
        new("cake-locker", "cake-locker + cage", "tart blue", "tart red + wrapper", "mold 1/2/0/1", "mold + double-box", "jug 3/0")
        {
            Goals = "cakes, tarts, mold-sweets, jugs",
        },
        new("jawbreaker", "double-jawbreaker", "double-jawbreaker + rock-candy", "cherry", "cherry + cage")
        {
            Goals = "9 jawbreakers, 9 cherries",
            Lines = ["drops jawbreaker every 5 in 1, cherry every 6, double-jawbreaker every 4 by 2"],
        },

        // machines and throwers
        new("mine", "mine + jelly") { Goals = "mines" },
        new("colour-rocket red 1 left", "colour-rocket blue 2 down", "generator green 3", "generator pink + jelly"),
        new("bubble-machine", "mine") { Goals = "60 jelly", LaysJelly = true },
        new("frozen-machine", "tin-machine", "bee red 1 2 3/4 0") { Goals = "9 frozen-fruit, 30 tins, 4 honey-jars" },
        new("rocket-box", "rocket-box + jelly") { Lines = ["drops rocket-box every 4"] },
        new("pineapple", "pineapple + jelly", "slicer") { Goals = "pineapples", Check = NoPineappleIsLost },
        new("juicer", "glass", "glass + jelly") { Goals = "ingredients", Check = NoIngredientIsLost },

        // over several cells
        new("pizza", "tall-pizza", "wide-pizza", "pie") { Goals = "pizza, pie" },
        new("popsicle 2", "popsicle 2x3 right 3", "big-bomb 0/2", "huge-bomb") { Goals = "popsicles, big-bombs" },
        new("big-worm 2", "big-worm caged 1", "big-jawbreaker") { Goals = "big-worms" },
        new("bird 2x2", "bird 3x2 flipped", "empty-pane") { Goals = "9 blue" },
        new("bird double filled", "bird 2x3"),
        new("bird 2x2 double"),
        new("candy-dish", "large-candy-dish", "rotating-dish 1/2/3/4") { Goals = "sweets, biscuits" },
        new("jam-slices 0/0/blue", "box-locker", "area") { Goals = "slices, moulds" },
        new("honeycomb 2 0 4", "honeycomb 10 blue 3", "honeycomb 12 0 9", "honeycomb 5") { Goals = "3 honeycombs" },

        // acting each move
        new("changer blue", "changer green") { Goals = "5 changers", Lines = ["drops changer red every 4 in 0"] },
        new("worm", "double-flying-worm", "flying-worm + jelly", "roaming-worm", "worm-egg", "egg-generator")
            { Goals = "30 worms", Lines = ["drops 3 worm-egg every 4"] },
        new("jam", "jam on jelly", "licorice-machine") { Goals = "jam, licorice-machines" },
        new("bird-cage", "oven", "open-oven") { Goals = "9 bird-cages, ovens", Lines = ["drops bird-cage every 5"] },
        new("bag blue", "bag red", "bag red + cage") { Goals = "9 bags", Lines = ["drops 4 bag green every 3"] },
        new("spider") { Lines = ["set spiderBugMove 2", "enters 3 spider every 5 after 1"] },
        new("counter 1", "counter 3 + jelly") { Goals = "nuts", Lines = ["drops 5 counter every 3 by 2"], Check = NoNutIsLost },
        new("robot blue", "robot red up", "robot blue + cage")
            { Goals = "9 robots", Lines = ["enters 9 robot blue every 2/3 after 1", "set movingObjBottomExitCol 1"] },
    ];

    /// <summary>
    /// Letters are handed out in Sketch, since an entry's letter depends on the deals that come
    /// before it.
    /// </summary>
    public IReadOnlyList<string> Legend => legend;

    /// <summary>What the level asks for; of two deals that name one goal the first counts.</summary>
    public string Goals { get; init; } = "";

    /// <summary>Further lines of the sketch. Every board has three rows and columns at least.</summary>
    public IReadOnlyList<string> Lines { get; init; } = [];

    /// <summary>It adds jelly, so that goal and board may differ.</summary>
    public bool LaysJelly { get; init; }

    /// <summary>What must hold for it whenever the player is on.</summary>
    public Action<GamePlay>? Check { get; init; }

    /// <summary>A sketch of any size with the elements of these deals on about a third of its cells.</summary>
    public static string Sketch(List<Deal> deals, RandomStream lot)
    {
        // Three is the least because some lines name fixed places, such as the teleporter exit 0_2
        // and exit column 1.
        var (rows, columns) = (lot.Next(3, 10), lot.Next(3, 10));
        // Entries beyond the supply of letters are dropped. At least one must be there, as each
        // cell below picks one.
        var entries = deals.SelectMany(deal => deal.Legend).Take(Letters.Length).ToList();
        // A new array holds the character 0, which means "still free" from here on.
        var picture = new char[rows, columns];
        for (var i = 0; i < rows * columns; i++)
        {
            // Walks in reading order: with 4 columns, i = 6 is row 1, column 2. An entry is drawn
            // even for a cell that an earlier shape has covered.
            var (row, column, entry) = (i / columns, i % columns, lot.Next(entries.Count));
            // The part before the plus sign decides the shape. Entries without a form, such as
            // covers, take one cell.
            var shape = SketchWords.Read(entries[entry].Split('+')[0]).Form?.Shape ?? Footprint.One;
            // Shifts the shape so that its first cell lands on this one. If that cell is in column
            // 1 of the shape, the shape begins one column to the left, which may be off the board.
            var cells = shape.At(new(row, column - shape.Cells[0].Column)).ToList();
            // The chance falls with size: 1 in 3 for a single cell, 1 in 6 for four cells, 1 in 11
            // for nine. The shape must lie on the board and on free cells. An AnyBox has no fixed
            // size, so its letter may go down once; a second one could not be told from a part of
            // the first.
            if (lot.Next(2 + cells.Count) == 0
                && (shape != Footprint.AnyBox || !picture.Cast<char>().Contains(Letters[entry]))
                && cells.TrueForAll(at =>
                    at.Row < rows && at.Column >= 0 && at.Column < columns && picture[at.Row, at.Column] == 0))
            {
                // The same letter in all its cells marks them as one object.
                cells.ForEach(at => picture[at.Row, at.Column] = Letters[entry]);
            }

            // Ground goes where neither this entry nor an earlier shape has been placed.
            if (picture[row, column] == 0)
                picture[row, column] = Ground[lot.Next(Ground.Length)];
        }

        // Goals are the same if their last word is, so "frozen-fruit, clouds" followed by "9
        // frozen-fruit" keeps the one without a count. Jelly comes last, so that "60 jelly" of a
        // deal wins over it.
        var goals = deals.SelectMany(deal => SketchWords.Split(deal.Goals, ',')).Append("jelly")
            .DistinctBy(goal => goal.Split(' ')[^1]);
        // Half of the levels set their moves, and one in four gets teleporters from the bottom row
        // to the top. Distinct keeps a line that two deals share from standing twice. The empty
        // line parts the settings from the picture, whose cells are enumerated row by row and cut
        // at the column count.
        string[] lines =
        [
            lot.Next(2) == 0 ? "" : $"moves {lot.Next(5, 60)}",
            $"goals 1000000 points, {string.Join(", ", goals)}",
            .. entries.Select((entry, i) => $"legend {Letters[i]} {entry}"),
            "drops 2 rainbow every 3/5",
            lot.Next(4) > 0 ? "" : $"teleporters {rows - 1}_0 to 0_1, {rows - 1}_1 to 0_2",
            .. deals.SelectMany(deal => deal.Lines).Distinct(),
            "",
            .. picture.Cast<char>().Chunk(columns).Select(row => new string(row)),
        ];
        return string.Join('\n', lines);
    }

    /// <summary>
    /// A nut counts by its layers: one with a single layer and one with two must leave 3 to do.
    /// Once the goal is met the board may hold more. The level must ask for nuts, or there is no
    /// counter.
    /// </summary>
    private static void NoNutIsLost(GamePlay level) => Assert.True(
        level.Goals.Left(CoconutKind.Nuts) == level.Elements.All.Where(one => one.Kind.Goal == CoconutKind.Nuts)
            .Sum(nut => nut.Layers)
        || level.Goals.CounterOf(CoconutKind.Nuts)!.IsMet);

    /// <summary>
    /// Each pineapple counts as one, so the rest of the goal is the number on the board.
    /// </summary>
    private static void NoPineappleIsLost(GamePlay level) =>
        Assert.Equal(level.Goals.Left(PineappleKind.Order), level.Elements.Of<Pineapple>().Count);

    /// <summary>
    /// Counts by the goal of the kind, so that elements of different kinds that serve this goal are
    /// all included.
    /// </summary>
    private static void NoIngredientIsLost(GamePlay level) =>
        Assert.Equal(level.Goals.Left(IngredientKind.Asked),
            level.Elements.All.Count(one => one.Kind.Goal == IngredientKind.Asked));
}
