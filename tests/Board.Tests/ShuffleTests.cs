using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Tests;

/// <summary>A board without a move gets one, or the level is lost.</summary>
public sealed class ShuffleTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_board_without_a_move_is_dealt_anew_with_at_least_one_pair(bool wires)
    {
        // every second border carries a wire that lasts
        var borders = from row in Enumerable.Range(0, 4)
                      from column in Enumerable.Range(0, 3)
                      where wires && (row + column) % 2 == 0
                      select new LevelWire(new(row, column), new(row, column + 1), false, 1);
        for (ulong seed = 0; seed < 1000; seed++)
        {
            var view = new SeenNews();
            var level = TestLevel.Open(
                "1234\n3412\n1234\n3x12", "1234\n3412\n1234\n3412", seed: seed, view: view,
                change: document => document with { Wires = [.. borders] });
            Assert.Null(level.Level.Outcome);
            Assert.True(level.Level.Groups.HasMove());
            Assert.Equal(15, view.Moved);
            Assert.Equal(
                [4, 4, 4, 4],
                level.Level.Grid.Cells.GroupBy(cell => cell.Piece!.Colour).OrderBy(group => group.Key).Select(
                    group => group.Count()));
        }
    }

    [Theory]
    [InlineData("123\n456")]
    [InlineData("1.1\n.1.")]
    public void A_board_that_can_have_no_move_is_lost(string board) =>
        Assert.Equal(LevelOutcome.NoMatch, TestLevel.Open(board).Level.Outcome);

    [Theory]
    [InlineData("11", 0, LevelOutcome.OutOfMoves)]
    [InlineData("##\n11", 1, LevelOutcome.NoMatch)]
    public void More_moves_are_offered_only_where_a_shuffle_could_bring_one(
        string board, int row, LevelOutcome outcome)
    {
        var level = TestLevel.Open(board, moves: 1, change: document => document with { Colours = new(1, [], []) });
        Assert.True(level.Tap(row, 0));

        Assert.Equal(outcome, level.Level.Outcome);
    }
}
