using System.Numerics;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Assets;

/// <summary>One texture full of sprites. Its size is known at once; its pixels are read when someone draws from it.</summary>
public sealed class AtlasPage(string name, int width, int height, string file, Action<string> log) : TexturePage
{
    private byte[]? _waiting;

    public string Name => name;

    public override int Width => width;

    public override int Height => height;

    public override bool IsScaled => true;

    /// <summary>One pixel in texture coordinates.</summary>
    internal Vector2 Texel { get; } = new(1f / width, 1f / height);

    /// <summary>The same page without its colours.</summary>
    internal AtlasPage Grey => field ??= new(name, width, height, file, log) { IsGrey = true };

    private bool IsGrey { get; init; }

    /// <summary>Reads the pixels ahead, so that the next <see cref="LoadPixels"/> has them at once.</summary>
    public void Preload() => _waiting ??= Read();

    /// <summary>
    /// The pixels, handed over and not kept: the caller makes a texture of them once. A damaged page is empty and told to
    /// the log.
    /// </summary>
    public override byte[] LoadPixels()
    {
        var pixels = _waiting ?? Read();
        _waiting = null;
        return pixels;
    }

    private byte[] Read()
    {
        var pixels = GC.AllocateUninitializedArray<byte>(width * height * 4);
        try
        {
            if (file.Length == 0) throw new FileNotFoundException("its file is missing");
            PixelRuns.Unpack(File.ReadAllBytes(file), pixels);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            log($"The picture page '{name}' can't be read: {fault.Message}");
            Array.Clear(pixels);
        }
        if (IsGrey) TakeColours(pixels);
        return pixels;
    }

    private static void TakeColours(byte[] pixels)
    {
        for (var i = 0; i < pixels.Length; i += 4)
        {
            // how bright each colour looks, in parts of 256
            var light = (byte)((pixels[i] * 77 + pixels[i + 1] * 150 + pixels[i + 2] * 29) >> 8);
            pixels[i] = pixels[i + 1] = pixels[i + 2] = light;
        }
    }
}
