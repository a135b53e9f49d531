using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>Bolts of sugar lightning from a rainbow to the pieces that it strikes.</summary>
internal sealed class BoltLayer(GameObject parent) : BriefLayer<(Vector2 From, Vector2 To, Colour Hue)>(parent, 0.75)
{
    private const int Pieces = 7;
    private const float Flicker = 0.05f;

    private readonly Sprite _beam = parent.Host.Assets.SpriteOrBlank("effects/beam");
    private readonly Sprite _glow = parent.Host.Assets.SpriteOrBlank("effects/glow");

    public void Strike(Vector2 from, Vector2 to, Colour hue) => Add((from, to, hue));

    protected override void Draw(Painter painter, in (Vector2 From, Vector2 To, Colour Hue) bolt, float age)
    {
        var reach = Math.Min(age / 0.09f, 1);
        var fade = Math.Clamp((0.75f - age) / 0.3f, 0, 1);
        var glow = painter.Shade(bolt.Hue.WithAlpha(0.8f * fade), isLight: true);
        var core = painter.Shade(Colour.White.WithAlpha(0.9f * fade), isLight: true);
        var side = new Vector2(bolt.From.Y - bolt.To.Y, bolt.To.X - bolt.From.X);
        var length = side.Length();
        if (length > 0)
            side /= length;

        Span<Vector2> joints = stackalloc Vector2[Pieces + 1];
        joints[0] = bolt.From;
        var wave = (int)(age / Flicker) * 1.7f + bolt.To.X * 3 + bolt.To.Y;
        for (var i = 1; i <= Pieces; i++)
        {
            var bend = i == Pieces ? 0 : MathF.Sin(wave + i * 2.4f) * Math.Min(0.26f, length * 0.07f);
            joints[i] = Vector2.Lerp(bolt.From, bolt.To, reach * i / Pieces) + side * bend;
        }

        var before = Across(joints, 0);
        for (var i = 1; i <= Pieces; i++)
        {
            var next = Across(joints, i);
            Beam.Draw(painter, _beam, joints[i - 1], before * 0.25f, joints[i], next * 0.25f, glow, glow);
            Beam.Draw(painter, _beam, joints[i - 1], before * 0.085f, joints[i], next * 0.085f, core, core);
            before = next;
        }

        painter.Turned(_glow, joints[Pieces], (1.5f + 0.25f * MathF.Sin(age * 40)) / _glow.Size.X, 0, glow);
    }

    // At right angles to the bolt. Where two pieces meet, it halves their angle: both end there, without a gap.
    private static Vector2 Across(ReadOnlySpan<Vector2> joints, int i)
    {
        var sum = Normal(joints, Math.Max(i, 1)) + Normal(joints, Math.Min(i + 1, Pieces));
        return sum / Math.Max(sum.LengthSquared() / 2, 0.5f);
    }

    private static Vector2 Normal(ReadOnlySpan<Vector2> joints, int piece)
    {
        var along = joints[piece] - joints[piece - 1];
        return along == Vector2.Zero ? along : Vector2.Normalize(new Vector2(-along.Y, along.X));
    }
}
