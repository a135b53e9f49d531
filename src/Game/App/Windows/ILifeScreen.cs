namespace Marrowbloom.Game.App.Windows;

/// <summary>The window in which the player gets lives back.</summary>
public interface ILifeScreen
{
    /// <summary>Called when the player has bought lives, and goes on from where they ran out.</summary>
    Action? Refilled { set; }

    /// <summary>Called when the player has too few coins and goes to the coin shop.</summary>
    Action? LeftForShop { set; }
}
