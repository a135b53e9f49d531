using Marrowbloom.Board;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Tests.Levels;

public sealed class StarTests
{
    // the third star asks for 45,000 points, so a tenth of the bar is 5,000
    [Theory]
    [InlineData(9000, 30000, 9000)]
    [InlineData(2000, 30000, 5000)]
    [InlineData(2000, 3050, 3000)]
    [InlineData(2000, 2000, 2000)]
    public void The_first_star_leaves_the_edge_of_the_bar_as_far_as_every_win_reaches(
        int inPlay, int lowestWin, int first)
    {
        var aim = LevelAims.OfMap(100);
        var wins = new Trial([Win(inPlay, lowestWin), .. Enumerable.Repeat(Win(inPlay, 45000), 30)]);

        var stars = StarRule.Of(aim, wins, wins);

        Assert.Equal([first, 34600, 45000], stars);
        Assert.Empty(StarRule.Faults(Judged(stars)));
        Assert.Equal(lowestWin >= 10000, StarRule.Faults(Judged([1000, 34600, 45000])).Any());

        Verdict Judged(int[] scores) => new(aim, new DrawnLevel(100, $"""
            moves    20
            stars    {string.Join(' ', scores)}
            colours  red blue yellow
            goals    20 red

            ooooo
            ooooo
            ooooo

            """).Read(), wins, wins, wins);
    }

    private static PlayedGame Win(int inPlay, int score) =>
        new(new(LevelOutcome.Won, 15, 5, score, 0, 0, 0, inPlay, 0), 0, 0, 0);
}
