/*
 * Reads typed values from the direct children of one XML element. The instance methods look a
 * child up by name and pass its text to the static parsers, which other readers also call for text
 * they have split themselves. A missing or badly written value ends in a LevelRefusedException
 * that names the setting; callers ask Has first where a setting is optional, and only the lenient
 * methods let bad text through.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Marrowbloom.Board.Documents;

/// <summary>Named values below one element of a level document. What is present must be well written.</summary>
internal readonly struct LevelSettings(XElement element)
{
    public bool Has(string name) => element.Element(name) is not null;

    public LevelSettings Group(string name) => new(Find(name));

    /// <summary>The texts of all elements of this name.</summary>
    public IEnumerable<string> All(string name) => element.Elements(name).Select(found => found.Value);

    public string Text(string name) => Find(name).Value;

    public int Whole(string name) => Whole(name, Text(name));

    /// <summary>
    /// Only absence gives null; a value that is present but no number is still refused.
    /// </summary>
    public int? WholeOrNone(string name) => Has(name) ? Whole(name) : null;

    /// <summary>A number that may be badly written and then counts as 0.</summary>
    public int? LenientWhole(string name) => Has(name) ? Lenient(Text(name)) : null;

    public bool Flag(string name) => Flag(name, Text(name));

    /// <summary>
    /// Empty text gives one empty item, not none, so the number and flag lists refuse an empty
    /// element.
    /// </summary>
    public string[] Items(string name, char separator = ',') => Text(name).Split(separator);

    public int[] Wholes(string name) => Wholes(name, Text(name));

    public double[] Decimals(string name) => [.. Items(name).Select(item =>
        double.TryParse(item, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number
            : throw new LevelRefusedException($"\"{name}\" holds \"{item}\" where a number belongs"))];

    public PieceColour[] Colours(string name) =>
        [.. Wholes(name).Select(number => number is >= 1 and <= (int)PieceColour.Red
            ? (PieceColour)number
            : throw new LevelRefusedException($"\"{name}\" holds {number} where a colour from 1 to 6 belongs"))];

    /// <summary>
    /// The position in the list is kept, as flags are looked up by index.
    /// </summary>
    public bool[] Flags(string name) => [.. Items(name).Select(item => Flag(name, item))];

    /// <summary>A place written as row_column.</summary>
    public static CellPlace Place(string name, string text) => text.Split('_') is [var row, var column]
        ? new(Whole(name, row), Whole(name, column))
        : throw new LevelRefusedException($"\"{name}\" holds \"{text}\" where a place like 4_3 belongs");

    public static int[] Wholes(string name, string text, char separator = ',') =>
        [.. text.Split(separator).Select(item => Whole(name, item))];

    /// <summary>
    /// Numbers too large for an int count as 0 too.
    /// </summary>
    public static int Lenient(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// A sign and surrounding spaces are allowed, and the culture is fixed so that a level reads
    /// the same on any machine.
    /// </summary>
    public static int Whole(string name, string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number
            : throw new LevelRefusedException($"\"{name}\" holds \"{text}\" where a whole number belongs");

    /// <summary>
    /// Case doesn't matter: "true" and "True" are the same.
    /// </summary>
    private static bool Flag(string name, string text) => bool.TryParse(text, out var flag) ? flag
        : throw new LevelRefusedException($"\"{name}\" holds \"{text}\" where True or False belongs");

    private XElement Find(string name) =>
        element.Element(name) ?? throw new LevelRefusedException($"\"{name}\" is missing");
}
