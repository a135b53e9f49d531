using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Tests.Levels;

public sealed class PlayerBehaviourTests
{
    [Theory]
    [InlineData(1, 50, 100)]
    [InlineData(4, 113, 50)] // no band for 60
    [InlineData(5, 80, 70)] // no band for 80
    [InlineData(6, 80, 90)]
    [InlineData(6, 80.5, 80)]
    [InlineData(6, 111, 50)]
    public void Time_falls_into_the_bands_of_its_level(int level, double seconds, int percent) =>
        Assert.Equal(percent, PlayerBehaviour.TimePercent(level, seconds));
}
