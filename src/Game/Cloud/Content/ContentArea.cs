using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Cloud.Content.Tuning;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Cloud.Content;

/// <summary>The levels and episodes that come after the game's release, and the tables that tune its rewards.</summary>
internal sealed class ContentArea : Area
{
    public override void AddManagers(GameObject managers)
    {
        managers.Add<UpdateManager>();
        managers.Add<LevelUpdates>();
    }

    public override void TakePlaces(GameObject managers)
    {
        LevelPlan.Instance.RuntimeEpisodes = UpdateManager.Instance.EpisodeDetails;
        LevelAverageRetryController.Instance.AveragesWanted.Connect(managers, LevelAverages.GetLevelAvgData);
        DataBaseManager.OnSessionUpdate.Connect(managers, UpdateManager.Instance.CheckForUnlockedLevelAndEpsiodeSync);
        DataBaseManager.SyncCompleted.Add(SyncStep.NewLevels, LevelUpdates.Instance.CheckIfNewLevelExists);
        DataBaseManager.ProfileRow.Read.Connect(
            managers, row => LevelUpdates.Instance.DownloadPayingUserLevelXML(row.Text("XmlName")));
    }
}
