using System.Runtime.InteropServices;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>An effect: plain samples.</summary>
internal sealed class WavFile : SoundFile
{
    private readonly FileStream _file;
    private readonly long _start;

    public WavFile(FileStream file)
    {
        _file = file;
        var header = WaveHeader.Read(file);
        (Rate, Channels, Length) = (header.Rate, header.Channels, header.Samples);
        _start = file.Position;
    }

    public override int Read(Span<short> samples)
    {
        var left = Length - (int)((_file.Position - _start) / sizeof(short));
        var bytes = MemoryMarshal.AsBytes(samples[..Math.Min(samples.Length, left)]);
        return _file.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) / sizeof(short);
    }

    public override void Rewind() => _file.Position = _start;

    public override void Dispose() => _file.Dispose();
}
