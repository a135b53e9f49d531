namespace Marrowbloom.Game.App.Windows;

/// <summary>News of the screen stack: a window was opened or closed, with the name it had at that moment.</summary>
public readonly record struct ScreenStatus(bool IsSpawned, string ScreenName);
