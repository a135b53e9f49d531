using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Sync.Levels;
using Marrowbloom.Game.Cloud.Sync.Player;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>
/// Brings device and cloud into agreement: identity, profile row, level rows, then <see cref="SyncCompleted"/>. Nothing
/// is written to a player's rows before that has happened once in the run.
/// </summary>
internal sealed class FullSync(ProfileSync profile, LevelSync levels, SyncCompleted completed)
{
    public bool IsRunning { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>Whether the device holds all that a sync has found so far.</summary>
    private bool IsSettled =>
        IsDone && !CloudPreferences.UniqueIdToMerge.IsSet && !CloudPreferences.AdoptedLevel.IsSet;

    public Answer<Done> Run()
    {
        IsRunning = true;
        var sync = CloudIdentity.FetchUserCognitoId().Next(id => profile.Merge(IdToMerge(id))).Next(MergeLevels);
        sync.Watch(_ => IsRunning = false);
        return sync;
    }

    /// <summary>Runs a sync unless one has completed.</summary>
    public Answer<Done> Once() => IsSettled ? Answer.Done().ForThisPlayer() : Run();

    /// <summary>
    /// Writes to the profile row. One that is gone, or that another device has taken further, is synced first.
    /// </summary>
    public Answer<Done> WithRow(Func<Row, Answer<Done>> write) => Once().Next(_ => ProfileSync.Load()).Next(row =>
        row is not null && !ProfileSync.IsFurther(row) ? write(row)
        : Run().Next(_ => ProfileSync.Load())
            .Next(again => again is null ? Answer.Error<Done>("no row") : write(again)));

    public void Forget() => IsDone = false;

    private static string IdToMerge(string ownId) => CloudCall.Or(CloudPreferences.UniqueIdToMerge.Value, ownId);

    private Answer<Done> MergeLevels(ProfileMerge? merge)
    {
        DataBaseManager.Signs.EnableSyncIcon();
        var lastUnlockedBeforeSync = UserProfile.LastUnlokedLevel;
        // a login may have named another player while this sync ran: that one's turn comes with the next
        var merged = merge?.Cloud.UniqueId ?? UserProfile.UniqueId;
        return levels.Merge(merged).Do(_ =>
        {
            if (CloudPreferences.UniqueIdToMerge.Value == merged)
                CloudPreferences.UniqueIdToMerge.Delete();
            (IsRunning, IsDone) = (false, true);
            completed.Run(isRowBehind: lastUnlockedBeforeSync < UserProfile.LastUnlokedLevel || IsBehind(merge));
        });
    }

    // what was won while the cloud was out of reach goes up now, not with the next win
    private static bool IsBehind(ProfileMerge? merge) =>
        merge is not null && (Math.Max(1, merge.Cloud.Level) < merge.Result.Level
            || merge.Cloud.UniqueId != merge.Device.UniqueId || !SharedGoods.AreSent);
}
