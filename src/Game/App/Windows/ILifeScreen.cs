namespace Marrowbloom.Game.App.Windows;

/// <summary>The window "Life-Refill", in which the player gets lives back.</summary>
public interface ILifeScreen
{
    /// <summary>Called when the player has bought lives, and goes on from where they ran out.</summary>
    Action? Refilled { set; }
}
