namespace Marrowbloom.Engine.Hosting;

/// <summary>A seeded stream of chance. Equal seeds draw equal numbers on every machine.</summary>
public sealed class RandomStream
{
    private ulong _state;

    public RandomStream(ulong seed) => Seed(seed);

    /// <summary>Decides all further draws: two streams with one state go on alike.</summary>
    public ulong State => _state;

    /// <summary>Starts the stream anew. Seeds that follow each other start far apart and share no draws.</summary>
    public void Seed(ulong seed) => _state = Mix(seed + 0xD1B54A32D192ED03);

    public ulong NextBits() => Mix(_state += 0x9E3779B97F4A7C15);

    /// <summary>A whole number from <paramref name="from"/> to just below <paramref name="to"/>.</summary>
    public int Next(int from, int to) =>
        to <= from ? from : from + (int)(((NextBits() >> 32) * (ulong)((long)to - from)) >> 32);

    public int Next(int to) => Next(0, to);

    /// <summary>From 0 to just below 1.</summary>
    public double NextDouble() => (NextBits() >> 11) * (1.0 / (1UL << 53));

    public float Next(float from, float to) => from + (to - from) * (float)NextDouble();

    public T Pick<T>(IReadOnlyList<T> items) => items[Next(items.Count)];

    /// <summary>An index into the weights: the larger one's weight, the more often it comes.</summary>
    public int PickWeighted(IReadOnlyList<int> weights)
    {
        var at = Next(weights.Sum());
        var index = 0;
        while (at >= weights[index])
            at -= weights[index++];
        return index;
    }

    public void Shuffle<T>(IList<T> items)
    {
        for (var i = items.Count - 1; i > 0; i--)
        {
            var other = Next(i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }

    // splitmix64
    private static ulong Mix(ulong z)
    {
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}
