using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>
/// The time has run out while the player was in the tournament. Closing it leads back to the main map.
/// </summary>
public sealed class LevelTournament_closed : Window, INamedWindow
{
    public static string ScreenName => "LevelTournament_Closed";

    public TournamentKind Kind { get; set; } = TournamentKind.Five;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get(Kind.TitleId));
        new UiImage(sheet.About.Picture(Kind.Badge + "-off", 200), "icons/event-clock") { Size = new(76) }
            .Place(At.BottomRight, -20, 36);
        sheet.About.Text(Texts.Get("txtEventOver"), mostHeight: 170);
        sheet.About.Main("ok", Close);
    }

    protected internal override void FollowUp()
    {
        if (!TournamentManager.Instance.IsTournamentLevelRunning)
            return;
        LevelTournamentManager.Instance.StopTournament();
        EpisodeScreen.LeaveEvent();
    }
}
