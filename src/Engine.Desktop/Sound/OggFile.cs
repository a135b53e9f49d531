using System.Globalization;
using NVorbis;

namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>Music in Ogg Vorbis. Only what lies between its loop tags is played; around that are margins.</summary>
internal sealed class OggFile : SoundFile
{
    private readonly FileStream _file;
    private readonly float[] _block = new float[4096];
    private readonly int _margin;
    private VorbisReader _reader;
    private int _place;

    public OggFile(FileStream file)
    {
        _file = file;
        _reader = new VorbisReader(file, closeOnDispose: false);
        (Rate, Channels) = (_reader.SampleRate, _reader.Channels);
        _margin = Tag("LOOPSTART") * Channels;
        Length = Tag("LOOPLENGTH") * Channels;
        _place = -_margin;
    }

    public override int Read(Span<short> samples)
    {
        while (_place < 0)
        {
            if (Decode(-_place).IsEmpty)
                return 0;
        }

        var count = 0;
        while (Decode(Math.Min(samples.Length - count, Length - _place)) is { IsEmpty: false } block)
        {
            foreach (var sample in block)
                samples[count++] = (short)(sample * short.MaxValue);
        }
        return count;
    }

    // with a new reader: the library's own seeking misses the place in some files, even the very beginning
    public override void Rewind()
    {
        _reader.Dispose();
        _file.Position = 0;
        _reader = new VorbisReader(_file, closeOnDispose: false);
        _place = -_margin;
    }

    public override void Dispose()
    {
        _reader.Dispose();
        _file.Dispose();
    }

    private Span<float> Decode(int most)
    {
        var count = most > 0 ? _reader.ReadSamples(_block, 0, Math.Min(most, _block.Length)) : 0;
        _place += count;
        return _block.AsSpan(0, count);
    }

    private int Tag(string name) => int.Parse(_reader.Tags.GetTagSingle(name), CultureInfo.InvariantCulture);
}
