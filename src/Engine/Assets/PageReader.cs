using System.IO.MemoryMappedFiles;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Unpacks a page file as it is read, so that a large page is never held in memory beside its texture. From where it is
/// damaged on a page is empty.
/// </summary>
internal sealed unsafe class PageReader : IPixelReader
{
    private readonly Action<string> _damaged;
    private readonly MemoryMappedFile? _file;
    private readonly MemoryMappedViewAccessor? _view;
    private readonly byte* _packed;
    private readonly int _length;
    private PixelRuns.Place _place;
    private bool _isDamaged;

    /// <param name="file">The packed page.</param>
    /// <param name="pixels">How many it holds.</param>
    /// <param name="damaged">Told once what is wrong with it.</param>
    public PageReader(string file, int pixels, Action<string> damaged)
    {
        _place = new PixelRuns.Place(pixels);
        _damaged = damaged;
        try
        {
            if (!File.Exists(file)) throw new FileNotFoundException("its file is missing");
            _length = (int)new FileInfo(file).Length;
            _file = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
            _view = _file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
            _view.SafeMemoryMappedViewHandle.AcquirePointer(ref _packed);
        }
        catch (Exception fault) when (fault is IOException or ArgumentException or UnauthorizedAccessException)
        {
            TellDamage(fault);
        }
    }

    public void Read(Span<byte> next)
    {
        try
        {
            if (!_isDamaged) _place.Unpack(new ReadOnlySpan<byte>(_packed, _length), next);
        }
        catch (InvalidDataException fault)
        {
            TellDamage(fault);
        }
        if (_isDamaged) next.Clear();
    }

    public void Dispose()
    {
        if (_packed != null) _view!.SafeMemoryMappedViewHandle.ReleasePointer();
        _view?.Dispose();
        _file?.Dispose();
    }

    private void TellDamage(Exception fault)
    {
        _isDamaged = true;
        _damaged(fault.Message);
    }
}
