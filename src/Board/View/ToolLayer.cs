using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>The powers of the panel at work: the hammer that swings, the rocket that stands ready.</summary>
internal sealed class ToolLayer(GameObject parent) : BriefLayer<(Sprite Tool, Vector2 Place, bool Swings)>(parent, 0.55)
{
    private const float StrikesAt = 0.4f;

    private readonly Sprite _hammer = parent.Host.Assets.SpriteOrBlank("board/tool-hammer");
    private readonly Sprite _upright = parent.Host.Assets.SpriteOrBlank("board/power-vrocket");
    private readonly Sprite _level = parent.Host.Assets.SpriteOrBlank("board/power-hrocket");

    public void Swing(Vector2 place) => Add((_hammer, place, true));

    public void Ready(PanelPower power, Vector2 place) =>
        Add((power == PanelPower.VerticalRocket ? _upright : _level, place, false));

    protected override void Draw(Painter painter, in (Sprite Tool, Vector2 Place, bool Swings) work, float age)
    {
        if (!work.Swings)
        {
            var grown = 1 - MathF.Pow(1 - Math.Min(age / 0.5f, 1), 3);
            painter.Turned(work.Tool, work.Place,
                grown * (1.5f + 0.05f * MathF.Sin(age * 60)) / SpriteObject.PictureUnits, 0, painter.Shade(Tint));
            return;
        }

        // back, then down on the cell
        var lift = Math.Min(age / 0.26f, 1);
        var fall = Math.Clamp((age - 0.28f) / (StrikesAt - 0.28f), 0, 1);
        var turn = -42 * MathF.Sin(lift * MathF.PI / 2) * (1 - fall * fall) + 55 * fall * fall;
        var place = work.Place + new Vector2(0.75f - 0.3f * fall, 0.55f - 0.35f * fall * fall);
        var alpha = Math.Min(1, Math.Min(age / 0.08f, (0.55f - age) / 0.1f));
        painter.Turned(work.Tool, place, 1.7f / SpriteObject.PictureUnits, turn, painter.Shade(Tint.WithAlpha(alpha)));
    }
}
