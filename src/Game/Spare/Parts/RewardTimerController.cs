using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>A period that begins anew with each claim and outlasts the run. No window carries one yet.</summary>
/// <param name="name">Tells it from others in the preferences.</param>
/// <param name="period">How long it runs.</param>
public sealed class RewardTimerController(string name, TimeSpan period) : Component
{
    private readonly Preference<string> _claimed = new($"Last{name}RefillTime", "0");

    private DateTime? _refillTimer;

    public bool IsTimerRunning => _refillTimer is not null;

    public TimeSpan Left => _refillTimer - Host.Clock.Utc ?? TimeSpan.Zero;

    public void OnCliamPresss()
    {
        _claimed.Value = StoredMoment.Write(Host.Clock.Utc);
        ReadStoredData();
    }

    /// <summary>Without a claim on record, a period begins now.</summary>
    public void ReadStoredData()
    {
        var now = Host.Clock.Utc;
        if (MomentKind.Past.Read(_claimed.Value) is not { } claimed)
            _claimed.Value = StoredMoment.Write(claimed = now);
        _refillTimer = claimed + period;
        Cancel(nameof(UpdateTimer));
        Every(1, 1, UpdateTimer, nameof(UpdateTimer));
        UpdateTimer();
    }

    protected override void OnShow()
    {
        Listen(Host.Resumed, ReadStoredData);
        ReadStoredData();
    }

    private void UpdateTimer()
    {
        if (Left > TimeSpan.Zero)
            return;
        _refillTimer = null;
        _claimed.Delete();
        Cancel(nameof(UpdateTimer));
    }
}
