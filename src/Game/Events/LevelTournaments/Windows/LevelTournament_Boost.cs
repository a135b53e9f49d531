using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>
/// The booster screen of a tournament's level. It has no stars; of the five, their row stands there.
/// </summary>
public sealed class LevelTournament_Boost(TournamentKind kind) : BoostScreen
{
    public const string Suffix = "Boost";

    /// <summary>A rainbow, twice as often as a rocket.</summary>
    public override IReadOnlyList<int> VideoPrizes => [7, 7, 11];

    protected override string Title => kind != TournamentKind.Five ? base.Title
        : Texts.Get(LevelsLeft > 1 ? "txtEvent_LevelLeft_2" : "txtEvent_LevelLeft", LevelsLeft);

    private int LevelsLeft => kind.TotalLevels - TournamentManager.CurrentLevelProgress + 1;

    protected override void AddProgress(SheetColumn about)
    {
        if (kind != TournamentKind.Five)
            return;
        var reached = TournamentManager.CurrentLevelProgress;
        var strip = new LevelStrip(about, reached);
        foreach (var mark in TournamentManager.Instance.StepMarks)
        {
            for (var level = 1; level < reached; level++)
                mark(strip.CellOf(level), level);
        }
    }

    /// <summary>Once the time is up no level begins, and no life is taken.</summary>
    protected override void OnPlayButtonPressed()
    {
        if (LevelTournamentManager.Instance.Time.Left <= TimeSpan.Zero)
        {
            Close();
            return;
        }

        UserProfile.SetStoryBoardPrefs();
        base.OnPlayButtonPressed();
    }
}
