using Marrowbloom.Board;
using Marrowbloom.Board.Players;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Game.Tournaments.Slot;

namespace Marrowbloom.Game.Tests.Tournaments;

public sealed class EarningTests
{
    /// <summary>The rivals' scores are set by what real levels bring: this notices when the two drift apart.</summary>
    [Theory]
    [InlineData(RankingGame.StarsBegin)]
    [InlineData(RankingGame.BlastsBegin)]
    [InlineData(RankingGame.PrizesBegin)]
    public void Five_new_levels_a_day_earn_a_prize(string day)
    {
        using var game = new RankingGame(day, reached: 35);
        GameOnController.Instance.EnterInTournament();
        game.Run(1);
        for (var level = 36; level <= 50; level++)
        {
            for (var tries = 0; !Play(game, level); tries++)
                Assert.True(tries < 30, $"level {level} is not won");
            GameOnController.Instance.EnterMatchAndSubmitScore();
            game.Run(1);
            if (level % 5 == 0)
                game.Restart(RankingGame.Day);
        }

        var (prizes, slots) = (GameOnController.Instance, SlotTournaments.Both);
        Assert.True(
            slots.Any(one => one.DoShowRewardScreen) || prizes.Phase == GameOnPhase.Won,
            $"{slots.Sum(one => one.Score) + prizes.Score} points win nothing");
    }

    private static bool Play(RankingGame game, int number)
    {
        UserProfile.CurrentLevel = number;
        var screen = StackManager.Instance.SpawnUIScreen<GamePlayUI>()!;
        var (level, player) = (screen.Level!, new CarefulPlayer());
        while (game.Host.RunUntil(() => level.Input.IsOpen || level.Outcome is not null, 60, 0.05)
            && level.Outcome is null)
        {
            if (player.Choose(level) is { } cell)
                level.Input.Tap(cell);
            game.Run(0.05);
        }

        while (StackManager.Instance.PeekScreen() is { } top && top != screen)
            StackManager.Instance.Take(top);
        StackManager.Instance.Take(screen);
        game.Run(1);
        return level.Outcome == LevelOutcome.Won;
    }
}
