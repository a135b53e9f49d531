using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>Puts another sequence of the levels in force. Every player of today has the first one.</summary>
public static class LevelSequences
{
    /// <summary>Puts a sequence in force: any number counts round the table.</summary>
    public static void SetSequence_level(int number, bool isRandom)
    {
        var rows = UserProfile.LevelSequences;
        if (rows.Count == 0)
            return;
        var index = isRandom ? GameHost.Current.Effects.Next(0, rows.Count) : number % rows.Count;
        UserProfile.LevelSequenceDetails = rows[index < 0 ? index + rows.Count : index];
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
}
