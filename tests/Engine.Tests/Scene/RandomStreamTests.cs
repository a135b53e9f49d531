using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Tests.Scene;

public sealed class RandomStreamTests
{
    // levels are judged by the games of seeds 1 to 200: those must be 200 different games
    [Fact]
    public void Seeds_that_follow_each_other_share_no_draws()
    {
        var draws = Enumerable.Range(1, 200).Select(seed => new RandomStream((ulong)seed))
            .SelectMany(stream => Enumerable.Range(0, 300).Select(_ => stream.NextBits())).ToList();

        Assert.Equal(draws.Count, draws.Distinct().Count());
    }
}
