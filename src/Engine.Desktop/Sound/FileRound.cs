namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>A loop that lies in several files, which follow each other without a gap.</summary>
internal sealed class FileRound : SoundFile
{
    private readonly IReadOnlyList<string> _files;
    private SoundFile _file;
    private int _place;

    public FileRound(IReadOnlyList<string> files)
    {
        _files = files;
        _file = Open(files[0]);
        (Rate, Channels, Length) = (_file.Rate, _file.Channels, _file.Length);
    }

    public override int Read(Span<short> samples) => _file.Read(samples);

    /// <summary>Goes on with the next file. If that one has gone meanwhile, this one is heard again.</summary>
    public override void Rewind()
    {
        try
        {
            var next = Open(_files[++_place % _files.Count]);
            _file.Dispose();
            _file = next;
        }
        catch (Exception fault) when (IsFault(fault))
        {
            _file.Rewind();
        }
    }

    public override void Dispose() => _file.Dispose();
}
