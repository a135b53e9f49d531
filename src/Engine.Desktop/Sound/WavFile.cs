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
        (Rate, Channels) = WaveHeader.Read(file);
        _start = file.Position;
        Length = (int)(file.Length - _start) / sizeof(short);
    }

    public override int Read(Span<short> samples)
    {
        var bytes = MemoryMarshal.AsBytes(samples);
        return _file.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) / sizeof(short);
    }

    public override void Rewind() => _file.Position = _start;

    public override void Dispose() => _file.Dispose();
}
