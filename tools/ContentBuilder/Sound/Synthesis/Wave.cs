using Marrowbloom.Engine.Sound;

namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>A finished sound: one channel or two of equal length.</summary>
internal sealed class Wave(params double[][] channels)
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;

    public IReadOnlyList<double[]> Channels { get; } = channels;

    public int Length { get; private init; } = channels[0].Length;

    /// <summary>Where it begins in its channels: a part of a longer piece knows what stands around it.</summary>
    public int Start { get; private init; }

    public double Seconds => Length / (double)Rate;

    /// <summary>A stretch of it, to be packed by itself.</summary>
    public Wave Part(int start, int length) => new([.. Channels]) { Start = start, Length = length };

    /// <summary>Writes a WAV file of 16 bits.</summary>
    public void Save(BinaryWriter writer)
    {
        new WaveHeader(Rate, Channels.Count).Write(writer, Length);
        for (var i = 0; i < Length; i++)
            foreach (var channel in Channels)
                writer.Write((short)Math.Round(channel[i] * short.MaxValue));
    }
}
