using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The hand that taps what the player is to tap.</summary>
internal sealed class PointingHand : UiImage
{
    private const float DrawnSlant = 30;
    private const float SizeOnBoard = 1.1f;

    // off the cell's middle, so that its piece can be told
    private const float FingerOffset = 0.16f;

    private static readonly float[] Slants = [DrawnSlant, -DrawnSlant, 70, -70, 110, -110, 150, -150];

    /// <param name="parent">What it stands in.</param>
    /// <param name="place">Where its finger taps.</param>
    /// <param name="size">How tall it is, in the parent's units.</param>
    /// <param name="slant">Where it comes from, in degrees: 0 from below, 90 from the right, -90 from the left.</param>
    public PointingHand(GameObject parent, Vector2 place, float size, float slant = DrawnSlant)
        : base(parent, "ui/hand")
    {
        var side = new Vector2(slant < 0 ? -1 : 1, 1);
        Size = new(size);
        Pivot = new(0.32f, 0.86f);
        Position = place;
        Turn = slant - side.X * DrawnSlant;
        Alpha = 0;
        this.FadeTo(1, 0.12);
        Scale = 1.12f * side;
        this.ScaleTo(0.94f * side, 0.42).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }

    /// <summary>Points at a cell from the side where it hides least.</summary>
    /// <param name="board">What it stands in; a cell is 1 wide there.</param>
    /// <param name="cell">The cell's middle.</param>
    /// <param name="worthAt">How much it matters that a place stays in sight.</param>
    public static PointingHand Over(GameObject board, Vector2 cell, Func<Vector2, int> worthAt)
    {
        var slant = Slants.MinBy(slant => Palm(Towards(slant)).Sum(place => worthAt(cell + place)));
        return new(board, cell + FingerOffset * Towards(slant), SizeOnBoard, slant);
    }

    private static Vector2 Towards(float slant)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(slant));
        return new(sine, -cosine);
    }

    private static IEnumerable<Vector2> Palm(Vector2 way) =>
        from along in (float[])[0.7f, 1.05f]
        from across in (float[])[-0.25f, 0, 0.25f]
        select along * way + across * new Vector2(-way.Y, way.X);
}
