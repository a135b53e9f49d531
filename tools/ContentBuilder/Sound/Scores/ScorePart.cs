using Marrowbloom.ContentBuilder.Sound.Patches;

namespace Marrowbloom.ContentBuilder.Sound.Scores;

/// <summary>A player of the band and its place in the room.</summary>
internal sealed record ScorePart(string Name, Patch Patch)
{
    /// <summary>In dB.</summary>
    public double Gain { get; init; }

    public double Pan { get; init; }

    /// <summary>Share sent to the room.</summary>
    public double Room { get; init; }

    /// <summary>Where the octave of its chord tones begins; null for a part that plays none.</summary>
    public int? Low { get; init; }

    /// <summary>Where the octave begins in which the root of a picked chord lies: its tones, played one by one, count up
    /// from there. Null for a part whose single tones stay in the octave from <see cref="Low"/>, like a bass's.</summary>
    public int? Pick { get; init; }

    /// <summary>Seconds between the tones of a chord.</summary>
    public double Strum { get; init; }
}
