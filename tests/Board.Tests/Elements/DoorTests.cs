using Marrowbloom.Board.Elements.Doors;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class DoorTests
{
    [Fact]
    public void A_cage_stays_open_for_one_move_and_birds_freed_together_bring_more()
    {
        var level = TestLevel.Draw("legend K bird-cage\n\nooooo\nKKooo");
        var cage = (Door)level.Cell(1, 0).Element!;
        Assert.Equal((0, true), (level.Clear((0, 0), (0, 1)), cage.IsOpen));
        Assert.Equal((0, false), (level.Clear((0, 3), (0, 4)), cage.IsOpen));

        level.Clear((0, 0), (0, 1));
        Assert.Equal((2 * 250 + 150, true), (level.Clear((0, 0), (0, 1)), cage.IsGone));
    }

    [Fact]
    public void An_oven_changes_with_every_move_and_is_taken_only_while_open()
    {
        var level = TestLevel.Draw("goals 2 ovens\nlegend O oven\n\nooo\nOoo");
        Assert.Equal((0, 2), (level.Clear((0, 0), (0, 1)), level.Left("ovens")));
        Assert.Equal((200, 1), (level.Clear((0, 0), (0, 1)), level.Left("ovens")));
    }

    [Fact]
    public void Tools_open_a_shut_oven_and_the_powers_of_the_board_do_not()
    {
        var level = TestLevel.Draw("legend O oven\n\n11o\nOoH");
        var oven = (Door)level.Cell(1, 0).Element!;
        level.Tap(1, 2);
        Assert.Equal((false, true), (oven.IsGone, oven.IsOpen));

        level.Clear((0, 1), (0, 2));
        Assert.Equal((0, true), (level.Strike(PanelPower.Hammer, 1, 0), oven.IsOpen));
        Assert.Equal(300, level.Strike(PanelPower.Hammer, 1, 0));
    }
}
