using Marrowbloom.Engine.Sound;

namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>A finished sound: one channel or two of equal length.</summary>
internal sealed class Wave(params double[][] channels)
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;

    public IReadOnlyList<double[]> Channels { get; } = channels;

    public int Length => Channels[0].Length;

    public double Seconds => Length / (double)Rate;

    /// <summary>Writes a WAV file of 16 bits.</summary>
    public void Save(BinaryWriter writer)
    {
        new WaveHeader(Rate, Channels.Count).Write(writer, Length);
        for (var i = 0; i < Length; i++)
            foreach (var channel in Channels) writer.Write((short)Math.Round(channel[i] * short.MaxValue));
    }
}
