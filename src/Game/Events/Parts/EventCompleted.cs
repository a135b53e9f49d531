using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Parts;

/// <summary>
/// The chest at the end of an event's map trembles, springs open and throws its rewards into their row. They are paid
/// before this shows them. Infinite lives run from its closing on.
/// </summary>
public abstract class EventCompleted : Window
{
    private const double TremblesAfter = 0.4;
    private const double OpensAfter = 1.4;

    private Action? _release;
    private bool _hasCelebrated;
    private bool _isOver;

    public override bool ShowsCounters => true;

    public IReadOnlyList<RewardDetails> Rewards { get; set; } = [];

    /// <summary>What the chest is made of.</summary>
    protected abstract string Metal { get; }

    protected abstract SharedNews News { get; }

    /// <summary>Seconds until coins and lives leave the row for their counters.</summary>
    protected virtual double FlightAfter => OpensAfter + 1.6;

    protected override void OnOpening() => _release = RewardList.Hold(Rewards);

    protected override void OnClosed() => _release!();

    protected override void Build(UiRect root)
    {
        var air = Petals.Air(root);
        var sheet = new Sheet(root, Texts.Get("txtEventDone"));
        var stage = sheet.About.Stage(new(Panel.ContentWidth - 40, 260));
        var place = new UiRect(stage, "Chest").Place(At.Middle, 110, -4);
        _ = new Shine(place, 360);
        var chest = new UiImage(place, PictureOf("open")) { Size = new(220) };
        new Marlo(stage, "cheering", 260).Place(At.Bottom, -120, 14);
        Sunburst.Behind(root, sheet);
        sheet.Choices.Heading(Texts.Get("txtReward"));
        var row = sheet.Choices.Prizes(Rewards);
        var buttons = sheet.Choices.Row(TextButton.Main.Y);
        ShareButton.AddTo(buttons, News, shared: Close);
        _ = new TextButton(buttons, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main);
        var flight = new RewardFlight(root);
        if (_hasCelebrated)
        {
            if (!_isOver)
                flight.Send(row, Rewards, 0.2);
            _isOver = true;
            return;
        }

        _hasCelebrated = true;
        flight.Send(row, Rewards, FlightAfter);
        PlaySounds(chest);
        Open(chest, [.. row.Children.OfType<CountedPicture>()], root, air);
    }

    /// <summary>The sounds of this event's end, timed by the chest.</summary>
    protected abstract void PlaySounds(UiImage chest);

    private void Open(UiImage chest, CountedPicture[] prizes, UiRect root, UiRect air)
    {
        chest.Sprite = Host.Assets.Sprite(PictureOf("closed"));
        foreach (var prize in prizes)
            prize.IsOn = false;
        chest.After(TremblesAfter, () =>
        {
            Host.Sound.Play("BoxShakeSound");
            chest.ShakeTurned(5, 0.5, swings: 5);
        });
        chest.After(OpensAfter - 0.5, () => chest.ShakeTurned(11, 0.6, swings: 6));
        chest.After(OpensAfter, () =>
        {
            chest.Sprite = Host.Assets.Sprite(PictureOf("open"));
            chest.Punch(new(0.15f), 0.4, swings: 1);
            Petals.Spark(chest);
            Petals.Shower(air, air.ToLocal(chest.WorldPosition));
        });
        foreach (var (i, prize) in prizes.Index())
            chest.After(OpensAfter + 0.1 * (i + 1), () => PrizeArc.Throw(root, chest, prize));
        chest.After(OpensAfter + 0.1 * prizes.Length + PrizeArc.FlightTime, () => _isOver = true);
    }

    private string PictureOf(string state) => $"icons/chest-{Metal}-{state}";
}
