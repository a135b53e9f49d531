using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class ColourChangerTests
{
    [Theory]
    [InlineData("red", "1,4,6", PieceColour.Blue)]
    [InlineData("orange", "1,4,6", PieceColour.Yellow)]
    [InlineData("red", "6", PieceColour.Red)]
    public void A_counted_move_brings_the_next_colour_and_only_that_takes_it(
        string first, string colours, PieceColour next)
    {
        var level = TestLevel.Draw(
            $"legend K changer {first}\nset changeInSequence True\nset candyColorsToChange {colours}\n\n11o\nooK");
        var changer = level.Cell(1, 2).Element!;
        level.Strike(PanelPower.Hammer, 0, 0);
        Assert.Equal(changer.Form.Colour, changer.Colour);
        Assert.Equal((0, next), (level.Clear(PieceColour.Green, (1, 0), (1, 1)), changer.Colour));
        Assert.Equal((500, true), (level.Clear(next, (1, 0), (1, 1)), changer.IsGone));
    }

    [Fact]
    public void One_drops_before_its_time_while_the_order_finds_none()
    {
        var level = TestLevel.Draw("goals 2 changers\ndrops changer red every 9\n\n11o\nooo");
        level.Clear((0, 0), (0, 1));
        Assert.Single(level.Level.Elements.All);
    }
}
