namespace Marrowbloom.Game.App.Windows;

/// <summary>News of the screen stack: a window was opened or closed.</summary>
public readonly record struct ScreenStatus(bool IsSpawned, Window Window)
{
    /// <summary>The name that the window had at that moment.</summary>
    public string ScreenName { get; } = Window.Name;
}
