namespace Marrowbloom.Board.Tests.Elements;

public sealed class PizzaTests
{
    [Theory]
    [InlineData("pizza", "oPP.", 6, 8750)]
    [InlineData("wide-pizza", "oPPP", 8, 14500)]
    public void A_pizza_gives_a_slice_a_move_and_holds_its_columns_until_it_is_eaten(
        string word, string row, int slices, int points)
    {
        var level = TestLevel.Draw(
            $"goals pizza, 1000000 points\nlegend P {word}, e empty\n\n11oo\n{row}\n{row}\noeoo");
        var scored = 0;
        for (var left = slices; left > 0; left--)
        {
            Assert.Equal(left, level.Left("pizza"));
            Assert.Null(level.Cell(3, 1).Piece);
            scored += level.Clear((1, 0), (2, 0));
        }

        Assert.Equal((points, 0), (scored, level.Left("pizza")));
        Assert.DoesNotContain(level.Level.Grid.UsableCells, cell => cell.Piece is null);
    }
}
