using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Tests;

public sealed class FirstRunTests
{
    [Theory]
    [InlineData(60, 50, null)]
    [InlineData(40, 50, "Level5_3_2")]
    public void The_run_that_everybody_plays_first_is_the_gentlest_of_its_kind(int first, int other, string? named)
    {
        var faults = FirstRuns.Faults(
        [
            ("Level5_1_1", first), ("Level5_1_1", 50), ("Level5_3_2", 50), ("Level5_3_2", other),
            ("Level10_1_1", 20), ("Level10_2_1", 10), ("SpecialEvent", 90),
        ]).ToList();
        Assert.Equal(named is null ? 0 : 1, faults.Count);
        Assert.All(faults, fault => Assert.Contains(named!, fault));
    }
}
