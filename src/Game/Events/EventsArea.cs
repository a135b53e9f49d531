using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Map;

namespace Marrowbloom.Game.Events;

/// <summary>What goes on beside the long road: level tournaments, gift levels, the trophy run and the special event.</summary>
internal sealed class EventsArea : Area
{
    public override void AddManagers(GameObject managers) => managers.Add<EventCheck>();

    public override void TakePlaces(GameObject managers)
    {
        DataBaseManager.SyncCompleted.Add(SyncStep.Tournaments, EventCheck.Instance.CheckForTournaments);
        MapPlaces.Instance.BeforeTravel.Add(_ =>
        {
            EventCheck.Instance.CheckIfStale();
            return null;
        });
    }
}
