using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.BigWorms;
using Marrowbloom.Board.Elements.Birds;
using Marrowbloom.Board.Elements.Dishes;
using Marrowbloom.Board.Elements.Honeycombs;
using Marrowbloom.Board.Elements.Popsicles;
using Marrowbloom.Board.Elements.RocketBoxes;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class BigObjectTests
{
    private const string Square = "\n\n11oooo\noPPooo\noPPooo\noeoooo";

    [Theory]
    [InlineData("pie", "pie", 4, 4, 1300, false)]
    [InlineData("popsicle 6", "popsicles", 1, 6, 7500, true)]
    [InlineData("big-worm 3", "big-worms", 1, 3, 4000, true)]
    [InlineData("big-worm 5", "big-worms", 1, 5, 7000, true)]
    [InlineData("big-worm caged 3", "big-worms", 1, 7, 4800, true)]
    [InlineData("big-worm open-cage 0", "big-worms", 1, 2, 3200, true)]
    [InlineData("big-bomb", "big-bombs", 1, 5, 7500, true)]
    [InlineData("bird", "birds", 1, 4, 0, true)]
    [InlineData("box-locker blue", "moulds", 3, 5, 1300, false)]
    [InlineData("jam-slices blue/blue/blue", "slices", 3, 3, 2300, false)]
    public void An_object_takes_its_hits_counts_and_gives_its_cells_back(
        string word, string goal, int count, int hits, int points, bool isPassed)
    {
        var level = Draw(word, goal);
        var (thing, scored) = (level.Cell(1, 1).Cover!, 0);
        Assert.Equal(count, level.Left(goal));

        for (var i = 0; i < hits; i++)
        {
            Assert.False(thing.IsGone);
            Assert.Equal(isPassed && i > 0, level.Cell(3, 1).Piece is not null);
            scored += Hit(level);
        }

        Assert.Equal((points, 0, true), (scored, level.Left(goal), thing.IsGone));
        Assert.DoesNotContain(level.Level.Grid.UsableCells, cell => cell.Piece is null);
    }

    [Theory]
    [InlineData("big-worm 1", 0.35)]
    [InlineData("popsicle 1", 0.5)]
    public void The_cells_that_an_object_gave_back_are_seen_to_fill_before_the_player_is_on(string word, double leaves)
    {
        var level = Draw(word, "9 red");
        var thing = level.Cell(1, 1).Cover!;
        level.Level.Input.Tap(new(0, 0));
        level.Level.Hits.DestroyAdjecent(thing, Board.Elements.Hit.Area with { Cell = thing.Cell });
        Assert.True(level.Host.RunUntil(() => thing.IsGone));

        Assert.Equal(leaves + 0.15, level.SecondsUntil(() => level.Cell(2, 2).Piece is not null), 0.06);
        Assert.Equal(0.1 + 0.5, level.SecondsUntil(() => level.Level.Input.IsOpen), 0.08);
    }

    [Fact]
    public void A_blast_over_several_cells_of_a_big_worm_hits_once()
    {
        var level = TestLevel.Draw("legend P big-worm 3\n\n11oo\noPPo\noPPo");

        Assert.Equal(500, level.Strike(PanelPower.HorizontalRocket, 1, 0));
        Assert.Equal(2, level.Cell(1, 1).Cover!.Layers);
    }

    [Fact]
    public void A_cage_mends_in_a_counted_move_that_misses_it()
    {
        var level = Draw("big-worm caged 3", "big-worms");
        var worm = (BigWorm)level.Cell(1, 1).Cover!;
        Hit(level);
        Hit(level);
        level.Strike(PanelPower.Hammer, 0, 5);
        Assert.Equal(2, worm.Cage);

        int Miss()
        {
            level.Clear((0, 4), (0, 5));
            return worm.Cage;
        }

        Assert.Equal([3, 4, 4], [Miss(), Miss(), Miss()]);

        // what a tool has broken off stays off for the next move
        level.Strike(PanelPower.Hammer, 1, 1);
        Assert.Equal([3, 4], [Miss(), Miss()]);
    }

    [Fact]
    public void A_popsicle_of_six_cracks_once_with_each_hit()
    {
        var level = Draw("popsicle 6", "popsicles");
        var popsicle = (Popsicle)level.Cell(1, 1).Cover!;

        for (var cracks = 0; cracks <= 5; cracks++, Hit(level))
            Assert.Equal(cracks, popsicle.Cracks);
    }

    [Fact]
    public void A_huge_bomb_throws_at_its_columns_first()
    {
        var level = TestLevel.Draw("legend P huge-bomb 4/6\n\n1PPP.o.\n1PPP.o.\noPPPooo");

        for (var i = 0; i < 5; i++)
            Hit(level);

        var bombs = level.Level.Grid.UsableCells.Where(cell => cell.Piece?.Power == PowerKind.Bomb).ToList();
        Assert.Equal(3, bombs.Count);
        Assert.Equal(2, bombs.Count(cell => cell.Column is 4 or 6));
    }

    [Theory]
    [InlineData("box-locker red", 3)]
    [InlineData("jam-slices red/blue/green", 2)]
    [InlineData("candy-dish red\nset candyColorsCandyDish red", 4)]
    public void Groups_of_another_colour_take_nothing_more(string word, int left)
    {
        var level = Draw(word, "9 red");

        for (var i = 0; i < 4; i++)
            Hit(level);

        Assert.Equal(left, level.Cell(1, 1).Cover!.Layers);
    }

    [Fact]
    public void A_candy_dish_wants_the_colour_that_it_shows_and_gives_its_last_one_to_four_pieces()
    {
        var level = TestLevel.Draw("colours blue\nset candyColorsCandyDish purple,red,green\n"
            + "set changeInSequenceCandyDish True\nlegend P candy-dish red, e plain" + Square);
        var (dish, scored) = (level.Cell(1, 1).Cover!, 0);

        foreach (var colour in new[] { PieceColour.Red, PieceColour.Green, PieceColour.Purple, PieceColour.Red })
        {
            Assert.Equal(colour, dish.Colour);
            scored += Hit(level, colour);
        }

        Assert.Equal((4500, true), (scored, dish.IsGone));
        Assert.Equal(4, level.Level.Grid.UsableCells.Count(cell => cell.Piece!.Colour == PieceColour.Red));
    }

    [Fact]
    public void A_rotating_dish_turns_and_gives_a_biscuit_only_beside_it_or_to_the_hammer()
    {
        var level = TestLevel.Draw("legend P rotating-dish 1/2/3/4\n\n11oo\noPPP\noPPP\noPPP");
        var dish = (RotatingDish)level.Cell(1, 1).Cover!;
        int[] Biscuits() => [.. dish.Biscuits.Select(colour => (int)colour)];

        Assert.Equal(0, level.Clear(PieceColour.Yellow, (0, 0), (1, 0)));
        Assert.Equal([4, 1, 2, 3], Biscuits());
        Assert.Equal(500, Hit(level, PieceColour.Purple));
        Assert.Equal([0, 4, 1, 2], Biscuits());
        Assert.Equal([1000, 1000, 3500], Enumerable.Range(0, 3).Select(_ => level.Strike(PanelPower.Hammer, 2, 2)));
    }

    [Fact]
    public void Pieces_fill_the_honeycomb_that_needs_the_fewest_and_only_the_hammer_strikes_one()
    {
        var level = TestLevel.Draw(
            "goals honeycombs\nlegend P honeycomb 5 blue 4, Q honeycomb 12 blue 2\n\n111oo\n2222Q\nPPPQQ");
        var first = (Honeycomb)level.Cell(2, 0).Cover!;

        Assert.Equal(1000, level.Clear((0, 0), (0, 1), (0, 2)));
        Assert.Equal((3, 1), (first.Layers, level.Left("honeycombs")));
        level.Strike(PanelPower.Hammer, 2, 1);
        Assert.Equal(2, first.Layers);
        (level.Cell(2, 3).Piece!.Colour, level.Cell(2, 4).Piece!.Colour) = (PieceColour.Blue, PieceColour.Red);
        level.Strike(PanelPower.HorizontalRocket, 2, 4);
        Assert.Equal(1, first.Layers);
    }

    [Fact]
    public void A_big_jawbreaker_falls_whole_and_breaks_at_the_third_blast()
    {
        var level = TestLevel.Draw("legend P big-jawbreaker\n\nPP1\nPP1\nooo");
        var ball = level.Cell(0, 0).Cover!;

        level.Clear((2, 1), (2, 2));
        Assert.Equal((0, 3), (ball.Cell.Row, ball.Layers));
        level.Strike(PanelPower.Hammer, 2, 0);
        Assert.Equal(1, ball.Cell.Row);
        Assert.Equal([0, 0, 3000], Enumerable.Range(0, 3).Select(_ => level.Strike(PanelPower.HorizontalRocket, 1, 2)));
    }

    [Theory]
    [InlineData(2, PowerKind.Bomb)]
    [InlineData(3, PowerKind.None)]
    public void A_small_group_leaves_a_power_only_wholly_inside_an_area(int last, PowerKind power)
    {
        var level = TestLevel.Draw("legend A area\nset PosAreaPowerList 3\nset PosAreaPowerProb 100\n\n11oo\n\nAAA.");

        level.Clear((0, last - 2), (0, last - 1), (0, last));

        Assert.Equal(power, level.Cell(0, last - 2).Piece!.Power);
    }

    [Theory]
    [InlineData("pizza", 1)]
    [InlineData("big-worm", 1)]
    [InlineData("bird double", 2)]
    [InlineData("honeycomb 11 red", 0)]
    public void A_rocket_box_aims_once_at_an_object_at_each_cell_of_a_bird_and_never_at_a_honeycomb(
        string word, int hits)
    {
        var top = word.StartsWith("honeycomb", StringComparison.Ordinal) ? "P." : "PP";
        var level = TestLevel.Draw($"legend K rocket-box, P {word}\n\n11ooo.{top}\nKoooo.PP");
        var target = level.Cell(1, 6).Element!;
        int Left() => target is Bird bird ? bird.Cells.Sum(bird.Glass) : target.Layers;
        var before = Left();

        for (var hit = 0; hit < 3; hit++)
            level.Clear((0, 0), (0, 1));

        Assert.Empty(level.Level.Elements.Of<RocketBox>());
        Assert.Equal(hits, before - Left());
    }

    private static TestLevel Draw(string word, string goal) =>
        TestLevel.Draw($"goals {goal}, 1000000 points\nlegend e empty, P {word}{Square}");

    private static int Hit(TestLevel level, PieceColour colour = PieceColour.Blue) =>
        level.Clear(colour, (1, 0), (2, 0));
}
