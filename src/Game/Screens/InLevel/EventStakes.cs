using Marrowbloom.Board;
using Marrowbloom.Game.App;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// What events put into a level, beyond the life: what the player would lose with it, and what waits there until it is
/// won. Each event that runs adds its own.
/// </summary>
public sealed class EventStakes : Singleton<EventStakes>
{
    private readonly List<Func<GamePlay, (string Picture, string? Count)?>> _lost = [];
    private readonly List<Func<GamePlay, (string Picture, string? Count)?>> _waiting = [];

    /// <summary>Asks an event from now on for picture and points of what is lost with the level, or for nothing.</summary>
    public void Add(Func<GamePlay, (string Picture, string? Count)?> stake) => _lost.Add(stake);

    /// <summary>Asks an event from now on for what stays in the level until it is won.</summary>
    public void AddWaiting(Func<GamePlay, (string Picture, string? Count)?> prize) => _waiting.Add(prize);

    /// <summary>What is lost with the level or, where that is nothing, what waits in it.</summary>
    public Stakes Of(GamePlay level) =>
        Ask(_lost, level) is { Count: > 0 } lost ? new(lost, AreLost: true) : new(Ask(_waiting, level), AreLost: false);

    private static IReadOnlyList<(string, string?)> Ask(
        List<Func<GamePlay, (string Picture, string? Count)?>> events, GamePlay level) =>
        [.. events.Select(ask => ask(level)).OfType<(string, string?)>()];
}

/// <summary>What speaks for staying in a level.</summary>
/// <param name="Pictures">With points, if any.</param>
/// <param name="AreLost">They are gone with the level; else they wait there until it is won.</param>
public sealed record Stakes(IReadOnlyList<(string Picture, string? Count)> Pictures, bool AreLost)
{
    public static Stakes None { get; } = new([], AreLost: false);

    public bool IsEmpty => Pictures.Count == 0;

    /// <summary>The line above the pictures.</summary>
    public string TextId => AreLost ? "txtLoseProgress" : "txt_still_waiting";
}
