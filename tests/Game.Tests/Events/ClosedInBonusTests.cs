using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.Trophies;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Tests.Levels;
using Marrowbloom.Game.Tests.Profile;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tests.Tournaments;
using Marrowbloom.Game.Tournaments.Slot;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Events;

/// <summary>Who closes the game while the end bonus runs keeps the win and all that it gives, once.</summary>
public sealed class ClosedInBonusTests
{
    [Theory]
    [InlineData(5, 25, true)]
    [InlineData(5, 25, false)]
    [InlineData(10, 50, false)]
    public void The_last_level_of_a_tournament_pays_its_chest(int levels, int coins, bool isKilled)
    {
        using var game = Tournament(levels, out var kind);
        for (var level = 1; level < levels; level++)
            Win(game, kind);
        var before = UserProfile.CoinBalance;
        game.WinUpToBonus(kind.ScreenName("Boost"));
        Close(game, isKilled);
        Assert.Equal((before + coins, false, true),
            (UserProfile.CoinBalance, EventGame.Tournament.IsOpen, EventGame.Tournament.RepeatTime.IsRunning));
        game.Kill();
        Assert.Equal(before + coins, UserProfile.CoinBalance);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(10)]
    public void A_level_of_a_tournament_stays_won(int levels)
    {
        using var game = Tournament(levels, out var kind);
        Win(game, kind);
        game.WinUpToBonus(kind.ScreenName("Boost"));
        game.Kill();
        Assert.Equal(LifeController.MaxLivesCount, LifeController.Instance.LivesCount);
        game.OpenMap();
        game.Run(3);
        TournamentManager.Instance.StartTournamentLevels();
        Assert.Equal(3, TournamentManager.CurrentLevelProgress);
    }

    /// <summary>Between any two writes of the winning step, the win is there with all that it gives or not at all.</summary>
    [Fact]
    public void A_kill_between_two_writes_splits_no_win()
    {
        var seen = new HashSet<bool>();
        for (var changes = 0; ; changes++)
        {
            using var game = new EventGame(EventGame.TrophyBegins);
            game.OpenMap();
            game.Answer("TrophyTournament", "OK");
            game.Choose();
            Cuts? cuts = null;
            game.WinUpToBonus(meanwhile: () =>
            {
                game.Device.Faults.Rule = _ => Fault.Fail; // the cloud would bring the next level back
                cuts = new Cuts(game.Host, changes);
            });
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
        using var game = new EventGame(EventGame.TrophyBegins);
        game.OpenMap();
        game.Answer("TrophyTournament", "OK");
        LifeController.Instance.ReduceLife(2);
        game.Choose();
        game.Win();
        game.Await("LevelComplete");
        Assert.Equal(3, LifeController.Instance.LivesCount);
        Assert.True(game.Host.Says("+1"));
    }

    /// <summary>The third star comes in the bonus: closed before it, the other two and the moves left count.</summary>
    [Theory]
    [InlineData(RankingGame.StarsBegin, true, 12)]
    [InlineData(RankingGame.StarsBegin, false, 17)]
    [InlineData(RankingGame.BlastsBegin, true, 3)]
    [InlineData(RankingGame.BlastsBegin, false, 3)]
    public void A_first_win_has_its_points_in_the_rankings(string day, bool isClosed, int points)
    {
        using var game = new RankingGame(day, prepare: device => new OwnLevels(Path.Combine(device.Folder, "levels"))
            .Draw("Level-40", "moves 8\ngoals 2 blue\nstars 10 20 5000\n\n1111\n1111\n1111\n2323"));
        game.WinUpToBonus();
        game.Run(isClosed ? 0.1 : 30);
        _ = new Cuts(game.Host, changesBefore: 0);
        game.Restart();
        Assert.Equal(points, SlotTournaments.Both.Single(one => one.IsRunning).Score);
    }

    private static void Close(EventGame game, bool isKilled)
    {
        if (isKilled)
        {
            game.Kill();
            return;
        }

        game.Host.Quit();
        game.Device.Start().Settle();
    }

    private static EventGame Tournament(int levels, out TournamentKind kind)
    {
        var game = new EventGame(levels == 5 ? EventGame.FiveBegin : EventGame.TenBegin);
        kind = levels == 5 ? TournamentKind.Five : TournamentKind.Ten;
        game.OpenMap();
        game.Answer(kind.ScreenName("Start"), "Play");
        return game;
    }

    private static void Win(EventGame game, TournamentKind kind)
    {
        game.Win(kind.ScreenName("Boost"));
        if (kind == TournamentKind.Ten)
            game.Answer("LevelTournament_10_LevelComplete", "Next");
    }
}
