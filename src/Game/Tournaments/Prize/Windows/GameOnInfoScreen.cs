using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Prize.Windows;

/// <summary>Explains the prize tournament.</summary>
public sealed class GameOnInfoScreen : Window, INamedWindow
{
    public static string ScreenName => "GameOnInfoScreen";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtPrizeTournament"));
        PrizeStage.SetTournamentRewards(sheet);
        sheet.Choices.Text(Texts.Get("txtBlastTournamentText"), Ink.Heading, mostHeight: 170);
        _ = new RewardRow(
            sheet.Choices, Panel.ContentWidth, ("icons/reward-row-rocket", "+1"), ("icons/reward-bomb", "+2"),
            ("icons/reward-rainbow", $"+{Numbers.Tenths(2.5)}"));
        sheet.Choices.Main("ok", Close);
    }
}
