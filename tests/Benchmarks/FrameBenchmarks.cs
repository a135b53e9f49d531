using System.Numerics;
using BenchmarkDotNet.Attributes;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Benchmarks;

/// <summary>What one frame costs while many things wait and move at once.</summary>
[MemoryDiagnoser]
public class FrameBenchmarks
{
    private const double Forever = 1e9;

    private GameHost _host = null!;

    [Params(100, 10_000)]
    public int Things { get; set; }

    [GlobalSetup]
    public void Start()
    {
        _host = new GameHost();
        for (var i = 0; i < Things; i++)
        {
            var thing = new GameObject(_host.Root);
            thing.MoveTo(new Vector2(i, 100), Forever);
            thing.Run(WaitOften());
        }

        _host.Step();
    }

    [Benchmark]
    public void Step() => _host.Step();

    private static IEnumerator<Wait> WaitOften()
    {
        while (true)
            yield return Wait.Seconds(0.1);
    }
}
