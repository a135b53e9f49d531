using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Elements.ColourSets;

/// <summary>
/// A kind whose elements each hold some colours, which a list of the level gives out in the order of placement.
/// </summary>
/// <param name="list">The name of that list.</param>
/// <param name="most">How many colours one of them holds at most.</param>
internal abstract class ColourSetKind(string list, int most) : ElementKind
{
    private readonly ElementSetting _ids = new(list, "0") { HasGroups = true };

    public override IReadOnlyList<ElementSetting> Settings => [_ids];

    public override object? Read(LevelReading reading)
    {
        // also the groups that no element takes must be well written
        foreach (var group in reading.Settings.Has(list) ? reading.Settings.Items(list, ';') : [])
            _ = LevelSettings.Wholes(list, group);
        int[][] sets = [.. reading.EachGroup(this, _ids).Select(ids => ids.Take(most).ToArray())];
        return sets.Length > 0 ? sets : null;
    }

    public override IEnumerable<string> Faults(LevelDocument level) => Sets(level).SelectMany(ids => ids).Distinct()
        .Where(id => IsColour(id) && !level.Colours.Fall((PieceColour)id))
        .Select(id => $"a {Forms[0]} wants {SketchWords.Of((PieceColour)id)}, which is not in play");

    protected int[][] Sets(LevelDocument level) => level.Plans.GetValueOrDefault(this) as int[][] ?? [];

    /// <summary>The colours of a new one. A number that is no colour stands for a drawn one.</summary>
    protected PieceColour[] ColoursOf(Origin origin)
    {
        var level = origin.Level;
        var ids = origin.Index is { } index ? Sets(level.Document)[index] : [0];
        return [.. ids.Select(id => IsColour(id) ? (PieceColour)id : level.Host.Rules.Pick(level.Colours.ColorComb))];
    }

    private static bool IsColour(int id) => id is > 0 and <= (int)PieceColour.Pink;
}
