using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.Start;

/// <summary>
/// Decides when the loading picture may go. In percent, it runs a little ahead of the real progress and waits for it at
/// the end.
/// </summary>
internal sealed class ProgressCounter(RandomStream chance)
{
    public double Value { get; private set; }

    /// <summary>One beat of 0.05 s. True: everything is loaded and the counter has run to its end.</summary>
    /// <param name="progress">What is loaded, in percent.</param>
    public bool Tick(double progress)
    {
        var isLoaded = progress >= 100;
        if (isLoaded && Value < 99)
            Value = 99;
        if (progress < 80 && Value < 80)
            Value += chance.Next(1f, 1.8f) + (progress - Value > 5 ? 2 : 0);
        else
            Value += Value >= progress || isLoaded ? 0.7 : 0.5;
        if (Value <= 100)
            return false;
        Value = 100;
        return isLoaded;
    }
}
