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

    public IReadOnlyList<LevelForm> Forms => [.. FormLine().Matches(Text).Select(line => new LevelForm(
        line.Groups[1].Value, Whole(line.Groups[2].Value), [.. line.Groups[3].Value.Split(' ').Select(Whole)]))];

    /// <summary>The document of the plain level, or of one of its forms.</summary>
    /// <exception cref="LevelRefusedException">The sketch can't be read.</exception>
    public XElement ToXml(LevelForm? form = null)
    {
        var level = LevelSketch.ToXml(FormLine().Replace(Text, "#\n"));
        if (form is null) return level;
        level.SetElementValue("NoOfMoves", form.Moves);
        level.SetElementValue("Star", string.Join(',', form.Stars));
        if (form.Name == LevelForm.Gentlest) AddGiftPowers(level);
        return level;
    }

    public LevelDocument Read(LevelForm? form = null) => LevelReader.Read(ToXml(form).ToString());

    /// <summary>The same level with other moves, stars and forms.</summary>
    public DrawnLevel Tuned(int moves, IReadOnlyList<int> stars, IEnumerable<LevelForm> forms)
    {
        var text = MovesLine().Replace(StarsLine().Replace(FormLine().Replace(Text, ""), ""), _ =>
            $"moves    {moves}\nstars    {string.Join(' ', stars)}\n"
            + string.Concat(
                forms.Select(form => $"form     {form.Name} {form.Moves}: {string.Join(' ', form.Stars)}\n")));
        return this with { Text = text };
    }

    private static void AddGiftPowers(XElement level)
    {
        if (level.Element("FromTop") is not { } drops) level.Add(drops = new("FromTop"));
        foreach (var (name, values) in GiftPowers)
            drops.SetElementValue(name, drops.Element(name) is { } own ? $"{own.Value},{values}" : values);
    }

    private static int Whole(string digits) => int.Parse(digits, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^form +(\w+) (\d{1,3}): (\d{1,9} \d{1,9} \d{1,9})\n", RegexOptions.Multiline)]
    private static partial Regex FormLine();

    [GeneratedRegex(@"^stars .*\n", RegexOptions.Multiline)]
    private static partial Regex StarsLine();

    [GeneratedRegex(@"^moves .*\n", RegexOptions.Multiline)]
    private static partial Regex MovesLine();
}
