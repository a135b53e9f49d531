namespace Marrowbloom.Game.App.Windows;

/// <summary>A window whose type alone says which one opens.</summary>
public interface INamedWindow
{
    /// <summary>The name under which it is registered, and by which lists and the workbench know it.</summary>
    static abstract string ScreenName { get; }
}
