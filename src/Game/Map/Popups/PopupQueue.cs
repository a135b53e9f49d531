using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Map.Popups;

/// <summary>Something that waits to be shown on the map.</summary>
/// <param name="Name">The window's name, or another one by which it is known: it waits once only.</param>
/// <param name="Priority">Lower ones come first.</param>
/// <param name="Show">Opens it; none: the window of that name.</param>
public sealed record PopupQueue(string Name, PopupPriority Priority, Action? Show = null)
{
    /// <summary>On the map of an event the others are dropped.</summary>
    internal bool IsForEveryMap => Priority is PopupPriority.RuntimeCondition or PopupPriority.GameUpdate
        or PopupPriority.DailyReward or PopupPriority.LevelTournament or PopupPriority.Boost;

    internal void Open()
    {
        if (Show is null)
            StackManager.Instance.SpawnUIScreen(Name);
        else
            Show();
    }
}
