using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Parts;

/// <summary>The chest at the end of an event's map is open. Its rewards are paid before this shows them.</summary>
public abstract class EventCompleted : Window
{
    private bool _hasCelebrated;

    public override bool ShowsCounters => true;

    public IReadOnlyList<RewardDetails> Rewards { get; set; } = [];

    protected abstract string OpenChest { get; }

    protected abstract SharedNews News { get; }

    /// <summary>Seconds until coins and lives leave for their counters.</summary>
    protected virtual double FlightAfter => 1;

    protected override void Build(UiRect root)
    {
        var air = Petals.Air(root);
        var sheet = new Sheet(root, Texts.Get("txtEventDone"));
        var stage = sheet.About.Stage(new(Panel.ContentWidth - 40, 260));
        var place = new UiRect(stage, "Chest").Place(At.Middle, 110, -4);
        EventSheet.Shine(place, 360);
        var chest = new UiImage(place, OpenChest) { Size = new(220) };
        new Marlo(stage, "cheering", 260).Place(At.Bottom, -120, 14);
        Sunburst.Behind(root, sheet);
        sheet.Choices.Heading(Texts.Get("txtReward"));
        var row = sheet.Choices.Prizes(Rewards);
        var buttons = sheet.Choices.Row(TextButton.Main.Y);
        ShareButton.AddTo(buttons, News, shared: Close);
        _ = new TextButton(buttons, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main);
        var flight = new RewardFlight(root);
        Petals.Shower(air, new(0, 160));
        if (_hasCelebrated)
            return;
        _hasCelebrated = true;
        flight.Send(row, Rewards, FlightAfter);
        Celebrate(chest);
    }

    /// <summary>Sounds and motion, once, as the window opens.</summary>
    protected abstract void Celebrate(UiImage chest);
}
