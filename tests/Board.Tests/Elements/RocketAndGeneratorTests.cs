using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.Elements.RocketBoxes;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class RocketAndGeneratorTests
{
    [Fact]
    public void A_rocket_box_fires_at_an_element_and_a_power_before_plain_pieces()
    {
        var level = TestLevel.Draw("legend K rocket-box\n\n11ooo.c.B\nKoooo....");

        Assert.Equal(500, level.Clear((0, 0), (0, 1)));
        Assert.Equal(500, level.Clear((0, 0), (0, 1)));
        Assert.Equal(500 + 500 + 1000, level.Clear((0, 0), (0, 1)));
        Assert.Empty(level.Level.Elements.All);
    }

    [Fact]
    public void A_single_target_gets_one_rocket_which_takes_the_jelly_and_spares_the_ingredient()
    {
        var level = TestLevel.Draw("moves 9\ngoals 1 jelly, 9 red\nlegend K rocket-box, I ingredient + jelly\n\nKI");
        var box = level.Level.Elements.Of<RocketBox>()[0];

        level.Level.Crew<RocketBoxCrew>().Load(box);
        level.Level.Run(level.Level.Flow.Settle());
        level.Host.RunUntil(() => box.IsGone);
        Assert.Equal(1, level.Level.Throws.InAir);

        Assert.True(level.Host.RunUntil(() => level.Left("jelly") == 0));
        Assert.IsType<Ingredient>(level.Cell(0, 1).Element);
    }

    [Fact]
    public void A_box_that_a_rocket_opens_fires_in_the_next_pass()
    {
        var level = TestLevel.Draw("legend K rocket-box\n\n11o..BK\nKoo....");
        for (var hit = 0; hit < 2; hit++)
        {
            level.Strike(PanelPower.Hammer, 0, 6);
            level.Strike(PanelPower.Hammer, 1, 0);
        }

        level.Strike(PanelPower.Hammer, 1, 0);

        Assert.Empty(level.Level.Elements.All);
    }

    [Fact]
    public void A_colour_rocket_paints_the_plain_pieces_before_it_and_begins_anew()
    {
        var level = TestLevel.Draw("legend K colour-rocket red 2 right, D bomb\n\n11oooo\noKoDoo");
        var bomb = level.Cell(1, 3).Piece!;
        bomb.Colour = PieceColour.Green;

        Assert.Equal(250, level.Clear((0, 0), (0, 1)));
        Assert.Equal(250 + 1000, level.Clear((0, 0), (0, 1)));

        Assert.Equal([0, 0, 1, 0, 1, 1], Enumerable.Range(0, 6).Select(column =>
            level.Cell(1, column).Piece is { IsPlain: true, Colour: PieceColour.Red } ? 1 : 0));
        Assert.Equal((PieceColour.Green, 2), (bomb.Colour, level.Cell(1, 1).Element!.Number));
    }

    [Fact]
    public void The_points_of_a_colour_rocket_win_the_last_move()
    {
        var level = TestLevel.Draw("moves 1\ngoals 1200 points\nlegend K colour-rocket red 0 9\n\nooo\nK11");

        level.Clear((1, 1), (1, 2));

        Assert.Equal(LevelOutcome.Won, level.Level.Outcome);
        Assert.Equal(PieceColour.Red, level.Cell(0, 0).Piece!.Colour);
    }

    [Fact]
    public void A_generator_pours_for_a_group_and_not_for_a_bomb()
    {
        // what falls in is red, so that the pour finds only the others
        var level = TestLevel.Draw("colours red\nlegend G generator red 3\n\noo.oooo\nGB.oooo");
        int Red() => level.Level.Grid.PlainCells.Count(cell => cell.Column > 2 && cell.Piece!.Colour == PieceColour.Red);

        level.Clear((0, 0), (0, 1));
        Assert.Equal(3, Red());

        level.Tap(1, 1);
        Assert.Equal(3, Red());
    }
}
