using System.Xml.Linq;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Profile;

/// <summary>The order in which this player meets the levels.</summary>
public sealed partial class UserProfile
{
    private const int FirstSequence = 1;

    private static readonly Preference<int> LevelSequence = new("LevelSequence", FirstSequence);

    private LevelSequenceDetails[] _sequences = [];
    private LevelSequenceDetails? _sequence;

    /// <summary>The sequence in force; none in a build without their table.</summary>
    public static LevelSequenceDetails? LevelSequenceDetails => Instance._sequence;

    public static int GetLevelSequence() => LevelSequence.Value;

    public static void SetLevelSequence(int sequence) => LevelSequence.Value = sequence;

    /// <summary>Puts a sequence in force: any number counts round the table.</summary>
    public static void SetSequence_level(int number, bool isRandom)
    {
        var rows = Instance._sequences;
        if (rows.Length == 0)
            return;
        var index = isRandom ? Instance.Host.Effects.Next(0, rows.Length) : number % rows.Length;
        Instance._sequence = rows[index < 0 ? index + rows.Length : index];
        SetLevelSequence(Instance._sequence.SequenceId);
    }

    /// <summary>Lets the maker's server deal a sequence; without its answer, chance does.</summary>
    public static IEnumerator<Wait> GetLevelSequenceFromServer()
    {
        var answer = MakerScripts.Get("tmgames/frostevale/pd_api/pd_incrementalvar.php");
        yield return answer.Arrived;
        SetSequence_level(answer.Reply.IsOk ? DealtNumber(answer.Reply.Value) : 0, isRandom: !answer.Reply.IsOk);
    }

    private static int DealtNumber(string reply) =>
        StoredText.Whole(Json.Read(reply).Field("incrementalvalue").Text("N"));

    private void StartLevelSequence()
    {
        if (Host.Assets.Text("config/LevelSequences") is { } table)
            _sequences = [.. XElement.Parse(table).Elements("Sequence").Select(row => new LevelSequenceDetails(row))];
        _sequence = _sequences.FirstOrDefault(row => row.SequenceId == FirstSequence);
        SetLevelSequence(FirstSequence);
    }
}
