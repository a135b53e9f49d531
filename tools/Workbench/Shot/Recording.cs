using System.Runtime.InteropServices;
using Marrowbloom.Engine.Desktop.Sound;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Workbench.Shot;

/// <summary>An effect or a piece of music, as if it had been stored with <see cref="Rate"/> samples a second.</summary>
internal sealed class Recording(short[] samples, int channels, int rate)
{
    public const int Rate = 44100;

    private int Stored => samples.Length / channels;

    public int Length => (int)((long)Stored * Rate / rate);

    /// <summary>What both sides hear at a place, from -1 to 1.</summary>
    public (float Left, float Right) this[int place]
    {
        get
        {
            var at = (double)place * rate / Rate;
            return (Between(at, 0), Between(at, channels - 1));
        }
    }

    public static Recording Read(string file)
    {
        using var sound = SoundFile.Open(file);
        var samples = new short[sound.Length];
        sound.Read(samples);
        return new(samples, sound.Channels, sound.Rate);
    }

    private float Between(double place, int channel)
    {
        var first = (int)place;
        var (one, next) = (samples[first * channels + channel], samples[(first + 1) % Stored * channels + channel]);
        return (float)((one + (next - one) * (place - first)) / 32768);
    }

    /// <summary>Writes two channels.</summary>
    public static void Write(string file, ReadOnlySpan<short> samples, int rate)
    {
        using var writer = new BinaryWriter(File.Create(file));
        new WaveHeader(rate, 2).Write(writer, samples.Length / 2);
        writer.Write(MemoryMarshal.AsBytes(samples));
    }
}
