namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>What the content build writes before the samples of a sound: plain WAV, 16 bits, no chunk but the data.</summary>
internal readonly record struct WaveHeader(int Rate, int Channels)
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
}
