/*
 * Checks CandyGenerator: which colours a level has in play, how their odds change with the move,
 * and how often each is drawn. Colours builds a generator from a count, the needed colours and the
 * stages; the tests then draw from it or tell it the current move.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Tests;

/// <summary>Which colours come, and how often.</summary>
public sealed class ColourTests
{
    [Fact]
    public void A_stage_brings_its_colours_in_exactly_their_shares()
    {
        // The place of an odd is its colour: 0 is blue, 1 orange, 2 purple, 3 yellow and 4 green.
        var colours = Colours(3, [], new ColourStage(10, [40, 30, 30, 0, 0, 0, 0]), new ColourStage(12, [0, 0, 0, 50, 50]));
        var drawn = Enumerable.Range(0, 50).Select(_ => colours.GetRandomCandyNo()).CountBy(colour => colour).ToDictionary();
        // 40, 30 and 30 percent of 50 draws are exactly 20, 15 and 15; independent draws would
        // merely come near.
        Assert.Equal((20, 15, 15), (drawn[PieceColour.Blue], drawn[PieceColour.Orange], drawn[PieceColour.Purple]));

        colours.UpdateColorProbByMove(9);
        Assert.Equal(PieceColour.Blue, colours.ColorComb[0]);
        // The first stage ends at 10, so move 9 still belongs to it and move 10 to the next. That
        // one has odds for two colours, and a third fills up to the count of 3.
        colours.UpdateColorProbByMove(10);
        Assert.Equal([PieceColour.Yellow, PieceColour.Green], colours.ColorComb.Take(2));
        Assert.Equal(3, colours.ColorComb.Count);
    }

    /// <summary>
    /// Needed colours stay in play even when the count is smaller, as with 1; a count of 9 ends at
    /// six colours.
    /// </summary>
    [Theory]
    [InlineData(2, "Blue Green")]
    [InlineData(1, "Blue Green")]
    [InlineData(9, "Blue Green Orange Purple Red Yellow")]
    public void Needed_colours_are_in_play_and_others_fill_up(int count, string inPlay) => Assert.Equal(
        inPlay,
        string.Join(' ', Colours(count, [PieceColour.Green, PieceColour.Blue]).ColorComb.Select(c => c.ToString()).Order()));

    // a stage that ends where it began has no moves to fill a bag for
    [Fact]
    public void An_empty_stage_still_gives_colours_in_play()
    {
        var colours = Colours(2, [], new ColourStage(5, [50, 50]), new ColourStage(5, [0, 0, 50, 50]));
        // Both stages end at move 5, so the second lasts no move. Its odds are for purple and
        // yellow, which are neighbours in the enum, so a range can test for both.
        colours.UpdateColorProbByMove(5);
        Assert.All(
            Enumerable.Range(0, 20), _ => Assert.InRange(colours.GetRandomCandyNo(), PieceColour.Purple, PieceColour.Yellow));
    }

    /// <summary>
    /// The fixed seed makes the draws the same in each run.
    /// </summary>
    private static CandyGenerator Colours(int count, PieceColour[] needed, params ColourStage[] stages) =>
        new(new LevelColours(count, needed, stages), new RandomStream(1));
}
