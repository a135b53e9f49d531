using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Unsaved;

namespace Marrowbloom.Game.Screens.Quit;

/// <summary>
/// Asks a player who closes the game's window while something would be lost with it: what the disk refuses to save, or a
/// running level. Who closes it again while it asks has answered, but not who holds the keys for it.
/// </summary>
public sealed class ClosingQuestion : Singleton<ClosingQuestion>
{
    // the keys that close a window repeat while they are held, the first time after a good half second
    private const double HeldKey = 0.9;

    private double _lastTry = double.NegativeInfinity;

    /// <summary>Closes the window for a player who has answered.</summary>
    public void Leave()
    {
        Host.MayClose = null;
        Host.Shell.CloseWindow();
    }

    protected override void OnShow() => Host.MayClose = MayClose;

    private bool MayClose()
    {
        var isAnswer = Host.Clock.Game > _lastTry + HeldKey;
        _lastTry = Host.Clock.Game;
        var top = StackManager.Instance.PeekScreen();
        if (top is null)
            return true;
        if (top is UnsavedScreen { IsClosing: true })
            return isAnswer;
        if (Host.Files.IsRefusing)
        {
            StackManager.Instance.Find<UnsavedScreen>()?.Close();
            StackManager.Instance.SpawnUIScreen<UnsavedScreen>(window => window.IsClosing = true);
            return false;
        }

        if (LevelFlow.Running is not { CanBeLost: true })
            return true;
        if (top is QuitConfirmLevel)
            return isAnswer;
        Stop(nameof(AskForLevel));
        Run(AskForLevel(), nameof(AskForLevel));
        return false;
    }

    private IEnumerator<Wait> AskForLevel()
    {
        yield return Wait.Until(() => !GameUIController.Instance.IsLoading);
        if (LevelFlow.Running is not { CanBeLost: true })
            yield break;
        StackManager.Instance.Find<QuitConfirmLevel>()?.Close();
        StackManager.Instance.SpawnUIScreen<QuitConfirmLevel>(window => window.IsClosingGame = true);
    }
}
