using System.Numerics;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Elements.Jelly;

/// <summary>The gleam on the last jellies. It comes while all is at rest, so it must cost no memory.</summary>
internal sealed class ShineLayer(GameObject parent) : BriefLayer<Vector2>(parent, Seconds)
{
    private const float Seconds = 0.8f;
    private const int Sparks = 4;

    private static readonly Colour Pink = Colour.Hex("#FFB6DC");

    private readonly Sprite _glow = parent.Host.Assets.SpriteOrBlank("effects/glow");
    private readonly Sprite _spark = parent.Host.Assets.SpriteOrBlank("effects/spark");

    public void Shine(Vector2 place) => Add(place);

    protected override void Draw(Painter painter, in Vector2 place, float age)
    {
        var share = age / Seconds;
        var light = MathF.Sin(share * MathF.PI);
        painter.Turned(_glow, place, 1.5f / _glow.Size.X, 0, painter.Shade(Pink.WithAlpha(0.6f * light), true));
        var white = painter.Shade(Colour.White.WithAlpha(light), isLight: true);
        for (var i = 0; i < Sparks; i++)
        {
            var (sin, cos) = MathF.SinCos(place.X + i * MathF.Tau / Sparks + share);
            var at = place + new Vector2(cos, sin) * (0.25f + 0.25f * share);
            painter.Turned(_spark, at, 0.32f * light / SpriteObject.PictureUnits, age * 200, white);
        }
    }
}
