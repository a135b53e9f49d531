using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Sketches.Books;

/// <summary>
/// One level as it stands in the sources: a sketch, and among its settings a line for each other form.
/// </summary>
/// <param name="Number">Its place on its map.</param>
/// <param name="Text">The sketch with its forms.</param>
/// <param name="LinesBefore">How many lines of its file stand above it.</param>
public sealed partial record DrawnLevel(int Number, string Text, int LinesBefore = 0)
{
    // a rocket after the third move, a bomb after the sixth: no taught move is over before
    private static readonly (string Name, string Values)[] GiftPowers =
        [("No", "5,7"), ("Counts", "1,1"), ("Interval", "3,6")];

    private const int SmallestPart = 8;
    private const int LargestExactPart = 30;

    public IReadOnlyList<LevelForm> Forms => [.. FormLine().Matches(Text).Select(line => new LevelForm(
        line.Groups["name"].Value, Whole(line.Groups["moves"].Value),
        [.. line.Groups["stars"].Value.Split(' ').Select(Whole)])
    {
        PowersEvery = line.Groups["powers"] is { Success: true } powers ? Whole(powers.Value) : 0,
        ShareOfGoals = line.Groups["goals"] is { Success: true } goals ? Whole(goals.Value) : 100,
    })];

    /// <summary>The document of the plain level, or of one of its forms.</summary>
    /// <exception cref="LevelRefusedException">The sketch can't be read.</exception>
    public XElement ToXml(LevelForm? form = null)
    {
        var level = LevelSketch.ToXml(FormLine().Replace(Text, "#\n"));
        if (form is null)
            return level;
        level.SetElementValue("NoOfMoves", form.Moves);
        level.SetElementValue("Star", string.Join(',', form.Stars));
        if (form.ShareOfGoals < 100)
            AskForLess(level, form.ShareOfGoals);
        if (form.PowersEvery > 0)
            AddPowers(level, SteadyPowers(form.PowersEvery));
        else if (form.Name == LevelForm.Gentlest)
            AddPowers(level, GiftPowers);
        return level;
    }

    public LevelDocument Read(LevelForm? form = null) => LevelReader.Read(ToXml(form).ToString());

    /// <summary>The same level with other moves, stars and forms.</summary>
    public DrawnLevel Tuned(int moves, IReadOnlyList<int> stars, IEnumerable<LevelForm> forms)
    {
        var text = MovesLine().Replace(StarsLine().Replace(FormLine().Replace(Text, ""), ""), _ =>
            $"moves    {moves}\nstars    {string.Join(' ', stars)}\n"
            + string.Concat(forms.Select(Line)));
        return this with { Text = text };
    }

    /// <summary>The same level with smaller orders for plain pieces.</summary>
    /// <param name="share">How much of each order stays.</param>
    public DrawnLevel WithFewerPieces(double share) => this with
    {
        Text = GoalsLine().Replace(Text, goals => OrderedPieces().Replace(goals.Value, order =>
            GoalKind.Pieces.Any(kind => kind.Word == order.Groups["word"].Value)
                ? $"{PartOf(Whole(order.Groups["count"].Value), share)} {order.Groups["word"].Value}"
                : order.Value)),
    };

    /// <summary>A part of an order, in a number that looks like one: never just a few, and round where it is large.</summary>
    public static int PartOf(int order, double share) =>
        Math.Max(Math.Min(order, SmallestPart), (int)Math.Round(order * share)) is var part && part > LargestExactPart
            ? (part + 2) / 5 * 5 : part;

    /// <summary>The same level with or without its hard look.</summary>
    public DrawnLevel Marked(bool isHard) => MarkLine().IsMatch(Text) == isHard ? this : this with
    {
        Text = isHard ? GoalsLine().Replace(Text, "$0marked   hard\n", 1) : MarkLine().Replace(Text, ""),
    };

    private static string Line(LevelForm form) => $"form     {form.Name} {form.Moves}"
        + (form.PowersEvery > 0 ? $" powers {form.PowersEvery}" : "")
        + (form.ShareOfGoals < 100 ? $" goals {form.ShareOfGoals}" : "")
        + $": {string.Join(' ', form.Stars)}\n";

    // row rockets and bombs in turns
    private static (string, string)[] SteadyPowers(int moves) =>
        [("No", "5,7"), ("Counts", "50,50"), ("Interval", $"{moves}/{2 * moves},{2 * moves}")];

    // what the reader counts on the board itself must be told, too
    private static void AskForLess(XElement level, int share)
    {
        var goals = LevelReader.Read(level.ToString()).Goals;
        if (goals.Jelly is { } jelly)
            level.SetElementValue("JellyObjectiveCount", Part(jelly));
        if (goals.Orders.Count > 0)
        {
            level.Element("Orders")!
                .SetElementValue("Counts", string.Join(',', goals.Orders.Select(order => Part(order.Count))));
        }

        int Part(int count) => (count * share + 99) / 100;
    }

    private static void AddPowers(XElement level, (string Name, string Values)[] powers)
    {
        if (level.Element("FromTop") is not { } drops)
            level.Add(drops = new("FromTop"));
        foreach (var (name, values) in powers)
            drops.SetElementValue(name, drops.Element(name) is { } own ? $"{own.Value},{values}" : values);
    }

    private static int Whole(string digits) => int.Parse(digits, CultureInfo.InvariantCulture);

    [GeneratedRegex(
        @"^form +(?<name>\w+) (?<moves>\d{1,3})( powers (?<powers>\d))?( goals (?<goals>\d\d))?: "
        + @"(?<stars>\d{1,9} \d{1,9} \d{1,9})\n",
        RegexOptions.Multiline)]
    private static partial Regex FormLine();

    [GeneratedRegex(@"^stars .*\n", RegexOptions.Multiline)]
    private static partial Regex StarsLine();

    [GeneratedRegex(@"^marked .*\n", RegexOptions.Multiline)]
    private static partial Regex MarkLine();

    [GeneratedRegex(@"^goals .*\n", RegexOptions.Multiline)]
    private static partial Regex GoalsLine();

    [GeneratedRegex(@"\b(?<count>\d+) (?<word>\w+)")]
    private static partial Regex OrderedPieces();

    [GeneratedRegex(@"^moves .*\n", RegexOptions.Multiline)]
    private static partial Regex MovesLine();
}
