using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Drawing;

/// <summary>
/// What the window shows: 10 units of the world from top to bottom, the origin in the middle. While the picture may not
/// turn it keeps its shape and is fitted into the window; backdrops fill what is left.
/// </summary>
public sealed class GameView
{
    public const float WorldHeight = 10;

    private readonly InputGate _gate;
    private Vector2 _window;
    private Vector2 _shape;

    internal GameView(InputGate gate, DeviceFacts device)
    {
        _gate = gate;
        Follow(device);
    }

    public Orientation Orientation { get; private set; }

    public bool IsPortrait => Orientation == Orientation.Portrait;

    /// <summary>
    /// Keeps the orientation as it is, whatever becomes of the window. The closed input gate keeps it too.
    /// </summary>
    public bool IsLocked { get; set; }

    /// <summary>The part of the window that shows the game, in pixels from the top left.</summary>
    public Box Picture { get; private set; }

    /// <summary>Whether the window has room beside the picture.</summary>
    public bool HasMargins => Picture.Size != _window;

    /// <summary>The picture was turned or has another size.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Leads from the world to pixels of the window.</summary>
    public Matrix3x2 Matrix
    {
        get
        {
            var scale = Picture.Size.Y / WorldHeight;
            return new Matrix3x2(scale, 0, 0, -scale, Picture.Middle.X, Picture.Middle.Y);
        }
    }

    private bool MayTurn => _shape == default || (!IsLocked && _gate.IsOpen);

    /// <summary>Turns the picture this way, whatever the window's shape, and locks it.</summary>
    public void LockTo(Orientation orientation)
    {
        IsLocked = true;
        if (orientation == Orientation)
            return;
        (Orientation, _shape) = (orientation, new(_shape.Y, _shape.X));
        Fit();
    }

    public Vector2 ToPixels(Vector2 world) => Vector2.Transform(world, Matrix);

    public Vector2 ToWorld(Vector2 pixels) =>
        (pixels - Picture.Middle) * new Vector2(1, -1) * (WorldHeight / Picture.Size.Y);

    /// <summary>
    /// Whether the window has another size, or stands otherwise than the picture, which may turn now.
    /// </summary>
    internal bool IsBehind(DeviceFacts device) =>
        SizeOf(device) != _window || (OrientationOf(_window) != Orientation && MayTurn);

    /// <summary>Takes up the window's size, as far as the picture may turn now.</summary>
    internal void Follow(DeviceFacts device)
    {
        if (!IsBehind(device))
            return;
        var window = _window = SizeOf(device);
        if (OrientationOf(window) == Orientation || MayTurn)
            (Orientation, _shape) = (OrientationOf(window), window);
        Fit();
    }

    private void Fit()
    {
        var size = _shape * Math.Min(_window.X / _shape.X, _window.Y / _shape.Y);
        Picture = new Box((_window - size) / 2, (_window + size) / 2);
        Changed.Emit();
    }

    private static Vector2 SizeOf(DeviceFacts device) => Vector2.Max(new(device.Width, device.Height), Vector2.One);

    private static Orientation OrientationOf(Vector2 window) =>
        window.X > window.Y ? Orientation.Landscape : Orientation.Portrait;
}
