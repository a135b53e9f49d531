using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>Three resonances side by side turn a reed into a voice that moves from vowel to vowel.</summary>
internal sealed class Mouth
{
    private static readonly double[] Sharpness = [4, 6, 7];
    private static readonly double[] Levels = [1, 0.9, 0.5];

    private static readonly Dictionary<char, double[]> Vowels = new()
    {
        ['a'] = [850, 1300, 2900],
        ['e'] = [500, 1900, 2800],
        ['i'] = [320, 2400, 3300],
        ['o'] = [480, 850, 2700],
        ['u'] = [340, 700, 2500],
        ['m'] = [260, 1000, 2300],
    };

    private readonly MovingFilter[] _resonances;

    /// <param name="vowels">The vowels as letters, each with the time by which it is reached.</param>
    /// <param name="stretch">Factor on those times.</param>
    /// <param name="brightness">Factor on all frequencies; a higher one makes a smaller speaker.</param>
    public Mouth(IReadOnlyList<(double Time, char Vowel)> vowels, double stretch, double brightness) =>
        _resonances = [.. Enumerable.Range(0, Levels.Length).Select(i => new MovingFilter(
            FilterSide.Around,
            Sharpness[i],
            new Curve([.. vowels.Select(v => (v.Time * stretch, Math.Log2(Vowels[v.Vowel][i] * brightness)))])))];

    public static bool Knows(char vowel) => Vowels.ContainsKey(vowel);

    public void Move(double time)
    {
        foreach (var resonance in _resonances)
            resonance.Move(time);
    }

    public double Next(double x)
    {
        var sum = 0.0;
        for (var i = 0; i < _resonances.Length; i++)
            sum += Levels[i] * _resonances[i].Next(x);
        return sum;
    }
}
