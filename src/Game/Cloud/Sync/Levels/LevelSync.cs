using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync.Player;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Cloud.Sync.Levels;

/// <summary>
/// Reads the player's level rows, stores what <see cref="LevelMerge"/> makes of them, and uploads the rest.
/// </summary>
internal sealed class LevelSync(WorkOwner owner, CloudQueue queue)
{
    private const int MostRestarts = 3;
    private const int DocumentsAStep = 8;

    private static readonly int[] PowersOfAPlayer = [1, 2, 3, 4, 7, 9, 11, 12];

    private Answer<Done>? _upload;
    private int _uploads;

    /// <summary>The upload of the last merge, which goes on after its sync has completed.</summary>
    public Answer<Done> Upload => _upload ?? Answer.Done();

    private static IEnumerable<LevelResult> OnDevice =>
        UserProfile.LevelDetails.Select(record => new LevelResult(record.LevelNo, record.LevelScore, record.LevelStar));

    public static Answer<Done> Write(int level) => UserProfile.GetLevelData(level) is not { } record
        ? Answer.Done()
        : CloudCall.LoadAndSave(Tables.Levels, new(UserProfile.UniqueId, level), row => LevelRows.Played(record, row));

    /// <param name="uniqueId">Whose rows: the device's own player, or one whom that has joined.</param>
    public Answer<Done> Merge(string uniqueId)
    {
        var own = GetUserLevelsData(UserProfile.UniqueId);
        if (uniqueId == UserProfile.UniqueId)
            return own.Next(rows => Merge(rows, joined: []));
        return own.Next(rows => GetUserLevelsData(uniqueId).Next(joined => Merge(rows, joined)));
    }

    private static Answer<IReadOnlyList<LevelResult>> GetUserLevelsData(string uniqueId)
    {
        var query = new Query(Tables.Levels, uniqueId) { IsDescending = true, Attributes = LevelRows.Compared };
        var results = new Answer<IReadOnlyList<LevelResult>>();
        Ask(restarts: 0);
        return results.ForThisPlayer();

        void Ask(int restarts) => Gateway.Tables.QueryAll(query)
            .Map(rows => (IReadOnlyList<LevelResult>)[.. rows.Select(LevelRows.ResultOf)])
            .Watch(reply =>
            {
                if (restarts < MostRestarts && reply.Error?.Contains("unmarshalling response") == true)
                    Ask(restarts + 1);
                else
                    results.Give(reply);
            });
    }

    // thousands of documents in one go would stop the picture
    private static IEnumerator<Wait> ReadTargets(int[] levels, Answer<Dictionary<int, LevelTargets>> answer)
    {
        var targets = new Dictionary<int, LevelTargets>();
        foreach (var some in levels.Chunk(DocumentsAStep))
        {
            foreach (var level in some)
            {
                if (LevelLoader.ReadOfMainMap(level) is { StarScores: [var one, var two, var three, ..] } document)
                    targets[level] = new(one, two, three, HasJelly: document.Goals.Jelly is not null);
            }

            yield return Wait.Frame;
        }

        answer.Give(Reply<Dictionary<int, LevelTargets>>.Of(targets));
    }

    private static Answer<Done> Put(int[] levels)
    {
        var records = levels.Select(level => UserProfile.GetLevelData(level)).OfType<LevelData>();
        return Gateway.Tables.Put(Tables.Levels, [.. records.Select(LevelRows.Uploaded)]);
    }

    private static LevelMerge Compare(IEnumerable<LevelResult> rows, Func<int, LevelResult?> draw) =>
        LevelMerge.CompareServerLevels(OnDevice, rows, ProfileSync.Level, UserProfile.TotalLevels, draw);

    /// <summary>Raises the records to these results and nothing else of them; all get the player's ids.</summary>
    private static void Update_Level_Data(IEnumerable<LevelResult> results)
    {
        var added = new List<LevelData>();
        foreach (var result in results)
        {
            if (UserProfile.GetLevelData(result.LevelNo) is not { } record)
                added.Add(record = new LevelData { LevelNo = result.LevelNo, TotalCoins = UserProfile.CoinBalance });
            record.LevelScore = Math.Max(record.LevelScore, result.Score);
            record.LevelStar = Math.Max(record.LevelStar, result.Stars);
            record.ObjectiveType = result.ObjectiveType ?? record.ObjectiveType;
        }

        UserProfile.StoreAllLevels(added, SocialIdentity.MeId);
    }

    private static void NoteProgress(int before)
    {
        CloudPreferences.AdoptedLevel.Delete();
        CloudPreferences.UnlockedEpisode.Value = 1;
        CloudPreferences.WasAheadOfAll.Value = true;
        UserProfile.SetStoryBoardPrefs();
        if (DataBaseManager.IsUserChanged)
        {
            foreach (var power in PowersOfAPlayer)
                ProfilePreferences.PowerStatus(power).Value = false;
        }
        else if (UserProfile.LastUnlokedLevel <= before)
        {
            return;
        }

        CloudPreferences.HasLevelSynced.Value = ProfilePreferences.IsNewUser.Value = true;
        DataBaseManager.OnProgressChanged.Emit();
    }

    private Answer<Done> Merge(IReadOnlyList<LevelResult> rows, IReadOnlyList<LevelResult> joined)
    {
        var targets = new Answer<Dictionary<int, LevelTargets>>();
        owner.Run(ReadTargets([.. LevelMerge.Unscored([.. OnDevice, .. rows, .. joined], ProfileSync.Level)], targets));
        return targets.ForThisPlayer().Do(known =>
        {
            var before = UserProfile.LastUnlokedLevel;
            // a stream of its own: a level may be running, whose draws must replay
            var chance = new RandomStream(owner.Host.Effects.NextBits());
            if (joined.Count > 0)
                Update_Level_Data(Compare(joined, _ => null).Store);
            var merge = Compare(rows, level => known.GetValueOrDefault(level)?.Draw(level, chance));
            Update_Level_Data(merge.Store);
            _upload = UploadUserLevelData(new(merge.Upload.Chunk(ITables.BatchSize)));
            _upload.Report(nameof(UploadUserLevelData));
            NoteProgress(before);
        });
    }

    // each batch waits its turn, so that a long upload holds nothing else up
    private Answer<Done> UploadUserLevelData(Queue<int[]> batches) => !batches.TryDequeue(out var levels)
        ? Answer.Done()
        : queue.Add($"upload {++_uploads}", () => Put(levels)).ForThisPlayer().Next(_ => UploadUserLevelData(batches));
}
