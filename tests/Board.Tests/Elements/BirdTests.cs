using Marrowbloom.Board.Elements.Birds;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class BirdTests
{
    [Theory]
    [InlineData("", new[] { 1, 1, 1, 1 }, 3)]
    [InlineData("double", new[] { 2, 2, 2, 2 }, 4)]
    public void One_group_breaks_one_pane_of_single_glass_and_a_layer_of_every_double_one(
        string words, int[] before, int layers)
    {
        var level = TestLevel.Draw($"legend P bird {words}\n\n1111\noPPo\noPPo");
        var bird = (Bird)level.Cell(1, 1).Cover!;
        Assert.Equal(before, bird.Cells.Select(bird.Glass));

        level.Clear((0, 0), (0, 1), (0, 2), (0, 3), (1, 0), (2, 0), (1, 3), (2, 3));

        Assert.Equal(layers, bird.Cells.Sum(bird.Glass));
    }

    [Theory]
    [InlineData("double", false)]
    [InlineData("double filled", true)]
    public void A_cell_without_its_double_glass_is_filled_if_the_level_says_so_and_still_ends_a_line(
        string words, bool isFilled)
    {
        var level = TestLevel.Draw($"legend P bird {words}\n\n11oo\noPPo\noPPo");
        var bird = (Bird)level.Cell(1, 1).Cover!;

        for (var i = 0; i < 3; i++)
            level.Strike(PanelPower.HorizontalRocket, 2, 0);

        Assert.Equal([2, 2, 0, 2], bird.Cells.Select(bird.Glass));
        Assert.Equal(isFilled, level.Cell(2, 1).Piece is not null);

        // else the hammer would be spent on nothing
        level.Level.PanelPowers.Lent = PanelPower.Hammer;
        level.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        Assert.Equal(isFilled, level.Level.PanelPowers.CanStrike(level.Cell(2, 1)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_line_that_begins_on_a_bird_ends_there(bool isByTool)
    {
        var level = TestLevel.Draw("legend P bird\n\nooc\nooo\nHBP\nooo");

        if (isByTool)
            level.Strike(PanelPower.VerticalRocket, 2, 2);
        else
            level.Tap(2, 1); // three rows and three columns

        Assert.False(level.Cell(0, 2).IsOpen);
    }

    [Fact]
    public void A_bomb_spares_the_corner_between_two_cells_with_glass()
    {
        var level = TestLevel.Draw("legend P bird, Q bird\n\njPj\nQBo\nooo");

        level.Tap(1, 1);

        Assert.Equal((1, 0), (level.Cell(0, 0).Jelly, level.Cell(0, 2).Jelly));
        Assert.DoesNotContain(level.Level.Grid.UsableCells, cell => cell.Piece is null);
    }

    [Theory]
    [InlineData("90 red")]
    [InlineData("90 red, 90 blue, 90 green, 90 yellow, birds")]
    public void The_cells_of_a_bird_that_has_no_goal_to_fly_to_fill_in_the_same_move(string goals)
    {
        var level = TestLevel.Draw($"goals {goals}\nlegend P bird\n\n11oo\noPPo\noPPo");

        for (var pane = 0; pane < 4; pane++)
            level.Strike(PanelPower.Hammer, 1, 1);

        Assert.Empty(level.Level.Elements.All);
        Assert.DoesNotContain(level.Level.Grid.UsableCells, cell => cell.Piece is null);
    }

    [Fact]
    public void Glass_at_a_wire_that_was_just_hit_stays_whole()
    {
        var level = TestLevel.Draw("legend P bird double\n\n11o\no|Po");
        var bird = (Bird)level.Cell(1, 1).Cover!;

        level.Strike(PanelPower.Hammer, 1, 1);
        Assert.Equal(2, bird.Glass(bird.Cell));
        level.Strike(PanelPower.Hammer, 1, 1);
        level.Strike(PanelPower.Hammer, 1, 1);
        Assert.True(bird.IsGone);
    }

    [Fact]
    public void A_line_that_ends_at_a_bird_still_hits_the_wire_behind_it()
    {
        var level = TestLevel.Draw("legend P bird double\n\n11oo\nHP|jo");
        var wire = level.Cell(1, 1).Wire(Direction.Right)!;
        var before = wire.HitsLeft;
        level.Tap(1, 0);
        Assert.Equal((before - 1, 1), (wire.HitsLeft, level.Cell(1, 2).Jelly));
    }
}
