using System.Numerics;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.BigBombs;

/// <summary>
/// A bomb in a shell of panels, with a burning fuse. Without panels it throbs, and at the end it swells.
/// </summary>
internal sealed class BigBombFigure(BigBomb bomb) : BigFigure(bomb)
{
    private const float DropTime = 0.45f;

    private static readonly Parts Big = new("kitchen/bigbomb", new(202, 36), new(149, 43), 0.75f);
    private static readonly Parts Huge = new("kitchen/hugebomb", new(316, 67), new(227, 65), 1.2f);

    private readonly Parts _parts = bomb.Form.Variant == 1 ? Big : Huge;

    public override float OnLeft()
    {
        Stage.Shake(0.12f, 0.35);
        return base.OnLeft();
    }

    public override void Draw(Brush brush)
    {
        var swell = Layers switch
        {
            0 => 0.12f * Progress(SinceHit, 0, 0.4f),
            1 => 0.025f * MathF.Sin(Time * 2 * MathF.Tau),
            _ => 0,
        };
        brush = brush.Within(Matrix3x2.CreateScale(1 + swell));
        brush.Part(Stage.Picture(_parts.Core));
        for (var panel = 1; panel < Layers; panel++)
            brush.Part(Stage.Picture(_parts.Panel, panel));
        if (Layers > 1)
            brush.Part(Stage.Picture(_parts.Rope));
        brush.Part(Stage.Picture(_parts.Cap));
        var flicker = 1 + 0.1f * MathF.Sin(Time * 17) + 0.06f * MathF.Sin(Time * 29);
        brush.Part(Stage.Picture("kitchen/bigbomb-spark"), Spot(Layers > 1 ? _parts.FuseEnd : _parts.CapTop),
            _parts.SparkSize * flicker, Time * 60);
        if (Layers > 0 && SinceHit / DropTime is < 1 and var share)
        {
            brush.Part(Stage.Picture(_parts.Panel, Layers), new(0.5f * share, 0.5f * share - 1.2f * share * share),
                turn: -25 * share, alpha: 1 - share * share);
        }
    }

    private sealed record Parts(string Stem, Vector2 FuseEnd, Vector2 CapTop, float SparkSize)
    {
        public string Core { get; } = Stem + "-core";

        public string Panel { get; } = Stem + "-panel-?";

        public string Rope { get; } = Stem + "-rope";

        public string Cap { get; } = Stem + "-cap";
    }
}
