using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>The light that rises over the board before its pieces are dealt anew.</summary>
internal sealed class RiseLayer(GameObject parent, BoardGrid grid) : BriefLayer<Colour>(parent, 1.3)
{
    /// <summary>Seconds from the foot of the board to its top.</summary>
    public const double Time = 1;

    private readonly Sprite _beam = parent.Host.Assets.SpriteOrBlank("effects/beam");
    private readonly Sprite _spark = parent.Host.Assets.SpriteOrBlank("effects/spark");

    public void Begin()
    {
        Add(Colour.Hex("#8FE8FF"));
        Add(Colour.Hex("#FFE27A"), 0.12);
        Add(Colour.Hex("#FF9FE0"), 0.24);
    }

    protected override void Draw(Painter painter, in Colour hue, float age)
    {
        var y = (Math.Min(age / (float)Time, 1) - 0.5f) * (grid.Rows + 1);
        var half = grid.Columns / 2f;
        var light = painter.Shade(hue.WithAlpha(Math.Min(1, (1.3f - age) * 3)), isLight: true);
        for (var x = 0; x < grid.Columns; x++)
        {
            var (left, right) = (Wave(x), Wave(x + 1));
            Beam.Draw(painter, _beam, left, right, 0.7f, light, light);
            painter.Turned(_spark, left, (0.35f + 0.2f * MathF.Sin(age * 30 + x * 2)) / SpriteObject.PictureUnits,
                age * 200, light);
        }

        Vector2 Wave(int x) => new(x - half, y + 0.28f * MathF.Sin(x * 1.9f + age * 14));
    }
}
