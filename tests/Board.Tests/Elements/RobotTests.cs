using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Robots;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class RobotTests
{
    [Theory]
    [InlineData("robot red", "Tooo\noooo", 1)]
    [InlineData("robot red up", "oooo\nTooo", 0)]
    public void One_that_still_stands_on_its_saucer_after_a_move_loses_the_level_and_comes_back(
        string robot, string board, int end)
    {
        var level = TestLevel.Draw($"moves 9\ngoals robots\nlegend T {robot}\n\n{board}");
        level.Clear((0, 2), (0, 3));
        Assert.True(level.Cell(end, 0).Element is Robot && level.Level.Outcome is null);

        level.Clear((0, 2), (0, 3));
        Assert.Equal((LevelOutcome.OutOfMoves, 1), (level.Level.Outcome, level.Left("robots")));
        Assert.Equal(1 - end, Assert.Single(level.Level.Elements.Of<Robot>()).Cell.Row);
    }

    [Fact]
    public void Saucers_wait_at_the_foot_and_the_head_of_each_column() => Assert.Equal(
        8, TestLevel.Draw("legend T robot red\n\nTooo\noooo").Level.Elements.Of<Saucer>().Count());

    [Fact]
    public void All_board_their_saucers_together_so_that_who_goes_on_has_more_than_a_move()
    {
        var level = TestLevel.Draw("moves 9\ngoals robots\nlegend T robot red\n\nTooooT\noooooo");
        level.Clear((1, 2), (1, 3));
        level.Clear((1, 2), (1, 3));
        level.Host.Run(1);
        level.Level.Continue(5);
        level.Rest();
        level.Clear((1, 2), (1, 3));
        Assert.Equal((null, 6 + 5), (level.Level.Outcome, level.Level.MoveCount));
    }

    [Fact]
    public void A_win_in_the_same_move_comes_first()
    {
        var level = TestLevel.Draw("moves 9\ngoals 2 blue\nlegend T robot red\n\no211\nT342");
        level.Tap(0, 2);
        Assert.Equal(LevelOutcome.Won, level.Level.Outcome);
    }

    [Theory]
    [InlineData(".\nS\no", 3)]
    [InlineData("c\no\no", 0)]
    [InlineData("-\no\no\no", 0)]
    [InlineData("PP\nPP\no", 0)]
    public void It_steps_over_gaps_and_spiders_and_stops_at_covers_wires_and_objects(string column, int row)
    {
        var rows = column.Split('\n').Select(line => line == "-" ? line : line.PadRight(4, 'o'));
        var level = TestLevel.Draw($"legend T robot red, S spider, P pizza\n\nTooo\n{string.Join('\n', rows)}");
        var robot = level.Cell(0, 0).Element!;
        level.Clear((0, 2), (0, 3));
        Assert.Equal(level.Cell(row, 0), robot.Cell);
    }

    [Theory]
    [InlineData("robot red", 1)]
    [InlineData("robot red + jelly", 0)]
    public void It_pushes_no_machine_onto_jelly(string robot, int row)
    {
        var level = TestLevel.Draw($"legend T {robot}, M tin-machine\n\nTooo\nMooo");
        level.Clear((0, 2), (0, 3));
        Assert.True(level.Cell(row, 0).Element is Robot);
    }

    [Fact]
    public void It_goes_with_a_group_but_not_with_a_blast_or_as_one_of_a_pair()
    {
        var level = TestLevel.Draw("goals 5 robots\nset movingObjBottomExitCol -1\nlegend T robot red\n\nTT1H");
        Assert.False(MatchIndicator.IsMove(level.Cell(0, 0)));
        level.Level.Changes.PutPiece(level.Cell(0, 2), PowerKind.HorizontalRocket);
        level.Tap(0, 3);
        Assert.Equal(5, level.Left("robots"));

        level.Level.Changes.PutPiece(level.Cell(0, 2), colour: PieceColour.Red);
        level.Tap(0, 0);
        Assert.Equal(3, level.Left("robots"));
    }

    [Fact]
    public void They_enter_at_their_intervals_until_their_count_is_used_up()
    {
        var level = TestLevel.Draw(
            "enters 1 robot green every 1 in 3, 4 robot red every 2/3 in 4\nset movingObjBottomExitCol -1\n\n"
            + TestLevel.Plain(9, 5));
        var moves = new List<int>();
        for (var move = 1; move <= 12; move++)
        {
            var before = level.Level.Elements.Of<Robot>().Count;
            level.Clear((0, 0), (0, 1));
            moves.AddRange(Enumerable.Repeat(move, level.Level.Elements.Of<Robot>().Count - before));
        }

        Assert.Equal([1, 2, 3, 6, 9], moves);
        Assert.Contains(PieceColour.Red, level.Level.Document.Colours.Needed);
    }

    [Theory]
    [InlineData("set spiderSurprise 0,1", "spiderSurpriseProb")]
    [InlineData("set topMovingObj 1", "topMovingObjCounter")]
    [InlineData("legend K counter soon", "CounterObject")]
    [InlineData("enters 2 tin", "nothing that enters")]
    public void Broken_settings_are_refused_with_the_reason(string line, string reason) => Assert.Contains(
        reason, Assert.Throws<LevelRefusedException>(() =>
            LevelSketch.Read($"legend K counter\n{line}\n\nooK")).Message);
}
