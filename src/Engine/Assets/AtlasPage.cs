using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// One texture full of sprites. Its size is known at once; its pixels are read when someone draws from it.
/// </summary>
public sealed class AtlasPage(string name, int width, int height, string file, Action<string> log) : TexturePage
{
    /// <summary>A page whose pixels are held in memory, as those of a picture from outside are.</summary>
    internal AtlasPage(string name, int width, int height, byte[] pixels)
        : this(name, width, height, "", static _ => { }) => Pixels = pixels;

    public string Name => name;

    public override int Width => width;

    public override int Height => height;

    public override bool IsScaled => true;

    /// <summary>One pixel in texture coordinates.</summary>
    internal Vector2 Texel { get; } = new(1f / width, 1f / height);

    /// <summary>The same page without its colours.</summary>
    internal AtlasPage Grey => field ??= Dyed(TakeColours);

    private byte[]? Pixels { get; init; }

    private Action<Span<uint>>? Dye { get; init; }

    private int Around { get; init; }

    /// <summary>The same page in other colours: dyed while it is unpacked, it costs nothing on the disk.</summary>
    /// <param name="dye">Changes some pixels: premultiplied, red in the lowest byte, alpha in the highest.</param>
    /// <param name="around">How many rows above and below a pixel count for its new colour.</param>
    public AtlasPage Dyed(Action<Span<uint>> dye, int around = 0) =>
        new(name, width, height, file, log) { Pixels = Pixels, Dye = dye, Around = around };

    /// <summary>Fetches the page's file from the disk, so that it opens at once when it is drawn from.</summary>
    public void Preload()
    {
        if (File.Exists(file))
        {
            using (var packed = File.OpenRead(file))
                packed.CopyTo(Stream.Null);
        }
    }

    /// <summary>All pixels at once, for tools.</summary>
    public override byte[] LoadPixels()
    {
        var pixels = new byte[width * height * 4];
        using var reader = OpenPixels();
        reader.Read(pixels);
        return pixels;
    }

    /// <summary>Reads the page from its file. What is damaged is empty and told to the log.</summary>
    public override IPixelReader OpenPixels()
    {
        var reader = Pixels is not null ? ReaderOf(Pixels)
            : new PageReader(file, width * height, fault => log($"The picture page '{name}' can't be read: {fault}"));
        return Dye is null ? reader : new DyedPixels(reader, Dye, width * height, width * Around);
    }

    // A page is read strip by strip, and must look the same however high these are: each is dyed together with what lies
    // around it.
    private sealed class DyedPixels(IPixelReader pixels, Action<Span<uint>> dye, int length, int around) : IPixelReader
    {
        // as they were drawn, those around the place where the last strip ended
        private readonly uint[] _kept = ArrayPool<uint>.Shared.Rent(around * 2);
        private int _given;
        private int _read;

        public void Read(Span<byte> next)
        {
            var strip = MemoryMarshal.Cast<byte, uint>(next);
            var end = _given + strip.Length;
            var (first, last) = (Math.Max(0, _given - around), Math.Min(length, end + around));
            var lent = ArrayPool<uint>.Shared.Rent(last - first);
            var rows = lent.AsSpan(0, last - first);
            _kept.AsSpan(0, _read - first).CopyTo(rows);
            pixels.Read(MemoryMarshal.AsBytes(rows[(_read - first)..]));
            rows[(Math.Max(0, end - around) - first)..].CopyTo(_kept);
            dye(rows);
            rows.Slice(_given - first, strip.Length).CopyTo(strip);
            (_given, _read) = (end, last);
            ArrayPool<uint>.Shared.Return(lent);
        }

        public void Dispose()
        {
            ArrayPool<uint>.Shared.Return(_kept);
            pixels.Dispose();
        }
    }

    private static void TakeColours(Span<uint> pixels)
    {
        foreach (ref var pixel in pixels)
        {
            // how bright each colour looks, in parts of 256
            var light = ((pixel & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel >> 16 & 255) * 29) >> 8;
            pixel = (pixel & 0xFF000000) | light * 0x010101;
        }
    }
}
