using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.Unsaved;

/// <summary>
/// Tells the player once that the disk refuses what they own, keeps trying, and tells them again before the game closes
/// with something unsaved.
/// </summary>
public sealed class UnsavedNotice : Singleton<UnsavedNotice>
{
    private const string Retry = "retry";
    private const double RetryAfter = 10;

    private bool _wasTold;

    protected override void OnShow()
    {
        Listen(Host.Files.Refused, OnRefused);
        Host.MayClose = MayClose;
        if (Host.Files.IsRefusing)
            OnRefused();
    }

    private void OnRefused()
    {
        Cancel(Retry);
        After(RetryAfter, Host.Files.Retry, Retry);
        if (_wasTold)
            return;
        _wasTold = true;
        Run(Tell());
    }

    private IEnumerator<Wait> Tell()
    {
        // the level's own windows and flights come first
        while (StackManager.Instance.PeekScreen() is null || !Host.Gate.IsOpen)
            yield return Wait.Seconds(0.5);
        if (Host.Files.IsRefusing && StackManager.Instance.Find<UnsavedScreen>() is null)
            StackManager.Instance.SpawnUIScreen<UnsavedScreen>();
    }

    // who closes the window again while it asks has answered
    private bool MayClose()
    {
        if (!Host.Files.IsRefusing || StackManager.Instance.PeekScreen() is null or UnsavedScreen { IsClosing: true })
            return true;
        StackManager.Instance.Find<UnsavedScreen>()?.Close();
        StackManager.Instance.SpawnUIScreen<UnsavedScreen>(window => window.IsClosing = true);
        return false;
    }
}
