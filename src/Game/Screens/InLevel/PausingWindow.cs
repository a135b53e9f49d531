using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Base of the windows below which a running level rests until they close.</summary>
public abstract class PausingWindow : Window
{
    /// <summary>None where the window was opened outside a level.</summary>
    protected LevelFlow? Flow { get; } = LevelFlow.Running;

    /// <summary>False where the player leaves the level, or the next window keeps it resting.</summary>
    protected virtual bool ResumesPlay => true;

    protected override void OnOpening() => Flow?.Pause();

    protected override void OnClosed()
    {
        if (ResumesPlay && StackManager.Instance.Find<PausingWindow>() is null)
            Flow?.ResumeGame();
    }
}
