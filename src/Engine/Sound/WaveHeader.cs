namespace Marrowbloom.Engine.Sound;

/// <summary>What stands before the samples of every sound file: plain WAV, 16 bits, no chunk but the data.</summary>
public readonly record struct WaveHeader(int Rate, int Channels)
{
    private const int Size = 44;

    /// <summary>Reads it and leaves the file at its first sample.</summary>
    public static WaveHeader Read(FileStream file)
    {
        Span<byte> header = stackalloc byte[Size];
        file.ReadExactly(header);
        if (file.Length == file.Position) throw new IOException("it holds no sound");
        return new WaveHeader(BitConverter.ToInt32(header[24..]), BitConverter.ToInt16(header[22..]));
    }

    /// <summary>Writes it; so many samples of each channel are to follow.</summary>
    public void Write(BinaryWriter file, int samples)
    {
        var frame = 2 * Channels;
        file.Write("RIFF"u8);
        file.Write(Size - 8 + samples * frame);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)Channels);
        file.Write(Rate);
        file.Write(Rate * frame);
        file.Write((short)frame);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(samples * frame);
    }
}
