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

    // how much the height counts on a wide picture, and the shapes between which it comes to that
    private const float HeightWhenWide = 0.7f;
    private const float UprightTo = 4 / 3f;
    private const float WideFrom = 3 / 4f;

    private static readonly Vector2 Reference = new(640, 1136);

    public UiCanvas(GameObject parent, string name = "")
        : base(parent, name)
    {
        Order = 0;
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
    }

    public float PixelsPerUnit => StandardPixelsPerUnit(Host.View);

    protected internal override Vector2 LocalScale =>
        Scale * (PixelsPerUnit * GameView.WorldHeight / Host.View.Picture.Size.Y);

    private protected override Vector2 Surround => Host.View.Picture.Size / PixelsPerUnit;

    /// <summary>
    /// By the height upright, by the width on very tall pictures, by a mean of both on wide ones. Around the square one
    /// passes into the other, so that nothing jumps while a window is drawn wider.
    /// </summary>
    internal static float StandardPixelsPerUnit(GameView view)
    {
        var size = view.Picture.Size;
        var ratio = size.Y / size.X;
        var wide = Math.Clamp(MathF.Log(ratio / UprightTo) / MathF.Log(WideFrom / UprightTo), 0, 1);
        var byHeight = ratio > TallestByHeight ? 0 : float.Lerp(1, HeightWhenWide, wide);
        return MathF.Pow(size.X / Reference.X, 1 - byHeight) * MathF.Pow(size.Y / Reference.Y, byHeight);
    }
}
