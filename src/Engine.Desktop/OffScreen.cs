using Marrowbloom.Engine.Desktop.Drawing;
using Marrowbloom.Engine.Desktop.Platform;
using Marrowbloom.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop;

/// <summary>
/// Draws with the real renderer where nobody looks: no window, no display. All calls must come from the thread that
/// made the first one in this process.
/// </summary>
public sealed class OffScreen : IDisposable
{
    // made once and kept: the graphics library can't be opened a second time in one process
    private static GraphicsDeviceManager? _graphics;

    private readonly Renderer _renderer;
    private RenderTarget2D? _target;

    /// <exception cref="NoSuitableGraphicsDeviceException">There is no OpenGL here.</exception>
    public OffScreen()
    {
        _graphics ??= Open();
        _renderer = new Renderer(Device);
    }

    /// <inheritdoc cref="PageTextures.Made"/>
    internal long TexturesMade => _renderer.TexturesMade;

    internal GraphicsDevice Device => _graphics!.GraphicsDevice;

    internal RenderTarget2D Target => _target ?? throw new InvalidOperationException("nothing is drawn yet");

    public void Draw(DrawList picture)
    {
        if (_target?.Width != picture.Width || _target.Height != picture.Height)
        {
            _target?.Dispose();
            _target = new RenderTarget2D(Device, picture.Width, picture.Height);
        }

        Device.SetRenderTarget(_target);
        _renderer.Draw(picture);
        Device.SetRenderTarget(null);
    }

    /// <summary>
    /// The picture that was drawn last: four bytes a pixel (red, green, blue, alpha), rows from the top.
    /// </summary>
    public byte[] ReadPixels()
    {
        var pixels = new byte[Target.Width * Target.Height * 4];
        Target.GetData(pixels);
        return pixels;
    }

    /// <summary>Writes the picture that was drawn last.</summary>
    public void SavePng(string file)
    {
        using var stream = File.Create(file);
        Target.SaveAsPng(stream, Target.Width, Target.Height);
    }

    /// <summary>Writes any pixels, in the form of <see cref="ReadPixels"/>.</summary>
    public void SavePng(string file, byte[] pixels, int width)
    {
        using var picture = new Texture2D(Device, width, pixels.Length / 4 / width);
        picture.SetData(pixels);
        using var stream = File.Create(file);
        picture.SaveAsPng(stream, picture.Width, picture.Height);
    }

    public void Dispose()
    {
        _target?.Dispose();
        _renderer.Dispose();
    }

    private static GraphicsDeviceManager Open()
    {
        Sdl.DrawOffScreen();
        var graphics = new GraphicsDeviceManager(new Game()) { GraphicsProfile = GraphicsProfile.HiDef };
        graphics.ApplyChanges();
        return graphics;
    }
}
