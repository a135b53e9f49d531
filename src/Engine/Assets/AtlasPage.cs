using System.Numerics;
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
    internal AtlasPage Grey => field ??= new(name, width, height, file, log) { IsGrey = true, Pixels = Pixels };

    private bool IsGrey { get; init; }

    private byte[]? Pixels { get; init; }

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
        return IsGrey ? new GreyReader(reader) : reader;
    }

    private sealed class GreyReader(IPixelReader coloured) : IPixelReader
    {
        public void Read(Span<byte> next)
        {
            coloured.Read(next);
            TakeColours(next);
        }

        public void Dispose() => coloured.Dispose();
    }

    private static void TakeColours(Span<byte> pixels)
    {
        for (var i = 0; i < pixels.Length; i += 4)
        {
            // how bright each colour looks, in parts of 256
            var light = (byte)((pixels[i] * 77 + pixels[i + 1] * 150 + pixels[i + 2] * 29) >> 8);
            pixels[i] = pixels[i + 1] = pixels[i + 2] = light;
        }
    }
}
