using System.Runtime.InteropServices;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Workbench.Shot;

/// <summary>The samples of a plain WAV file with 16 bits, as the content build writes them.</summary>
internal sealed class Recording(short[] samples, int channels)
{
    public int Length => samples.Length / channels;

    /// <summary>What both sides hear at a place, from -1 to 1.</summary>
    public (float Left, float Right) this[int place] =>
        (samples[place * channels] / 32768f, samples[place * channels + channels - 1] / 32768f);

    public static Recording Read(string file)
    {
        using var stream = File.OpenRead(file);
        var channels = WaveHeader.Read(stream).Channels;
        var samples = new short[(stream.Length - stream.Position) / sizeof(short)];
        stream.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return new(samples, channels);
    }

    /// <summary>Writes two channels.</summary>
    public static void Write(string file, ReadOnlySpan<short> samples, int rate)
    {
        using var writer = new BinaryWriter(File.Create(file));
        new WaveHeader(rate, 2).Write(writer, samples.Length / 2);
        writer.Write(MemoryMarshal.AsBytes(samples));
    }
}
