using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.Tests;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Levels;

/// <summary>What a level leaves in the player's profile.</summary>
public sealed class LevelRecordTests
{
    private readonly GameHost _host = new();

    public LevelRecordTests() => Managers.Make(_host);

    [Fact]
    public void A_win_is_kept_opens_the_next_level_and_only_gets_better()
    {
        Play("11\n23", moves: 2, score: 30, taps: 1);
        var record = UserProfile.GetLevelData(1)!;
        var first = record.LevelScore;
        Assert.Equal((1, 1), (record.LevelStar, record.RemainingMoves));
        Assert.True(first >= 2030);
        Assert.NotNull(UserProfile.GetLevelData(2));

        Play("11\n23", moves: 1, score: 30, taps: 1);
        Assert.Equal(
            (first, 1), (UserProfile.GetLevelData(1)!.LevelScore, UserProfile.GetLevelData(1)!.RemainingMoves));
    }

    [Fact]
    public void Each_loss_notes_once_what_was_left()
    {
        Play("11\n23", moves: 1, score: 1000000, taps: 1, orders: 5);
        Play("11\n23", moves: 2, score: 1000000, taps: 0, orders: 5);
        Assert.Equal("EM_3;EM_5", UserProfile.GetLevelData(1)!.RemainingObjectives);
        Assert.Null(UserProfile.GetLevelData(2));
    }

    [Fact]
    public void A_loss_against_a_boss_notes_his_health_in_place_of_all_counts()
    {
        const string boss = "goals boss, 9 blue\nset boss2HealthCount 20\nset BossAttackInterval 3";
        Play(LevelSketch.Read($"moves 1\n{boss}\n\n11\n23"), taps: 1);
        Assert.Equal("EM_20", UserProfile.GetLevelData(1)!.RemainingObjectives);
    }

    private void Play(string board, int moves, int score, int taps, int orders = 0)
    {
        var goals = new LevelGoals { Score = score, Orders = orders > 0 ? [new(0, orders)] : [] };
        Play(TestLevel.Document(board, goals: goals, moves: moves), taps);
    }

    private void Play(LevelDocument document, int taps)
    {
        var level = new GameObject(_host.Root).Add(new GamePlay(document, seed: 1) { Profile = new LevelRecord(1) });
        level.SetGamePlay();
        Assert.True(_host.RunUntil(() => level.Input.IsOpen));
        if (taps > 0)
        {
            level.Input.Tap(new(0, 0));
            Assert.True(_host.RunUntil(() => level.Outcome is not null));
        }

        level.Object.Destroy();
    }
}
