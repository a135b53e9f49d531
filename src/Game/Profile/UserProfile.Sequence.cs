using System.Xml.Linq;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Profile;

/// <summary>The order in which this player meets the levels.</summary>
public sealed partial class UserProfile
{
    private const int FirstSequence = 1;

    private LevelSequenceDetails[] _sequences = [];
    private LevelSequenceDetails? _sequence;

    /// <summary>All sequences of the table.</summary>
    public static IReadOnlyList<LevelSequenceDetails> LevelSequences => Instance._sequences;

    /// <summary>The sequence in force; none in a build without their table.</summary>
    public static LevelSequenceDetails? LevelSequenceDetails
    {
        get => Instance._sequence;
        set => Instance.SetLevelSequence(value);
    }

    private void StartLevelSequence()
    {
        if (Host.Assets.Text("config/LevelSequences") is { } table)
            _sequences = [.. XElement.Parse(table).Elements("Sequence").Select(row => new LevelSequenceDetails(row))];
        SetLevelSequence(_sequences.FirstOrDefault(row => row.SequenceId == FirstSequence));
    }

    private void SetLevelSequence(LevelSequenceDetails? sequence)
    {
        _sequence = sequence;
        ProfilePreferences.LevelSequence.Value = sequence?.SequenceId ?? FirstSequence;
    }
}
