using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>
/// A kind that a document places by a list of rows and one of columns, with further lists beside them.
/// </summary>
/// <param name="stem">The name of those two lists, without their "X" and "Y".</param>
internal abstract class BigObjectKind(string stem) : ElementKind
{
    protected string Rows { get; } = stem + "X";

    protected string Columns { get; } = stem + "Y";

    public override object? Read(LevelReading reading) =>
        reading.Anchors(Rows, Columns) is [_, ..] anchors ? Read(reading, anchors) : null;

    public sealed override void Sketch(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        if (drawn.Count == 0)
            return;
        sketch.Anchors(Rows, Columns, drawn);
        Describe(sketch, drawn);
    }

    public override IEnumerable<string> Faults(LevelDocument level) => WantedColours(level).Distinct()
        .Where(colour => colour != PieceColour.None && !level.Colours.Fall(colour))
        .Select(colour => $"a {Forms[0]} wants {SketchWords.Of(colour)}, which is not in play");

    /// <summary>Places one on each anchor and returns the plan, if it has one.</summary>
    protected abstract object? Read(LevelReading reading, CellPlace[] anchors);

    /// <summary>Writes the lists beside the anchors.</summary>
    protected virtual void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn) => sketch.Each([], drawn);

    protected virtual IEnumerable<PieceColour> WantedColours(LevelDocument level) => [];

    /// <summary>A list of texts with an entry for each anchor, and no more.</summary>
    protected string[] Texts(LevelReading reading, string name, char separator = ',')
    {
        var (texts, count) = (reading.Settings.Items(name, separator), reading.Settings.Items(Rows).Length);
        return texts.Length >= count ? texts[..count]
            : throw new LevelRefusedException($"\"{name}\" has fewer entries than \"{Rows}\"");
    }

    protected int[] Numbers(LevelReading reading, string name) =>
        [.. Texts(reading, name).Select(text => LevelSettings.Whole(name, text))];

    /// <summary>Healths or counts: one below 1 counts as 1.</summary>
    protected int[] Counts(LevelReading reading, string name) =>
        [.. Numbers(reading, name).Select(count => Math.Max(1, count))];

    /// <summary>A colour by its number; 0 leaves it to the lot.</summary>
    protected static PieceColour ColourOf(string name, int number) => number is >= 0 and <= (int)PieceColour.Red
        ? (PieceColour)number
        : throw new LevelRefusedException($"\"{name}\" holds {number} where a colour belongs");
}
