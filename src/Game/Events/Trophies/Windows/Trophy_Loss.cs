using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Trophies.Windows;

/// <summary>Tells a player who has reached gold, once ever, how it is lost.</summary>
public sealed class Trophy_Loss : Window, INamedWindow
{
    public static string ScreenName => "Trophy_Loss";

    protected override void Build(UiRect root)
    {
        var sheet = EventSheet.WithBadge(root, "txtTrophyTitle", Trophy.Gold.Cup(), out _);
        sheet.About.Text(Texts.Get("txtTrophyLoss"), mostHeight: 190);
        _ = new TimePlate(sheet.About, TrophyTournamentManager.Instance.Time);
        sheet.Choices.Rewards(TrophyTournamentManager.PowersOf(Trophy.Gold));
        sheet.Choices.Main("ok", Close);
    }

    protected override void OnOpening() => TrophyPreferences.LossPopup.Value = true;
}
