using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.Special;
using Marrowbloom.Game.Events.Trophies;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tests.Levels;
using Marrowbloom.Game.Tests.Profile;
using Marrowbloom.Game.Tests.Tournaments;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Game.Tournaments.Slot;

namespace Marrowbloom.Game.Tests.Events;

/// <summary>Who closes the game while the end bonus runs keeps the win and all that it gives, once.</summary>
public sealed class ClosedInBonusTests
{
    private static readonly VerificationDetails[] Alone = [new("Services", "none")];

    // each kind of level: the way to the winning move, and what a game that starts after it must know
    private static readonly Dictionary<string, (Func<IDisposable> Win, Func<object> Left)> Kinds = new()
    {
        ["main map"] = (
            () => OnMainMap(EventGame.GiftsBegin, 12, Alone),
            () => (UserProfile.LastUnlokedLevel, LevelPreferences.UserBehaviourPer.Value.Split('_').Length)),
        ["brings gifts"] = (
            () => OnMainMap(EventGame.GiftsBegin, 10, Alone),
            () => (UserProfile.LastUnlokedLevel, LevelGiftEventController.Instance.Gifts.Count)),
        ["with a gift"] = (
            OnGift, () => (UserProfile.LastUnlokedLevel, LevelGiftEventController.Instance.WonGift?.Level)),
        ["trophies"] = (
            () => OnTrophies(), () => (UserProfile.LastUnlokedLevel, TrophyTournamentManager.GetTrophyStatus())),
        ["special event"] = (InSpecialEvent, () => UserProfile.SpecialEvent_LastUnlokedLevel),
        ["five in a row"] = (() => InTournament(TournamentKind.Five), ProgressInTournament),
        ["ten levels"] = (() => InTournament(TournamentKind.Ten), ProgressInTournament),
        ["star tournament"] = (() => InRanking(RankingGame.StarsBegin), () => SlotTournaments.Star.Score),
        ["blast tournament"] = (() => InRanking(RankingGame.BlastsBegin), () => SlotTournaments.Blast.Score),
        ["prize tournament"] = (() => InRanking(RankingGame.PrizesBegin), () => GameOnController.Instance.Score),
    };

    [Theory]
    [InlineData("main map", "(13, 1)")]
    [InlineData("brings gifts", "(11, 3)")]
    [InlineData("with a gift", "(12, 11)")]
    [InlineData("trophies", "(41, 1)")]
    [InlineData("special event", "2")]
    [InlineData("five in a row", "3")]
    [InlineData("ten levels", "3")]
    [InlineData("star tournament", "17")]
    [InlineData("blast tournament", "3")]
    [InlineData("prize tournament", "3")]
    public void The_window_may_close_at_any_second(string kind, string left)
    {
        using var game = Kinds[kind].Win();
        var (host, level) = (GameHost.Current, LevelFlow.Running!.Level);
        var device = (game as EventGame)?.Device ?? ((RankingGame)game).Device;
        for (var second = 0; level.Outcome is null; second++)
        {
            using (device.StartCopy())
            {
                Assert.Equal((second, left, LifeController.MaxLivesCount),
                    (second, $"{Kinds[kind].Left()}", LifeController.Instance.LivesCount));
            }

            host.Run(1, 0.05);
        }
    }

    /// <summary>Between any two writes of the winning step the win is there with all that it gives, or not at all.</summary>
    [Fact]
    public void A_kill_between_two_writes_splits_no_win()
    {
        var seen = new HashSet<bool>();
        for (var changes = 0; ; changes++)
        {
            Cuts? cuts = null;
            using var game = OnTrophies(host => cuts = new Cuts(host, changes));
            game.Host.Files.Flush();
            var hasCut = cuts!.HasCut;
            cuts.Now();
            game.Device.Start().Settle();
            var isWon = UserProfile.GetLevelData(40)!.LevelScore > 0;
            seen.Add(isWon);
            Assert.Equal(
                isWon ? (41, 1, 5) : (40, 0, 4),
                (UserProfile.LastUnlokedLevel, TrophyTournamentManager.GetTrophyStatus(),
                    LifeController.Instance.LivesCount));
            if (!hasCut)
                break;
        }

        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void The_life_comes_back_once()
    {
        using var game = OnTrophies(_ => LifeController.Instance.ReduceLife(2));
        game.Await("LevelComplete");
        Assert.Equal(3, LifeController.Instance.LivesCount);
    }

    /// <summary>The third star comes in the bonus: closed before it, the other two and the moves left count.</summary>
    [Theory]
    [InlineData(0.1, 12)]
    [InlineData(30, 17)]
    public void Points_of_a_win_are_sent_once(double seconds, int points)
    {
        using var game = new RankingGame(RankingGame.StarsBegin, prepare: device =>
            new OwnLevels(Path.Combine(device.Folder, "levels"))
                .Draw("Level-40", "moves 8\ngoals 2 blue\nstars 10 20 5000\n\n1111\n1111\n1111\n2323"));
        game.Device.Faults.Calls.Clear();
        game.WinUpToBonus();
        game.Run(seconds);
        _ = new Cuts(game.Host, changesBefore: 0);
        if (seconds < 1)
            game.Restart();
        Assert.Equal(points, SlotTournaments.Star.Score);
        Assert.Single(game.Device.Faults.Calls, call => call.IsWrite && call.Target == SlotKind.Star.Entries.Name);
    }

    private static EventGame OnMainMap(string day, int reached, params VerificationDetails[] settings)
    {
        var game = new EventGame(day, reached, settings);
        game.OpenMap();
        game.Choose();
        game.WinUpToBonus();
        return game;
    }

    private static EventGame OnGift()
    {
        var game = OnMainMap(EventGame.GiftsBegin, 10, Alone);
        game.Answer("LevelComplete", "Next");
        game.Answer("LevelGiftEventStart", "Great");
        game.WinUpToBonus();
        return game;
    }

    private static EventGame OnTrophies(Action<GameHost>? meanwhile = null)
    {
        var game = new EventGame(EventGame.TrophyBegins);
        game.OpenMap();
        game.Answer("TrophyTournament", "OK");
        game.Choose();
        game.WinUpToBonus(meanwhile: () => meanwhile?.Invoke(game.Host));
        return game;
    }

    private static EventGame InSpecialEvent()
    {
        var game = new EventGame(EventGame.FiveBegin, 12, new VerificationDetails("CurrentSpecialEvent", "Easter2019"));
        game.OpenMap();
        game.Run(4);
        SpecialEvent.Instance.Enter();
        game.Choose();
        game.WinUpToBonus();
        return game;
    }

    private static EventGame InTournament(TournamentKind kind)
    {
        var game = new EventGame(kind == TournamentKind.Five ? EventGame.FiveBegin : EventGame.TenBegin);
        game.OpenMap();
        game.Answer(kind.ScreenName("Start"), "Play");
        game.Choose();
        game.Win(kind.ScreenName("Boost"));
        if (kind == TournamentKind.Ten)
            game.Answer("LevelTournament_10_LevelComplete", "Next");
        game.WinUpToBonus(kind.ScreenName("Boost"));
        return game;
    }

    private static object ProgressInTournament()
    {
        StackManager.Instance.SpawnUIScreen<EpisodeScreen>();
        TournamentManager.Instance.StartTournamentLevels();
        return TournamentManager.CurrentLevelProgress;
    }

    private static RankingGame InRanking(string day)
    {
        var game = new RankingGame(day);
        GameOnController.Instance.EnterInTournament();
        game.Run(1);
        game.WinUpToBonus();
        return game;
    }
}
