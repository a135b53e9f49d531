using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>
/// Tells when a completed tournament can be played again, and for what. It closes when the wait is over.
/// </summary>
public sealed class LevelTournament_Rematch(TournamentKind kind) : Window
{
    public const string Suffix = "Rematch";

    /// <summary>A shorter wait is not worth a window.</summary>
    public static readonly TimeSpan LeastWait = TimeSpan.FromSeconds(1);

    protected override void Build(UiRect root)
    {
        var lifecycle = LevelTournamentManager.Instance;
        var sheet = EventSheet.WithBadge(root, kind.TitleId, kind.Badge, out var badge);
        new UiImage(badge, "icons/event-replay") { Size = new(84) }.Place(At.TopRight, -30, -50);
        sheet.About.Text(Texts.Get("txtEventAgain"), mostHeight: 120);
        _ = new TimePlate(sheet.About.Stage(new(TimePlate.Width + 20, 64)), lifecycle.RepeatTime);
        sheet.Choices.Prizes(lifecycle.CurrentTournamentDetails?.Rewards ?? []);
        sheet.Choices.Main("ok", Close);
    }

    protected override void OnShown() => Listen(LevelTournamentManager.Instance.RepeatTime.Ended, Close);
}
