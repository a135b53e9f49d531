using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Points;

namespace Marrowbloom.Game.Tournaments.Slot.Windows;

/// <summary>Shows the points that would go with a lost level, and leads to the offer to go on or to the loss.</summary>
public sealed class TournamentRescueScreen(TournamentController tournament) : Window
{
    private bool _isContinueButtonClicked;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get(tournament.Kind.TitleId));
        sheet.About.Marlo("sad", 170);
        RankingHeads.AddPoints(sheet.About, tournament.Badge, LevelPoints.Instance.Earned(tournament));
        sheet.Choices.Text(Texts.Get("txtTournamentRescue"), mostHeight: 160);

        var stored = tournament.Kind.Stored.ShowRescue;
        var row = sheet.Choices.Room(70);
        UiImage tick = null!;
        var box = new GatedButton(row, "icons/tick-box", new(64), () =>
        {
            stored.Value = !stored.Value;
            tick.IsOn = stored.Value;
        }).Place(At.Left, 70);
        tick = new UiImage(box.Face, "ui/check") { Size = new(52), IsOn = stored.Value };
        new Label(row, Texts.Get("txtTournamentRescueOff"), Ink.Plain, new(380, 70)) { Align = At.Left }
            .Place(At.Right, -196);
        sheet.Choices.Main("txtPlayOn", () =>
        {
            _isContinueButtonClicked = true;
            Close();
        });
    }

    protected override void OnOpening() => InputController.DisableInputForDelay(1);

    protected internal override void FollowUp()
    {
        if (_isContinueButtonClicked)
            LevelFlow.Running?.OpenRescueScreen();
        else
            LevelFlow.Running?.GiveUp();
    }
}
