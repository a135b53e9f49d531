using System.Runtime.InteropServices;
using Marrowbloom.Engine.Desktop.Sound;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Workbench.Shot;

/// <summary>All samples of an effect or a piece of music.</summary>
internal sealed class Recording(short[] samples, int channels)
{
    public int Length => samples.Length / channels;

    /// <summary>What both sides hear at a place, from -1 to 1.</summary>
    public (float Left, float Right) this[int place] =>
        (samples[place * channels] / 32768f, samples[place * channels + channels - 1] / 32768f);

    public static Recording Read(string file)
    {
        using var sound = SoundFile.Open(file);
        var samples = new short[sound.Length];
        sound.Read(samples);
        return new(samples, sound.Channels);
    }

    /// <summary>Writes two channels.</summary>
    public static void Write(string file, ReadOnlySpan<short> samples, int rate)
    {
        using var writer = new BinaryWriter(File.Create(file));
        new WaveHeader(rate, 2).Write(writer, samples.Length / 2);
        writer.Write(MemoryMarshal.AsBytes(samples));
    }
}
