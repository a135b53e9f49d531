using Marrowbloom.Game.App;

namespace Marrowbloom.Game.Map;

/// <summary>
/// The map of an event: one short way that ends at a chest. It is shown in place of the main map while its theme runs.
/// </summary>
public interface IEventMap
{
    string Theme { get; }

    /// <summary>The number of its file among the drawn sections.</summary>
    int Drawing { get; }

    /// <summary>The newest level that is open; 0: all are locked.</summary>
    int Reached { get; }

    /// <summary>Won levels are ticked off and can't be played again.</summary>
    bool IsOneWay { get; }

    /// <summary>The chest's picture; none once it is gone.</summary>
    string? Chest { get; }

    /// <summary>Until when it can be played, if it has an end.</summary>
    Countdown? Time { get; }

    void OnChestPressed();

    /// <summary>The player goes back to the main map: its theme runs no more.</summary>
    void Leave();
}
