using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>Rockets that fly out of their cell over the edge of the board, each on its tail of light.</summary>
internal sealed class RocketLayer(GameObject parent)
    : BriefLayer<(Vector2 From, Direction Side, float Steps, Colour Tail)>(parent, 0.9)
{
    /// <summary>Cells a second.</summary>
    public const double Speed = 26;

    private const float FadeTime = 0.28f;

    private static readonly Colour Warm = Colour.Hex("#FFF0B8");
    private static readonly Colour Cool = Colour.Hex("#9FE4FF");

    private readonly Sprite _upright = parent.Host.Assets.SpriteOrBlank("board/power-vrocket");
    private readonly Sprite _level = parent.Host.Assets.SpriteOrBlank("board/power-hrocket");
    private readonly Sprite _beam = parent.Host.Assets.SpriteOrBlank("effects/beam");
    private readonly Sprite _glow = parent.Host.Assets.SpriteOrBlank("effects/glow");

    /// <summary>The panel's own rockets have blue tails.</summary>
    public void Fly(Vector2 from, Direction side, int steps, bool isTool) =>
        Add((from, side, steps, isTool ? Cool : Warm));

    protected override void Draw(
        Painter painter, in (Vector2 From, Direction Side, float Steps, Colour Tail) rocket, float age)
    {
        var way = rocket.Side switch
        {
            Direction.Up => Vector2.UnitY,
            Direction.Down => -Vector2.UnitY,
            Direction.Left => -Vector2.UnitX,
            _ => Vector2.UnitX,
        };
        var flown = Math.Min(age * (float)Speed, rocket.Steps);
        var gone = Math.Clamp((age - rocket.Steps / (float)Speed) / FadeTime, 0, 1);
        var head = rocket.From + way * flown;
        var light = painter.Shade(rocket.Tail.WithAlpha(0.95f * (1 - gone)), isLight: true);
        var faint = painter.Shade(rocket.Tail.WithAlpha(0.3f * (1 - gone)), isLight: true);
        Beam.Draw(painter, _beam, rocket.From, head, 1.5f * (1 - gone * 0.7f), faint, light);
        if (gone > 0)
            return;
        painter.Turned(_glow, head, 2.1f / _glow.Size.X, 0, light);
        var isUpright = rocket.Side is Direction.Up or Direction.Down;
        var isBack = rocket.Side is Direction.Down or Direction.Left;
        painter.Turned(isUpright ? _upright : _level, head, 1.25f / SpriteObject.PictureUnits, isBack ? 180 : 0,
            painter.Shade(Tint));
    }
}
