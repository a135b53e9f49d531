using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>
/// Counts infinite lives down by itself, in place of a counter of lives, which comes back at the end. Only seconds in
/// which it is seen count. The player's own infinite lives stand in <see cref="LivesCounter"/>.
/// </summary>
/// <param name="lives">What it stands in for, on the same place.</param>
public sealed class InfinteLifeTimer(GameObject lives) : Component
{
    private static readonly Preference<string> InfinteEnergyTimerState = new("InfinteEnergyTimerState", "");

    private UiImage _timerbar = null!;
    private UiText _time = null!;

    /// <summary>The seconds that are left.</summary>
    public double Difference { get; set; }

    /// <summary>Begins anew with <see cref="Difference"/>.</summary>
    public void OnInfiteTimeStart()
    {
        Cancel(nameof(Tick));
        Every(1, 1, Tick, nameof(Tick));
        ShowTime();
    }

    protected override void OnWake()
    {
        _timerbar = new UiImage(Object, "ui/counter") { Size = new(210, 52) };
        new UiImage(_timerbar, "ui/heart-infinite") { Size = new(54) }.Place(At.Left, 14, 2);
        _time = new UiText(_timerbar, "", Ink.Plain) { Size = new(150, 50), LeastSize = 24 }.Place(At.Middle, 18, 1);
    }

    protected override void OnShow() => OnInfiteTimeStart();

    protected override void OnHide() => Cancel(nameof(Tick));

    private void Tick()
    {
        Difference--;
        ShowTime();
    }

    private void ShowTime()
    {
        var isRunning = Difference > 0;
        (_timerbar.IsOn, lives.IsOn) = (isRunning, !isRunning);
        if (isRunning)
        {
            _time.Text = Numbers.Clock(TimeSpan.FromSeconds(Difference));
            return;
        }

        InfinteEnergyTimerState.Value = "ended";
        Cancel(nameof(Tick));
    }
}
