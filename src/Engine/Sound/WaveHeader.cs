namespace Marrowbloom.Engine.Sound;

/// <summary>What stands before the samples of every sound file: plain WAV, 16 bits.</summary>
public readonly record struct WaveHeader(int Rate, int Channels)
{
    private const int Size = 44;

    /// <summary>Of a file that was read: the samples of all channels together.</summary>
    public int Samples { get; private init; }

    /// <summary>Reads it, past whatever a sound editor has added, and leaves the file at its first sample.</summary>
    public static WaveHeader Read(FileStream file)
    {
        Span<byte> bytes = stackalloc byte[16];
        file.ReadExactly(bytes[..12]);
        if (!bytes.StartsWith("RIFF"u8) || !bytes[8..].StartsWith("WAVE"u8))
            throw new IOException("it is no WAV file");
        for (var header = default(WaveHeader); ;)
        {
            file.ReadExactly(bytes[..8]);
            long length = BitConverter.ToUInt32(bytes[4..]);
            if (bytes.StartsWith("data"u8))
            {
                var frames = header.Channels == 0
                    ? 0
                    : Math.Min(length, file.Length - file.Position) / 2 / header.Channels;
                if (frames == 0)
                    throw new IOException("it holds no sound");
                return header with { Samples = (int)frames * header.Channels };
            }

            var next = file.Position + length + length % 2;
            if (bytes.StartsWith("fmt "u8))
            {
                file.ReadExactly(bytes);
                header = new WaveHeader(BitConverter.ToInt32(bytes[4..]), BitConverter.ToInt16(bytes[2..]));
                if (BitConverter.ToInt16(bytes[14..]) != 16
                    || header is not { Channels: 1 or 2, Rate: >= 8000 and <= 48000 })
                    throw new IOException("only 16 bits, one or two channels and 8 to 48 kHz are played");
            }

            file.Position = next;
        }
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
