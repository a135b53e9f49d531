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

    public LivesCounter(GameObject parent, Action? onPlus = null)
        : base(parent, "ui/heart-full", 166, onPlus)
    {
        var plate = new UiImage(this, "ui/progress-frame") { Size = new(104, 32) }.Place(At.Bottom, 0, -11);
        plate.SetSiblingIndex(0);
        var style = Ink.Plain with { Size = 28, Colour = Ink.Cream };
        _time = new UiText(plate, "", style) { Size = new(88, 30), LeastSize = 18 };
        var lives = LifeController.Instance;
        lives.OnLifeCountUpdatedEvent.Connect(this, ShowCount);
        lives.OnLifeTimerUpdateEvent.Connect(this, ShowTime);
        lives.RefreshTimerData();
    }

    private void ShowTime(LifeTimer timer) => _time.Text = timer.IsFull ? Texts.Get("txt_full") : timer.Text;

    private void ShowCount(LifeCount count)
    {
        Icon.Sprite = Host.Assets.Sprite(count.IsInfinite ? "ui/heart-infinite" : "ui/heart-full");
        Number.Text = count.IsInfinite ? "∞" : count.Lives.ToString(CultureInfo.InvariantCulture);
    }
}
