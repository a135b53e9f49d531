using System.Globalization;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The player's lives, with the time to the next one below, or the time that infinite lives last.</summary>
public sealed class LivesCounter : CounterBar
{
    private readonly UiText _time;
    private bool _isAwaiting;

    public LivesCounter(GameObject parent, Action? onPlus = null)
        : base(parent, "ui/heart-full", 166, onPlus)
    {
        var plate = new UiImage(this, "ui/progress-frame") { Size = new(104, 32) }.Place(At.Bottom, 0, -11);
        plate.SetSiblingIndex(0);
        var style = Ink.Plain with { Size = 28, Colour = Ink.Cream };
        _time = new UiText(plate, "", style) { Size = new(88, 30), LeastSize = 15 };
        var lives = LifeController.Instance;
        lives.OnLifeCountUpdatedEvent.Connect(this, ShowCount);
        lives.OnLifeTimerUpdateEvent.Connect(this, ShowTime);
        lives.RefreshTimerData();
    }

    /// <summary>
    /// Leaves out infinite lives that are paid already but still on their way, unless others ran before.
    /// </summary>
    public void Await(int hours, double delay)
    {
        var lives = LifeController.Instance;
        if (!lives.IsInfiniteTimer || lives.RefillTimer - Host.Clock.Utc > TimeSpan.FromHours(hours))
            return;
        _isAwaiting = true;
        lives.RefreshTimerData();
        After(delay, () =>
        {
            _isAwaiting = false;
            lives.RefreshTimerData();
        });
    }

    private void ShowTime(LifeTimer timer) =>
        _time.Text = timer.IsFull || _isAwaiting ? Texts.Get("txt_full") : timer.Text;

    private void ShowCount(LifeCount count)
    {
        var isInfinite = count.IsInfinite && !_isAwaiting;
        Icon.Sprite = Host.Assets.Sprite(isInfinite ? "ui/heart-infinite" : "ui/heart-full");
        Number.Text = isInfinite ? "∞" : count.Lives.ToString(CultureInfo.InvariantCulture);
    }
}
