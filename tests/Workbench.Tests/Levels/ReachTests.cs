using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Tests.Levels;

public sealed class ReachTests
{
    private const string Settings = """
        moves    20
        colours  red blue yellow
        goals    nuts


        """;

    [Theory]
    [InlineData("...c... ooooooo ooooooo ooooooo", 1)] // once the piece below is gone
    [InlineData("...o... oooCooo ooooooo ooooooo", 0)]
    [InlineData("...c... oooCooo ooooooo ooooooo", 1)]
    [InlineData("..oc... ooooooo ooooooo ooooooo", 0)]
    [InlineData("ccccccc ooooooo ooooooo ooooooo", 7)]
    [InlineData("ooooooo ooooooo ....... ccccccc", 0)] // a shelf for blasts
    public void A_coconut_that_shuts_out_all_new_pieces_beside_it_is_a_fault(string rows, int faults)
    {
        var sketch = Settings + rows.Replace(' ', '\n');
        Assert.True(LevelReader.TryRead(LevelSketch.ToXml(sketch).ToString(), out var level, out var refusal), refusal);

        Assert.Equal(faults, ReachCheck.Faults(level).Count);
    }
}
