namespace Marrowbloom.Game.App.Windows;

/// <summary>A window that has a say in what the back key does.</summary>
public interface INavigationController
{
    /// <summary>The back key was pressed with this window on top. True: it closes.</summary>
    bool OnBackButton();
}
