using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Points;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Game.Tournaments.Slot;

namespace Marrowbloom.Game.Tournaments;

/// <summary>
/// What the three tournaments have in common: the points that levels earn, and where those are shown.
/// </summary>
internal sealed class TournamentsArea : Area
{
    public override IEnumerable<WindowSample> Samples => RankingSamples.OnOtherScreens;

    public override void AddManagers(GameObject managers) => managers.Add<LevelPoints>();

    public override void TakePlaces(GameObject managers)
    {
        LevelPlaces.Instance.Created.Connect(managers, LevelPoints.Instance.Begin);
        ShowPoints(() => LevelPoints.StarContest);
        // the two that count blasts have boards of their own, so that the one takes over when the other ends
        ShowPoints(() => LevelPoints.BlastContest as GameOnController);
        ShowPoints(() => LevelPoints.BlastContest as TournamentController);
        Array.ForEach(LevelPoints.Contests, ShowTotal);

        UserProfile.OnTournamentEnding.Connect(managers, LevelPoints.UpdateBlastAndStarEventScoreofLevelFiveEvent);
        LevelTournamentManager.Instance.Time.Ended.Connect(
            managers, LevelPoints.UpdateBlastAndStarEventScoreofLevelFiveEvent);
        MapPlaces.Instance.BeforeTravel.Add(LevelPoints.HandOverAtChest);
        TournamentManager.Instance.StepMarks.Add(AddStepMark);

        var running = InAppDataManager.Instance.RunningEvents;
        running.Add(EventKind.Blast, () => SlotTournaments.Blast.IsRunning);
        running.Add(EventKind.Star, () => SlotTournaments.Star.IsRunning);
    }

    private static void ShowPoints(Func<IContest?> contest)
    {
        LevelPlaces.Instance.Boards.Add(new(
            () => contest() is not null,
            cell => _ = new TournamentBoard(cell, contest()!, ((GamePlayUI)Window.Of(cell)!).Level!)));
        EventStakes.Instance.Add(_ => LevelPoints.Instance.StakeIn(contest()));
    }

    private static void ShowTotal(IContest contest)
    {
        var total = new Addition(() => contest == LevelPoints.ContestOfResult, column => AddTotal(column, contest));
        WindowPlaces.Instance.Won.Rows.Add(total);
        TournamentManager.Instance.Won.Rows.Add(total);
    }

    /// <summary>What the level has brought stands beside the player's total, and is seen to fly into it.</summary>
    private static void AddTotal(UiRect column, IContest contest)
    {
        const double LeavesAfter = 1.6;
        var (total, gain) = (contest.Score, LevelPoints.Instance.GainIn(contest));
        var pill = RankingHeads.AddPoints(column, contest.Badge, total - gain);
        if (gain == 0)
            return;
        var number = pill.Children.OfType<UiText>().Single();
        AddGain();
        pill.After(LeavesAfter, () =>
        {
            var flier = AddGain();
            flier.FlyTo(number.WorldPosition, 0.5, bow: 0.4f).SetEase(Ease.InSine).OnEnd(() =>
            {
                flier.Destroy();
                number.Text = Numbers.Narrow(total);
                pill.Punch(new(0.14f), 0.35, swings: 1);
                Petals.SparkAt(pill, number.WorldPosition, scale: 0.8f);
            });
        });

        UiText AddGain() => new UiText(pill, $"+{Numbers.Narrow(gain)}", Ink.Rimmed(50, 5, Ink.Green)) { Hugs = true }
            .From(At.Left).Place(At.Right, 14, 4);
    }

    /// <summary>What the level has earned in the star tournament, and below it in the one that counts blasts.</summary>
    private static void AddStepMark(UiRect cell, int level)
    {
        var (place, y) = (At.Top, 16);
        foreach (var contest in new[] { LevelPoints.StarContest, LevelPoints.BlastContest }.OfType<IContest>())
        {
            var plate = new UiImage(cell, "ui/progress-frame") { Size = new(80, 34) }.Place(place, 4, y);
            new UiImage(plate, SmallPicture.Of(contest.Badge)) { Size = new(40) }.Place(At.Left, 10, 1);
            var points = Numbers.Narrow(LevelPoints.Kept(contest)[level - 1]);
            new UiText(plate, points, Ink.Plain with { Size = 30, Colour = Ink.Cream })
            { Size = new(44, 30), LeastSize = 14 }.Place(At.Right, -28, 1);
            (place, y) = (At.Bottom, -16);
        }
    }
}
