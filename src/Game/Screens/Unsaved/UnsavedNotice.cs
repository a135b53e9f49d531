using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.Unsaved;

/// <summary>
/// Tells the player once that the disk refuses what they own, and keeps trying.
/// </summary>
public sealed class UnsavedNotice : Singleton<UnsavedNotice>
{
    private const string Retry = "retry";
    private const double RetryAfter = 10;

    private bool _wasTold;

    protected override void OnShow()
    {
        Listen(Host.Files.Refused, OnRefused);
        if (Host.Files.IsRefusing)
            OnRefused();
    }

    private void OnRefused()
    {
        Cancel(Retry);
        After(RetryAfter, Host.Files.Retry, Retry);
        Stop(nameof(TakeBack));
        Run(TakeBack(), nameof(TakeBack));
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

    /// <summary>What the window says holds no longer once all is saved.</summary>
    private IEnumerator<Wait> TakeBack()
    {
        yield return Wait.Until(() => !Host.Files.IsRefusing);
        StackManager.Instance.Find<UnsavedScreen>()?.Close();
    }
}
