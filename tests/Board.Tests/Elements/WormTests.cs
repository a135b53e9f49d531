using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.Worms;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class WormTests
{
    [Theory]
    [InlineData("worm", "AA", 1, 2000)]
    [InlineData("worm", "Ao", 1, 500)]
    [InlineData("double-worm", "Ao", 2, 750)]
    [InlineData("flying-worm", "AA", 1, 3000)]
    [InlineData("double-flying-worm", "Ao", 2, 1000)]
    public void Worms_score_by_how_many_went_in_the_move(string worm, string row, int hits, int points)
    {
        var level = TestLevel.Draw($"goals 9 worms\nlegend A {worm}\n\n11.H\n{row}..");
        var first = level.Cell(1, 0).Element!;
        if (hits == 2)
            Assert.Equal(0, level.Strike(PanelPower.Hammer, 1, 0));

        Assert.Equal(points, level.Clear((0, 0), (0, 1)));
        Assert.True(first.IsGone);
        Assert.Equal(9 - row.Count(letter => letter == 'A'), level.Left("worms"));
    }

    [Fact]
    public void Flying_worms_go_next_door_but_not_across_a_wire_and_roaming_ones_anywhere()
    {
        var farthest = 0;
        for (ulong seed = 0; seed < 20; seed++)
        {
            var level = TestLevel.Draw(
                "wires fixed\nlegend F flying-worm, G roaming-worm\n\nF|oooG\nooooo\nooooo\nooooo", seed);
            var (flying, roaming) = (level.Cell(0, 0).Element!, level.Cell(0, 4).Element!);
            level.Clear((3, 2), (3, 3));

            Assert.NotEqual(level.Cell(0, 4), roaming.Cell);
            Assert.Equal(level.Cell(1, 0), flying.Cell);
            farthest = Math.Max(farthest, roaming.Cell.Row);
        }

        Assert.Equal(3, farthest);
    }

    [Theory]
    [InlineData("o|o\n-\noo", true)]
    [InlineData("o|o\no|o", true)]
    [InlineData("o|o\noo", false)]
    [InlineData("o|o\n -\noo", false)]
    public void A_corner_is_shut_when_both_ways_round_it_are(string board, bool isShut)
    {
        var level = TestLevel.Draw($"\n{board}");
        Assert.Equal(isShut, Targets.StickInbetween(level.Cell(0, 0), level.Cell(1, 1)));
    }

    [Fact]
    public void An_egg_leaves_the_worm_that_the_level_names_and_the_same_move_spares_it()
    {
        var level = TestLevel.Draw("legend E worm-egg 3\n\nooo\nEoo");
        Assert.Equal(250, level.Clear((0, 0), (0, 1), (1, 1)));
        Assert.Equal(WormKind.Of(3), level.Cell(1, 0).Element!.Form);
    }

    [Fact]
    public void A_generator_lays_what_the_order_still_needs_and_then_stops()
    {
        var level = TestLevel.Draw("goals 4 worms\nlegend G egg-generator, A worm, E worm-egg\n\nGooooA\nHooooE");
        var generator = level.Cell(0, 0).Element!;
        Assert.Equal(100, level.Strike(PanelPower.Hammer, 0, 0));
        Assert.Equal(150, level.Strike(PanelPower.Hammer, 0, 0));

        Assert.Equal(3, level.Level.Elements.Of<WormEgg>().Count);
        Assert.False(generator.IsWorthRocket(generator.Cell));
    }

    [Fact]
    public void A_generator_goes_on_when_fewer_eggs_found_a_cell_than_are_needed()
    {
        var level = TestLevel.Draw("goals 2 worms\nlegend G egg-generator\n\nGoH");
        level.Strike(PanelPower.Hammer, 0, 0);
        level.Strike(PanelPower.Hammer, 0, 0);

        Assert.Single(level.Level.Elements.Of<WormEgg>());
        Assert.False(level.Level.Crew<EggGeneratorCrew>().EggThrowingDone);
    }
}
