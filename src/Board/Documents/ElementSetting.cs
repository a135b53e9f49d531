namespace Marrowbloom.Board.Documents;

/// <summary>A list in a document that has one entry for each element of a kind, in the order of placement.</summary>
/// <param name="Name">The setting.</param>
/// <param name="Usual">What stands for an entry that is missing, or that a legend leaves out.</param>
internal sealed record ElementSetting(string Name, string Usual)
{
    /// <summary>A list that is too short goes on with its last entry.</summary>
    public bool RepeatsLast { get; init; }

    /// <summary>An entry that is no number counts as 0, and refuses nothing.</summary>
    public bool IsLenient { get; init; }

    /// <summary>
    /// Each entry is a list of its own: ";" parts the entries and "," their items. A legend writes "/" for that.
    /// </summary>
    public bool HasGroups { get; init; }
}
