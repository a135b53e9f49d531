using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Events.Special;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Events;

/// <summary>What all events stand on: the check for what runs, and which of their maps is being played.</summary>
internal sealed class EventsArea : Area
{
    public override void AddManagers(GameObject managers) => managers.Add<EventCheck>();

    public override void TakePlaces(GameObject managers)
    {
        var (tournaments, special) = (TournamentManager.Instance, SpecialEvent.Instance);
        UserProfile.TellRunningTheme(
            () => tournaments.Entered?.Theme ?? (special.IsSpecialEpisode ? special.Theme : ""));
        DataBaseManager.OnUserChanged.Connect(managers, EpisodeScreen.LeaveEvent);
        DataBaseManager.SyncCompleted.Add(SyncStep.Tournaments, EventCheck.Instance.CheckForTournaments);
        MapPlaces.Instance.BeforeTravel.AddAtOnce(_ => EventCheck.Instance.CheckIfStale());
    }
}
