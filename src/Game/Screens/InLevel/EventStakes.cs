using Marrowbloom.Board;
using Marrowbloom.Game.App;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>What the player would lose with the level, beyond a life. Each event that runs adds its own.</summary>
public sealed class EventStakes : Singleton<EventStakes>
{
    private readonly List<Func<GamePlay, (string Picture, string? Count)?>> _events = [];

    /// <summary>Asks an event from now on for its picture and points, or for nothing.</summary>
    public void Add(Func<GamePlay, (string Picture, string? Count)?> stake) => _events.Add(stake);

    public IReadOnlyList<(string Picture, string? Count)> Of(GamePlay level) =>
        [.. _events.Select(stake => stake(level)).OfType<(string, string?)>()];
}
