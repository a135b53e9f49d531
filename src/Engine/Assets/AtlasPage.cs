using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Assets;

/// <summary>One texture full of sprites. Its size is known at once; its pixels are read when someone draws from it.</summary>
public sealed class AtlasPage(string name, int width, int height, string file, Action<string> log) : TexturePage
{
    private byte[]? _waiting;

    public string Name => name;

    public override int Width => width;

    public override int Height => height;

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
            PixelRuns.Unpack(File.ReadAllBytes(file), pixels);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            log($"The picture page '{name}' can't be read: {fault.Message}");
            Array.Clear(pixels);
        }
        return pixels;
    }
}
