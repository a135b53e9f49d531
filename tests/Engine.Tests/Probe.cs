namespace Marrowbloom.Engine.Tests;

public sealed class Probe
{
    [Fact]
    public void Runs() => Assert.Equal(4, Math.Abs(-4));
}
