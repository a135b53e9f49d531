using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>The splashes of sugar, in the piece's hue, when pieces pop.</summary>
internal sealed class SplashLayer(GameObject parent, int cells)
    : BriefLayer<(Vector2 Place, Colour Hue, bool IsLight, float Seed)>(parent, 0.75, cells)
{
    private const float SwellTime = 0.06f;
    private const int Drops = 9;
    private const int FewDrops = 5;

    private static readonly Vector2 Gravity = new(0, -9);

    private readonly Sprite _glow = parent.Host.Assets.SpriteOrBlank("effects/glow");
    private readonly Sprite _ring = parent.Host.Assets.SpriteOrBlank("effects/ring");
    private readonly Sprite[] _drops =
        [parent.Host.Assets.SpriteOrBlank("effects/drop"), parent.Host.Assets.SpriteOrBlank("effects/crumb")];

    /// <summary>
    /// Begins at a moment of the game's clock. A light one is for boards where many pieces go at once.
    /// </summary>
    public void Add(Vector2 place, Colour hue, double start, bool isLight) =>
        Add((place, hue, isLight, Host.Effects.Next(0, 1000)), start - Host.Clock.Game);

    protected override void Draw(
        Painter painter, in (Vector2 Place, Colour Hue, bool IsLight, float Seed) splash, float age)
    {
        var hue = painter.Shade(splash.Hue);
        var shine = painter.Shade(Colour.White.WithAlpha(0.85f));
        if (age < 0.22f)
        {
            var flash = age / 0.22f;
            var glow = painter.Shade(splash.Hue.WithAlpha(0.75f * (1 - flash)), isLight: true);
            var ring = painter.Shade(splash.Hue.WithAlpha(0.6f * (1 - flash)), isLight: true);
            painter.Turned(_glow, splash.Place, (0.9f + flash * 0.9f) / _glow.Size.X, 0, glow);
            if (!splash.IsLight)
                painter.Turned(_ring, splash.Place, (0.5f + flash * 0.95f) / _ring.Size.X, 0, ring);
        }

        // the sugar flies when the piece has swollen to its utmost
        age -= SwellTime;
        var count = age < 0 ? 0 : splash.IsLight ? FewDrops : Drops;
        for (var i = 0; i < count; i++)
        {
            // a spread by the golden angle looks like chance and leaves no gap
            var angle = (splash.Seed + i) * 2.39996f;
            var chance = MathF.Abs(MathF.Sin(splash.Seed * 1.7f + i * 12.9898f));
            var life = 0.34f + 0.3f * chance;
            if (age >= life)
                continue;
            var (sin, cos) = MathF.SinCos(angle);
            var flight = (1 - MathF.Exp(-3.6f * age)) / 3.6f * (2.2f + 4.4f * (1 - chance));
            var place = splash.Place + new Vector2(cos, sin * 0.9f + 0.3f) * (0.2f + flight)
                + Gravity * (age * age / 2);
            var size = (0.12f + 0.26f * chance * chance) * Math.Min(1, (life - age) * 5);
            painter.Turned(
                _drops[i % _drops.Length], place, size / SpriteObject.PictureUnits, angle * 60 + age * 400, hue);
            painter.Turned(_drops[0], place + new Vector2(-0.2f, 0.22f) * size,
                size * 0.28f / SpriteObject.PictureUnits, 0, shine);
        }
    }
}
