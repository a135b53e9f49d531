using System.Numerics;
using Marrowbloom.Board.Moves;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Board.View;

/// <summary>
/// Two powers that wind up before they go off as one: larger than life, with the board in the dark around them.
/// </summary>
internal sealed class ComboLayer(GameObject parent)
    : BriefLayer<(Combination What, Sprite First, Sprite Second, Vector2 Place)>(parent, 1.3)
{
    private const float Unit = 1 / SpriteObject.PictureUnits;
    private const int Rays = 9;

    private static readonly Colour Dusk = Colour.Hex("#2A0F3A");
    private static readonly Colour Gold = Colour.Hex("#FFE27A");

    // it points to the right
    private readonly Sprite _rocket = parent.Host.Assets.SpriteOrBlank("board/power-hrocket");
    private readonly Sprite _glow = parent.Host.Assets.SpriteOrBlank("effects/glow");
    private readonly Sprite _beam = parent.Host.Assets.SpriteOrBlank("effects/beam");

    /// <param name="what">What they become.</param>
    /// <param name="first">The picture of the stronger one.</param>
    /// <param name="second">The picture of the other.</param>
    /// <param name="place">Where they go off. Two rainbows fly from here to the middle of the board.</param>
    public void Begin(Combination what, Sprite first, Sprite second, Vector2 place) =>
        Add((what, first, second, place));

    protected override void Draw(
        Painter painter, in (Combination What, Sprite First, Sprite Second, Vector2 Place) pair, float age)
    {
        var share = age / TimeOf(pair.What);
        if (share >= 1)
            return;
        var place = pair.What == Combination.Rainbows
            ? pair.Place * (1 - (float)Ease.InOutSine.At(Math.Min(1, share * 1.6f)))
            : pair.Place;
        var grown = (float)Ease.OutSine.At(share);
        var end = Math.Clamp((share - 0.7f) / 0.3f, 0, 1);
        DrawLight(painter, place, share, grown);
        switch (pair.What)
        {
            case Combination.Rockets:
                Stand(painter, pair.First, place, 1 + 0.6f * grown, 360 * grown, end);
                Stand(painter, pair.Second, place, 1 + 0.6f * grown, 360 * grown, end);
                break;
            case Combination.RocketAndBomb:
                for (var side = 0; side < 4; side++)
                {
                    var turn = side * 90 + 180 * grown;
                    Stand(painter, _rocket, place + Along(turn) * (0.4f + 0.8f * grown), 1 + 0.25f * grown, turn, end);
                }

                Stand(painter, pair.First, place + Tremor(age, end), 1 + 1.1f * grown, 0, end);
                break;
            case Combination.Bombs:
                var apart = 0.62f * MathF.Max(0, 1 - share * 1.5f);
                var circle = Along(900 * share * share) * apart;
                Stand(painter, pair.Second, place - circle, 1 + 1.7f * grown, 0, end);
                Stand(painter, pair.First, place + circle + Tremor(age, end), 1 + 1.7f * grown, 0, end);
                break;
            case Combination.Rainbows:
                var orbit = Along(700 * share) * (0.75f * (1 - share));
                Stand(painter, pair.Second, place - orbit, 1 + 1.6f * grown, -800 * share * share, end);
                Stand(painter, pair.First, place + orbit, 1 + 1.6f * grown, 800 * share * share, end);
                break;
            default:
                var size = MathF.Min(1, (1 - share) * 7);
                Stand(painter, pair.First, place, (1 + 0.9f * grown) * size, 900 * share * share, 0);
                Stand(painter, pair.Second, place, (0.75f + 0.12f * MathF.Sin(age * 22)) * size, 0, 0);
                break;
        }
    }

    /// <summary>Seconds for which the rules wait before it goes off.</summary>
    private static float TimeOf(Combination what) => what switch
    {
        Combination.Rockets => 0.35f,
        Combination.RocketAndBomb => 1.22f,
        Combination.Bombs => 0.9f,
        Combination.Rainbows => 1.05f,
        _ => 1.1f,
    };

    private static Vector2 Along(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos, sin);
    }

    private static Vector2 Tremor(float age, float strength) =>
        new Vector2(MathF.Sin(age * 71), MathF.Cos(age * 59)) * 0.06f * strength;

    private void DrawLight(Painter painter, Vector2 place, float share, float grown)
    {
        var seen = Math.Min(1, Math.Min(share * 5, (1 - share) * 8));
        painter.Turned(_glow, place, 15 / _glow.Size.X, 0, painter.Shade(Dusk.WithAlpha(0.8f * seen)));
        var near = painter.Shade(Gold.WithAlpha(0.6f * seen), isLight: true);
        for (var ray = 0; ray < Rays; ray++)
        {
            var way = Along(ray * 360f / Rays + 60 * share);
            Beam.Draw(painter, _beam, place, place + way * (1.2f + 1.9f * grown), 0.9f, near, 0);
        }

        painter.Turned(_glow, place, (2 + 2.5f * grown) / _glow.Size.X, 0, near);
    }

    // whiter and whiter before it bursts
    private static void Stand(Painter painter, Sprite sprite, Vector2 place, float size, float turn, float heat)
    {
        painter.Turned(sprite, place, size * Unit, turn, painter.Shade(Colour.White));
        if (heat > 0)
            painter.Turned(
                sprite, place, size * Unit, turn, painter.Shade(Colour.White.WithAlpha(heat), isLight: true));
    }
}
