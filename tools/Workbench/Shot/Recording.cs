using System.Runtime.InteropServices;

namespace Marrowbloom.Workbench.Shot;

/// <summary>The samples of a plain WAV file with 16 bits, as the content build writes them.</summary>
internal sealed class Recording(short[] samples, int channels)
{
    private const int HeaderSize = 44;

    public int Length => samples.Length / channels;

    /// <summary>What both sides hear at a place, from -1 to 1.</summary>
    public (float Left, float Right) this[int place] =>
        (samples[place * channels] / 32768f, samples[place * channels + channels - 1] / 32768f);

    public static Recording Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        return new(MemoryMarshal.Cast<byte, short>(bytes.AsSpan(HeaderSize)).ToArray(), BitConverter.ToInt16(bytes, 22));
    }

    /// <summary>Writes two channels.</summary>
    public static void Write(string file, ReadOnlySpan<short> samples, int rate)
    {
        var bytes = MemoryMarshal.AsBytes(samples);
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        writer.Write(HeaderSize - 8 + bytes.Length);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(rate);
        writer.Write(rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }
}
