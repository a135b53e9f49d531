using Marrowbloom.Engine.Desktop.Drawing;
using Marrowbloom.Engine.Desktop.Platform;
using Marrowbloom.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop;

/// <summary>
/// Draws with the real renderer where nobody looks: no window, no display. All calls must come from the thread that made
/// the first one in this process.
/// </summary>
public sealed class OffScreen : IDisposable
{
    private readonly Game _game;
    private readonly GraphicsDeviceManager _graphics;
    private readonly Renderer _renderer;
    private RenderTarget2D? _target;

    /// <exception cref="NoSuitableGraphicsDeviceException">There is no OpenGL here.</exception>
    public OffScreen()
    {
        Sdl.DrawOffScreen();
        _game = new Game();
        _graphics = new GraphicsDeviceManager(_game) { GraphicsProfile = GraphicsProfile.HiDef };
        _graphics.ApplyChanges();
        _renderer = new Renderer(_graphics.GraphicsDevice);
    }

    /// <summary>Draws a picture and returns its pixels: four bytes each (red, green, blue, alpha), rows from the top.</summary>
    public byte[] Draw(DrawList picture)
    {
        var device = _graphics.GraphicsDevice;
        if (_target?.Width != picture.Width || _target.Height != picture.Height)
        {
            _target?.Dispose();
            _target = new RenderTarget2D(device, picture.Width, picture.Height);
        }

        device.SetRenderTarget(_target);
        _renderer.Draw(picture);
        device.SetRenderTarget(null);
        var pixels = new byte[picture.Width * picture.Height * 4];
        _target.GetData(pixels);
        return pixels;
    }

    /// <summary>Writes the picture that was drawn last.</summary>
    public void SavePng(string file)
    {
        using var stream = File.Create(file);
        (_target ?? throw new InvalidOperationException("nothing is drawn yet")).SaveAsPng(stream, _target.Width, _target.Height);
    }

    public void Dispose()
    {
        _target?.Dispose();
        _renderer.Dispose();
        _graphics.Dispose();
        _game.Dispose();
    }
}
