using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Tests.Levels;

public sealed class BareBoardTests
{
    private const string Settings = """
        moves    20
        colours  red blue yellow
        goals    200 red
        legend   D double-cage


        """;

    [Theory]
    [InlineData("ooooooo ooooooo DDDDDDD ooooooo ooooooo ooooooo ooooooo", true)]
    [InlineData("ooooooo ooooooo ooooooo ooooooo ooooooo ooooooo DDDDDDD", false)]
    [InlineData("ooooooo ooooooo Doooooo ooooooo ooooooo ooooooo ooooooo", false)]
    public void Cages_that_hold_up_the_fall_leave_the_board_bare_and_those_on_the_floor_do_not(
        string rows, bool liesBare)
    {
        var sketch = Settings + rows.Replace(' ', '\n');
        Assert.True(LevelReader.TryRead(LevelSketch.ToXml(sketch).ToString(), out var level, out var refusal), refusal);

        var trial = Trial.Of<CarefulPlayer>(level, number: 100, games: 20, firstSeed: 1);

        Assert.InRange(trial.WithBareBoard, liesBare ? 60 : 0, liesBare ? 100 : 5);
    }
}
