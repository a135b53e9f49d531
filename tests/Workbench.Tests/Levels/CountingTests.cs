using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Tests.Levels;

public sealed class CountingTests
{
    [Theory]
    [InlineData("jelly, 90 red", 70, 100)]
    [InlineData("jelly, 8 red", 0, 20)]
    [InlineData("90 red", 0, 0)]
    public void A_level_ends_in_counting_when_its_colours_outlast_all_else(string goals, int least, int most)
    {
        var level = new DrawnLevel(100, $"""
            moves    60
            colours  red blue yellow
            goals    {goals}

            ooooooo
            ooojooo
            oojjjoo
            ooojooo
            ooooooo

            """).Read();

        Assert.InRange(
            Trial.Of<CarefulPlayer>(level, number: 100, games: 20, firstSeed: 1).Counting, least, most);
    }
}
