namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>When and how something sounds: the sum of what all parts around it ask for.</summary>
internal readonly record struct Placement()
{
    /// <summary>Seconds from the start of the mix.</summary>
    public double Start { get; init; }

    /// <summary>Factor on all times inside.</summary>
    public double Stretch { get; init; } = 1;

    /// <summary>In dB.</summary>
    public double Gain { get; init; }

    /// <summary>Steps of the scale up.</summary>
    public double Up { get; init; }

    /// <summary>Semitones up, on top of the steps: the note of a score.</summary>
    public int Note { get; init; }

    /// <summary>Seconds that a score holds the note.</summary>
    public double Held { get; init; }

    /// <summary>Share sent to the room.</summary>
    public double Room { get; init; } = 0.06;

    /// <summary>Factor on the frequencies of filters and vowels.</summary>
    public double Brightness { get; init; } = 1;

    public int Seed { get; init; }
}
