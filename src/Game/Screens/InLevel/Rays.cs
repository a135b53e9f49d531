using System.Numerics;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Rays of light that turn behind what the player should look at.</summary>
internal sealed class Rays(GameObject parent, float length) : UiRect(parent)
{
    private const int Beams = 12;
    private const float DegreesPerSecond = 40;

    private static readonly Colour Gold = Colour.Hex("#FFD86A");

    private readonly Sprite _beam = parent.Host.Assets.SpriteOrBlank("effects/beam");

    protected override bool MovesForEver => true;

    protected override void Draw(Painter painter)
    {
        var light = painter.Shade(Gold.WithAlpha(0.75f), isLight: true);
        for (var ray = 0; ray < Beams; ray++)
        {
            var (sin, cos) = MathF.SinCos(
                (ray * 360f / Beams + (float)Host.Clock.Game * DegreesPerSecond) * MathF.PI / 180);
            Beam.Draw(painter, _beam, Vector2.Zero, new Vector2(cos, sin) * length, length * 0.3f, light, 0);
        }
    }
}
