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

    private readonly Action<string> _damaged;
    private readonly MemoryMappedFile? _file;
    private readonly MemoryMappedViewAccessor? _view;
    private readonly byte* _packed;
    private readonly int _length;
    private byte* _inflated;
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
            if (!File.Exists(file))
                throw new FileNotFoundException("its file is missing");
            _length = (int)new FileInfo(file).Length;
            _file = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
            _view = _file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
            _view.SafeMemoryMappedViewHandle.AcquirePointer(ref _packed);
            if (_length > SqueezedHead && *(int*)_packed == 0)
                _length = Inflate(pixels, out _inflated);
        }
        catch (Exception fault) when (fault is IOException or ArgumentException or UnauthorizedAccessException
            or InvalidDataException)
        {
            TellDamage(fault);
        }
    }

    public void Read(Span<byte> next)
    {
        try
        {
            if (!_isDamaged)
                _place.Unpack(new ReadOnlySpan<byte>(_inflated != null ? _inflated : _packed, _length), next);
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
        if (_packed != null)
            _view!.SafeMemoryMappedViewHandle.ReleasePointer();
        NativeMemory.Free(_inflated);
        _inflated = null;
        _view?.Dispose();
        _file?.Dispose();
    }

    // PERF: outside the managed heap, so that scrolling the map makes no garbage
    private int Inflate(int pixels, out byte* inflated)
    {
        inflated = null;
        var length = ((int*)_packed)[1];
        if (length <= 0 || length > 2L * sizeof(int) * pixels)
            throw new InvalidDataException("its length doesn't fit the page");
        inflated = (byte*)NativeMemory.Alloc((nuint)length);
        using var deflate = new DeflateStream(
            new UnmanagedMemoryStream(_packed + SqueezedHead, _length - SqueezedHead), CompressionMode.Decompress);
        deflate.ReadExactly(new Span<byte>(inflated, length));
        return length;
    }

    private void TellDamage(Exception fault)
    {
        _isDamaged = true;
        _damaged(fault.Message);
    }
}
