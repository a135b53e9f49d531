namespace Marrowbloom.Board.Tests.Elements;

public sealed class MineTests
{
    [Fact]
    public void The_fifth_hit_sets_off_the_whole_chain_and_wins_with_the_last_move()
    {
        var level = TestLevel.Draw("moves 5\ngoals mines\nlegend M mine\n\n1oooooo\n1oMM|MMo\nooooooo");
        for (var hit = 0; hit < 4; hit++)
            Assert.Equal(100, level.Clear((1, 1), (1, 0)));
        Assert.Equal(800, level.Clear((1, 1), (1, 0)));
        Assert.Equal(LevelOutcome.Won, level.Level.Outcome);
    }

    [Fact]
    public void A_mine_holds_its_column_and_its_burst_is_a_direct_hit()
    {
        var level = TestLevel.Draw("legend M mine, T tin red\n\nooo11\noMToo\noo.oo");
        level.Clear((2, 1), (2, 0));
        Assert.Null(level.Cell(2, 1).Piece);
        for (var hit = 0; hit < 3; hit++)
            Assert.Equal(150, level.Strike(PanelPower.Hammer, 1, 1));
        Assert.Equal(200 + 750, level.Strike(PanelPower.Hammer, 1, 1));
        Assert.NotNull(level.Cell(2, 1).Piece);
    }
}
