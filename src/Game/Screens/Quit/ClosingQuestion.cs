using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Unsaved;

namespace Marrowbloom.Game.Screens.Quit;

/// <summary>
/// Asks a player who closes the game's window while something would be lost with it: what the disk refuses to save, or a
/// running level. Who closes it again while it asks has answered.
/// </summary>
public sealed class ClosingQuestion : Singleton<ClosingQuestion>
{
    protected override void OnShow() => Host.MayClose = MayClose;

    private bool MayClose()
    {
        var top = StackManager.Instance.PeekScreen();
        if (top is null or UnsavedScreen { IsClosing: true })
            return true;
        if (Host.Files.IsRefusing)
        {
            StackManager.Instance.Find<UnsavedScreen>()?.Close();
            StackManager.Instance.SpawnUIScreen<UnsavedScreen>(window => window.IsClosing = true);
            return false;
        }

        if (top is QuitConfirmLevel || LevelFlow.Running is not { CanBeLost: true })
            return true;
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
