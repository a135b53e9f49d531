using Marrowbloom.Board.Model;
using Marrowbloom.Board.Spare;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Tests;

public sealed class SurroundingsTests
{
    private readonly TestLevel _level = TestLevel.Draw("o.o.\noooo\noooo");

    [Fact]
    public void A_spike_crosses_gaps_and_ends_on_the_last_playable_cell() => Assert.Equal(
        [0, 1, 2], _level.Cell(0, 0).GetEntireLineBlockBySpike(Direction.Right).Select(cell => cell.Column));

    [Fact]
    public void Rows_of_gaps_are_no_part_of_the_board() =>
        Assert.Equal(1, TestLevel.Draw("...\n.oo\nooo").Level.Grid.GetFirstRowID());

    [Fact]
    public void Corners_join_once_and_only_from_the_grid() => Assert.Equal(
        [_level.Cell(1, 0), _level.Cell(1, 2)],
        _level.Level.Grid.AddCrossAdjacentBlocks(_level.Cell(2, 1), [_level.Cell(1, 0)]));

    [Fact]
    public void A_match_follows_each_branch_to_its_end_through_powers_and_never_across_a_wire()
    {
        var level = TestLevel.Draw("legend R rainbow blue\n\n1R11|1\n22122");
        List<BlockManager> matches = [level.Cell(0, 2)];
        level.Cell(0, 2).Findmatch(matches);
        Assert.Equal("(0, 2) (0, 1) (0, 0) (0, 3) (1, 2)", string.Join(' ', matches));
    }

    [Fact]
    public void Covers_and_jelly_are_more_than_plain() => Assert.Equal(
        [1, 2, 3], TestLevel.Draw("ocjJB").Level.Grid.GetOtherblockfromBoard().Select(cell => cell.Column));

    [Fact]
    public void A_cover_is_turned_by_lot_and_a_flyer_shrinks_late()
    {
        var thing = new GameObject(_level.Host.Root);
        BoardMarks.RotateWiredBlock(thing);
        Assert.InRange(thing.Turn, 1, 179);

        BoardMarks.RabbitObjectiveCompleteAnim(thing);
        _level.Host.Run(0.55);
        Assert.Equal(1, thing.Scale.X);
        _level.Host.Run(0.65);
        Assert.Equal(0.7f, thing.Scale.X);
    }

    [Fact]
    public void Every_column_gets_an_arrow_and_a_flash_goes_out()
    {
        var marks = new GameObject(_level.Host.Root, "Marks") { IsOn = false };
        BoardMarks.SetBottomBoarder(marks, _level.Level.Grid);
        Assert.Equal([-1.5f, -0.5f, 0.5f, 1.5f], marks.Children.OfType<SpriteObject>().Select(mark => mark.Position.X));

        _level.Level.Run(BoardMarks.TeleportFlash(marks));
        _level.Host.Run(1);
        Assert.True(marks.IsOn);
        _level.Host.Run(0.3);
        Assert.False(marks.IsOn);
    }
}
