/*
 * Draws the rocket from times since its last hit and last act. Refresh turns the hits left into a
 * stage, and Draw slides from the stage before to the new one, so that the fuse burns down
 * smoothly. At stage 0 a flame takes the place of the fuse. On launch OnActed sends off a flying
 * copy, while Draw hides the rocket and then lets the next one grow.
 */
using System.Numerics;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.ColourRockets;

/// <summary>
/// The rocket with its number, and a fuse along which a spark runs to its foot. With one hit left it is lit.
/// </summary>
internal sealed class ColourRocketFigure(ColourRocket rocket) : Figure(rocket)
{
    private const float Size = 0.86f;
    private const float BurnTime = 0.5f;
    private const float AwayTime = 0.3f;
    private const float GrowTime = 0.25f;
    private const int KnotsPerStage = 5;

    private static readonly Curve Straight = new(0.75, (0, 0), (0, 0));

    // where the fuse of a rocket that points up ends with one to five hits left
    private static readonly Vector2[] Fuse =
        [new(0, -0.42f), new(-0.33f, -0.44f), new(-0.45f, -0.18f), new(-0.43f, 0.12f), new(-0.36f, 0.38f)];

    /// <summary>
    /// Both are hits left less one, at most 4: Draw slides from the first to the second.
    /// </summary>
    private float _before;
    private float _stage;
    private bool _isReady;

    /// <summary>
    /// Up is 0 and each further way a quarter turn clockwise, so right is -90 degrees.
    /// </summary>
    private float Turn => -90 * (int)rocket.Way;

    public override void Refresh()
    {
        base.Refresh();
        (_before, _stage) = (_stage, Math.Min(Number!.Value, Fuse.Length) - 1);
        _isReady = rocket.IsReady;
    }

    public override void OnActed(int deed)
    {
        base.OnActed(deed);
        // With both ends equal the slide in Draw stands still, and the fuse does not run during
        // the take-off.
        _before = _stage;
        Stage.Fly(Picture, Place, Place + Turned(new(0, 15)), 0.75, curve: Straight);
    }

    public override void Draw(Brush brush)
    {
        // Zero or less for the first 0.3 seconds, when nothing is drawn, and full size at 0.55.
        var grown = Math.Min(1, (SinceAct - AwayTime) / GrowTime);
        if (grown <= 0)
            return;
        // From three hits left to two the stage goes from 2 to 1, and is at 1.5 after 0.25
        // seconds.
        var stage = float.Lerp(_before, _stage, Math.Min(1, SinceHit / BurnTime));
        var shake = new Vector2(stage > 0 ? 0 : (_isReady ? 0.03f : 0.008f) * MathF.Sin(Time * 55), 0);
        // Drawn before the rocket, so that the rocket covers the top of the flame.
        if (stage <= 0)
            DrawFlame(brush);
        brush.Part(Picture, shake, Size * grown);
        if (stage > 0)
            DrawFuse(brush, stage, grown);
        brush.Left(Number!.Value, swell: grown - 1);
    }

    private void DrawFlame(Brush brush)
    {
        var length = (_isReady ? 0.6f : 0.4f) + 0.06f * MathF.Sin(Time * 31);
        // the flame turns about the top of its sheet
        brush.Part(Stage.Picture("blocks/colour-rocket-flame"), Turned(new(0, -0.36f)) - new Vector2(0, 0.5f), length,
            Turn);
    }

    private void DrawFuse(Brush brush, float stage, float alpha)
    {
        var knot = Stage.Picture("blocks/colour-rocket-fuse");
        // Five knots to a stage and one at the start: stage 2 draws 11.
        for (var i = 0; i <= stage * KnotsPerStage; i++)
            brush.Part(knot, FuseAt((float)i / KnotsPerStage), alpha: alpha);
        // A fuse at its full length, with five or more hits left, has no spark yet.
        if (stage >= Fuse.Length - 1)
            return;
        var (spark, flicker) = (Stage.Picture("effects/spark"), 0.05f * MathF.Sin(Time * 23));
        brush.Part(spark, FuseAt(stage), 0.46f + flicker, Time * 200, alpha, Sprays.Fire);
        brush.Part(spark, FuseAt(stage), 0.3f - flicker, Time * -260, alpha);
    }

    private Vector2 FuseAt(float stage)
    {
        // Held at the last but one point, so that stage 4 ends on the last point and does not read
        // past it.
        var from = Math.Min((int)stage, Fuse.Length - 2);
        return Turned(Vector2.Lerp(Fuse[from], Fuse[from + 1], stage - from));
    }

    /// <summary>
    /// Places are written for a rocket that points up: for one that points right, (0, 15) becomes
    /// (15, 0).
    /// </summary>
    private Vector2 Turned(Vector2 place) =>
        Vector2.Transform(place, Matrix3x2.CreateRotation(float.DegreesToRadians(Turn)));
}
