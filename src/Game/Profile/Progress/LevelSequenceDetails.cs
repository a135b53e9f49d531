using System.Xml.Linq;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Profile.Progress;

/// <summary>One order in which a player may meet the levels: a row of content/config/LevelSequences.xml.</summary>
public sealed class LevelSequenceDetails
{
    private readonly XElement _row;

    internal LevelSequenceDetails(XElement row) => _row = row;

    public int SequenceId => Number(_row, "sequenceId") ?? 0;

    public int StartLevel => Number(_row, "startLevel") ?? 1;

    public int EndLevel => Number(_row, "endLevel") ?? 1;

    /// <summary>The name of the difficulty that this sequence gives a level; null: the usual one.</summary>
    public string? DifficultyOf(int level) =>
        _row.Elements("Difficulty")
            .FirstOrDefault(row => row.Text("levels").Split(',').Select(StoredText.Whole).Contains(level))
            ?.Attribute("name")?.Value;

    /// <summary>The level to which this sequence moves a tutorial; null: it stays.</summary>
    public int? HelpLevelOf(string helpDesc) => LevelOf("Help", helpDesc);

    /// <summary>The level at which a power opens, asked from a level of this sequence; null: the usual one.</summary>
    public int? UnlockLevelOf(string power, int currentLevel) =>
        currentLevel >= StartLevel && currentLevel <= EndLevel ? LevelOf("Unlock", power) : null;

    private static int? Number(XElement? row, string name) =>
        row?.Attribute(name) is { } number ? StoredText.Whole(number.Value) : null;

    private int? LevelOf(string list, string name) =>
        Number(_row.Elements(list).LastOrDefault(row => row.Text("name") == name), "level");
}
