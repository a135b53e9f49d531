using Marrowbloom.Game.App;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Events.Schedule;

/// <summary>
/// Lets every kind of event that the player has reached look into the cloud: after each sync and, since the game may
/// stay open for days, now and then on arriving at the map.
/// </summary>
public sealed class EventCheck : Singleton<EventCheck>
{
    private static readonly TimeSpan FreshFor = TimeSpan.FromMinutes(10);

    private (DateTime Time, int Level)? _last;

    /// <summary>Each with the level above which it begins.</summary>
    public SortedDictionary<EventKind, (Func<int> MinLevel, Action Check)> Kinds { get; } = [];

    public void CheckForTournaments()
    {
        var level = UserProfile.LastUnlokedLevel;
        _last = (Host.Clock.Utc, level);
        foreach (var (_, check) in Kinds.Values.Where(kind => level > kind.MinLevel()))
            check();
    }

    /// <summary>Nothing is looked for before the first sync has settled who plays and how far they are.</summary>
    internal void CheckIfStale()
    {
        if (_last is not var (time, level) || !UserProfile.IsMainMap)
            return;
        var hasPassed = Kinds.Values.Any(
            kind => level <= kind.MinLevel() && UserProfile.LastUnlokedLevel > kind.MinLevel());
        if (hasPassed || (Host.Clock.Utc - time).Duration() >= FreshFor)
            CheckForTournaments();
    }
}
