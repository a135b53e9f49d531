using System.Buffers;
using System.IO.Compression;
using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Unpacks a page file as it is read, so that a large page is never held in memory beside its texture. From where it is
/// damaged on a page is empty.
/// </summary>
internal sealed unsafe class PageReader : IPixelReader
{
    private const int SqueezedHead = 2 * sizeof(int);

    // so much of a squeezed page is there at a time
    private const int Stretch = 1 << 16;

    private readonly Action<string> _damaged;
    private readonly MemoryMappedFile? _file;
    private readonly MemoryMappedViewAccessor? _view;
    private readonly byte* _packed;
    private readonly int _length;
    private readonly byte[]? _stretch; // of a squeezed page. PERF: lent, so that scrolling the map makes no garbage
    private BrotliDecoder _squeezed;
    private int _unsqueezed = SqueezedHead;
    private PixelRuns.Place _place;
    private int _next;
    private int _end;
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
            if (!File.Exists(file))
                throw new FileNotFoundException("its file is missing");
            _length = (int)new FileInfo(file).Length;
            _file = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
            _view = _file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
            _view.SafeMemoryMappedViewHandle.AcquirePointer(ref _packed);
            if (_length > SqueezedHead && *(int*)_packed == 0)
                _stretch = ArrayPool<byte>.Shared.Rent(Stretch);
            else
                _end = _length / sizeof(int);
        }
        catch (Exception fault) when (fault is IOException or ArgumentException or UnauthorizedAccessException)
        {
            TellDamage(fault);
        }
    }

    public void Read(Span<byte> next)
    {
        var rest = MemoryMarshal.Cast<byte, int>(next);
        try
        {
            while (!rest.IsEmpty && !_isDamaged)
            {
                if (_next == _end && !Refill())
                    throw new InvalidDataException("the pixels end too early");
                var (read, written) = _place.Unpack(Packed[_next.._end], rest);
                _next += read;
                rest = rest[written..];
            }
        }
        catch (InvalidDataException fault)
        {
            TellDamage(fault);
        }
        if (_isDamaged)
            next.Clear();
    }

    public void Dispose()
    {
        _squeezed.Dispose();
        if (_stretch is not null)
            ArrayPool<byte>.Shared.Return(_stretch);
        if (_packed != null)
            _view!.SafeMemoryMappedViewHandle.ReleasePointer();
        _view?.Dispose();
        _file?.Dispose();
    }

    private ReadOnlySpan<int> Packed => _stretch is null
        ? new ReadOnlySpan<int>(_packed, _length / sizeof(int)) : MemoryMarshal.Cast<byte, int>(_stretch.AsSpan());

    private bool Refill()
    {
        if (_stretch is null)
            return false;
        var rest = new ReadOnlySpan<byte>(_packed + _unsqueezed, _length - _unsqueezed);
        _squeezed.Decompress(rest, _stretch.AsSpan(0, Stretch), out var read, out var length);
        _unsqueezed += read;
        (_next, _end) = (0, length / sizeof(int));
        return _end > 0;
    }

    private void TellDamage(Exception fault)
    {
        _isDamaged = true;
        _damaged(fault.Message);
    }
}
