using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>
/// The whole picture as an interface rectangle, about 640 units wide upright. Board and interface share one world, so
/// that things of both can meet at one place.
/// </summary>
public sealed class UiCanvas : UiRect
{
    private const float TallestByHeight = 1.8f;

    private static readonly Vector2 Reference = new(640, 1136);

    public UiCanvas(GameObject parent, string name = "")
        : base(parent, name)
    {
        Order = 0;
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
    }

    /// <summary>Scales by the height alone: upright 1136 units, wide 568. So does the map.</summary>
    public bool ScalesByHeight { get; init; }

    public float PixelsPerUnit => ScalesByHeight
        ? Host.View.Picture.Size.Y / (Host.View.IsPortrait ? Reference.Y : Reference.Y / 2)
        : StandardPixelsPerUnit(Host.View);

    protected internal override Vector2 LocalScale =>
        Scale * (PixelsPerUnit * GameView.WorldHeight / Host.View.Picture.Size.Y);

    private protected override Vector2 Surround => Host.View.Picture.Size / PixelsPerUnit;

    /// <summary>By the height upright, by the width on very tall pictures, by a mean of both on wide ones.</summary>
    internal static float StandardPixelsPerUnit(GameView view)
    {
        var size = view.Picture.Size;
        var byHeight = !view.IsPortrait ? 0.7f : size.Y > size.X * TallestByHeight ? 0 : 1;
        return MathF.Pow(size.X / Reference.X, 1 - byHeight) * MathF.Pow(size.Y / Reference.Y, byHeight);
    }
}
