using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>
/// A level that was seen plays again without a picture: views draw no chance from the rules and decide nothing.
/// </summary>
public sealed class ReplayTests
{
    [Theory]
    [InlineData(12)]
    [InlineData(398)]
    [InlineData(1187)]
    public void The_taps_of_a_game_that_was_seen_replay_it_unseen(int number)
    {
        var host = new GameHost();
        GameStart.Prepare(host);
        UserProfile.CurrentLevel = number;
        var document = LevelReader.Read(host.Assets.Text($"Xmls/Levels/Level-{number}")!);
        var level = StackManager.Instance.SpawnUIScreen<GamePlayUI>(window => window.Trial = document)!.Level!;

        var taps = new Queue<CellPlace>();
        var player = new CarefulPlayer();
        while (level.Outcome is null)
        {
            host.Run(0.1);
            host.Draw();
            Assert.True(taps.Count < 100, "the level goes on without end");
            if (!level.Input.IsOpen || player.Choose(level) is not { } cell)
                continue;
            taps.Enqueue(cell);
            level.Input.Tap(cell);
        }

        var (hash, moves) = (level.StateHash, taps.Count);
        var unseen = new LevelPlayer().Play(document, level.Seed, _ => taps.TryDequeue(out var tap) ? tap : null, number);
        Assert.Equal((level.Outcome, level.Score.LevelScore, hash), (unseen.Outcome, unseen.Score, unseen.StateHash));
        Assert.True(moves > 5 && taps.Count == 0);
    }
}
