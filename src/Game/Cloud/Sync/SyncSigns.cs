using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>
/// What the player notices of the cloud: the overlay that takes input away while a window waits for an answer, and the
/// icon of a sync. This is their state and timing; the screens draw them.
/// </summary>
public sealed class SyncSigns : Component
{
    private const double TouchDelay = 1;
    private const double ResultTime = 2;
    private const double LongestSync = 30;
    private const string Overlay = "overlay";
    private const string Touch = "touch";
    private const string IconEnd = "icon";

    private GateHold? _hold;

    public Signal Changed { get; } = new();

    public bool IsOverlayUp => _hold is not null;

    public SyncIcon Icon { get; private set; }

    /// <summary>False while the overlay is up, and for a second after it.</summary>
    public bool AllowTouch { get; private set; } = true;

    /// <summary>Counted requests that still wait: while there are any, only force takes the overlay down.</summary>
    public int RequestCounter { get; private set; }

    public void IncreaseRequestCounter() => RequestCounter++;

    public void DecreaseRequestCounter() => RequestCounter = Math.Max(0, RequestCounter - 1);

    /// <summary>Takes the overlay down after the usual wait for an answer, unless counted requests keep it.</summary>
    public void ThresholdTimerForServerResponse() =>
        After(UserProfile.DefaultThresoldTime, () => DisableCommonSync(disableForcefully: false));

    internal void EnableCommonSync(bool shouldCallDisableLoading, double delay)
    {
        Cancel(Overlay);
        if (shouldCallDisableLoading)
            After(delay, () => DisableCommonSync(disableForcefully: true), Overlay);
        Cancel(Touch);
        AllowTouch = false;
        _hold ??= Host.Gate.Hold(this);
        Changed.Emit();
    }

    internal void DisableCommonSync(bool disableForcefully)
    {
        if (_hold is null || (RequestCounter > 0 && !disableForcefully))
            return;
        Cancel(Overlay);
        After(TouchDelay, () => AllowTouch = true, Touch);
        _hold.Stop();
        _hold = null;
        Changed.Emit();
    }

    /// <summary>A sync has come to the levels. One that has not completed in time has failed.</summary>
    internal void EnableSyncIcon()
    {
        Show(IsOverlayUp ? SyncIcon.None : SyncIcon.Running);
        After(LongestSync, EnableSyncUnsuccessIcon, IconEnd);
    }

    internal void EnableSyncSuccessIcon() => ShowResult(SyncIcon.Success);

    private void EnableSyncUnsuccessIcon() => ShowResult(SyncIcon.Failure);

    private void ShowResult(SyncIcon icon)
    {
        Show(icon);
        After(ResultTime, () => Show(SyncIcon.None), IconEnd);
    }

    private void Show(SyncIcon icon)
    {
        Cancel(IconEnd);
        Icon = icon;
        Changed.Emit();
    }
}
