using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.Sweets;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Tests.Elements;

/// <summary>Gifts, power jars and what comes out of them.</summary>
public sealed class SurpriseTests
{
    [Fact]
    public void A_gift_counts_for_its_group_but_takes_neither_the_power_nor_a_blast()
    {
        var level = TestLevel.Draw("legend G gift blue 2 bomb\n\n11ooo\nGoooo");
        var gift = level.Cell(1, 0).Element!;
        level.Clear((1, 0), (1, 1), (1, 2), (1, 3), (1, 4));
        Assert.Equal((1, true), (gift.Number, level.Cell(1, 1).HasPower));

        level.Cell(1, 1).Piece!.Power = PowerKind.Bomb;
        level.Tap(1, 1);
        level.Strike(PanelPower.HorizontalRocket, 1, 0);
        Assert.Equal(1, gift.Number);

        level.Clear((1, 1), (1, 2));
        Assert.Equal(PowerKind.Bomb, level.Cell(1, 0).Piece!.Power);
        Assert.True(level.Tap(1, 0));
        Assert.Equal(PowerKind.None, level.Cell(1, 0).Piece!.Power);
    }

    [Fact]
    public void The_wave_of_two_rainbows_hits_a_gift()
    {
        var level = TestLevel.Draw("legend G gift blue 2\n\nRRo\nooG");
        level.Tap(0, 0);

        Assert.Equal(1, level.Cell(1, 2).Element!.Number);
    }

    [Theory]
    [InlineData("9 blue", 4)]
    [InlineData("9 blue, 9 robots", 5)]
    public void A_piece_that_takes_its_cherry_into_a_power_is_lost_to_its_order_where_cherries_count(string goals, int left)
    {
        var level = TestLevel.Draw($"goals {goals}\n\n11111");
        level.Level.Changes.Put(level.Cell(0, 0), Catalogue.Forms.Single(form => form.Word == "topping"));
        level.Tap(0, 0);

        Assert.Equal(left, level.Left("blue"));
    }

    [Fact]
    public void The_last_gift_wins_with_the_last_move()
    {
        var level = TestLevel.Draw("moves 1\ngoals 1 gifts\nlegend G gift blue\n\nG1o");
        level.Clear((0, 1));

        Assert.Equal(LevelOutcome.Won, level.Level.Outcome);
    }

    [Theory]
    [InlineData("legend P power-jar bomb", 3, 3)]
    [InlineData("legend P power-jar\nset powerGeneratorPowerList 1,4\nset powerGeneratorPowerProb 0,-1", 4, 4)]
    [InlineData("legend P power-jar\nset onBoardPowers x", 1, 4)]
    public void The_blast_that_frees_a_power_does_not_fire_it(string lines, int least, int most)
    {
        for (ulong seed = 0; seed < 10; seed++)
        {
            var level = TestLevel.Draw($"{lines}\n\n11o\noPo", seed);

            Assert.Equal(1000, level.Strike(PanelPower.HorizontalRocket, 1, 0));
            Assert.InRange((int)level.Cell(1, 1).Piece!.Power, least, most);
        }
    }

    [Fact]
    public void A_power_for_any_piece_outlasts_the_blast()
    {
        for (ulong seed = 0; seed < 10; seed++)
        {
            var level = TestLevel.Draw("legend P power-jar bomb\nset randomPlace True\n\nP11oo", seed);
            level.Strike(PanelPower.HorizontalRocket, 0, 0);

            Assert.Single(level.Level.Grid.Cells, cell => cell.HasPower);
        }
    }

    [Fact]
    public void Odds_beyond_the_items_take_any_item() =>
        Assert.Equal(7, new WeightedList([7], [0, 100]).Pick(new RandomStream(1)));

    [Fact]
    public void The_piece_with_extra_moves_saves_the_last_move()
    {
        var level = TestLevel.Draw("moves 2\nlegend P power-jar extra-moves\n\nP11oo");
        level.Clear((0, 1), (0, 2));
        level.Clear(level.Cell(0, 0).Piece!.Colour, (0, 1));

        Assert.Equal((5, null), (level.Level.MoveCount, level.Level.Outcome));
    }

    [Fact]
    public void The_player_sees_how_many_moves_there_are_when_a_burst_has_brought_some()
    {
        var view = new SeenNews();
        var level = TestLevel.Draw("moves 9\nlegend K honey-jar blue 2\n\n4566\nK565\n6454\n5411", view: view);
        level.Level.Changes.Put(level.Cell(1, 1), SweetKind.ExtraMoves);
        level.Tap(3, 2);

        Assert.Equal((13, "13 moves left"), (level.Level.MoveCount, view.Of("moves left").Last()));
    }

    [Theory]
    [InlineData("hollow-sweet", "9 blue", 8)]
    [InlineData("slow-sweet", "9 blue", 7)]
    [InlineData("bursting-sweet", "9 pink", 7)]
    [InlineData("lock-sweet", "9 mines", 8)]
    [InlineData("berry-sweet", "9 grapes", 8)]
    [InlineData("melting-sweet", "jelly", 0)]
    public void A_sweet_goes_with_its_group_and_its_filling_acts(string word, string goal, int left)
    {
        var level = TestLevel.Draw($"goals 1000000 points, {goal}\n\no11\nJoo");
        var sweet = level.Level.Changes.Put(level.Cell(1, 0), Catalogue.Forms.Single(form => form.Word == word));
        sweet.Colour = PieceColour.Blue;
        level.Clear((1, 1));

        Assert.Equal((true, left), (sweet.IsGone, level.Left(goal.Split(' ')[^1])));
    }

    [Fact]
    public void A_lock_sweet_opens_the_lock_of_its_colour_that_wants_fewest()
    {
        var level = TestLevel.Draw("o11oo\nooooo");
        Element Put(int column, string word, PieceColour colour, int? count = null)
        {
            var form = Catalogue.Forms.Single(form => form.Word == word);
            var element = level.Level.Changes.Put(level.Cell(1, column), form, count);
            element.Colour = colour;
            return element;
        }

        var (blue, red) = (PieceColour.Blue, PieceColour.Red);
        Element[] locks = [Put(2, "lock", red, 1), Put(3, "lock", blue, 2), Put(4, "lock", blue, 1)];
        Put(0, "lock-sweet", blue);
        level.Clear((1, 1));
        Assert.Equal([(1, false), (2, false), (0, true)], locks.Select(one => (one.Number!.Value, one.IsGone)));
    }
}
