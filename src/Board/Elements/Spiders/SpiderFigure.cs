using System.Numerics;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Board.Elements.Spiders;

/// <summary>A spider in its web; on its thread while it comes, jumps or falls. A bug has no web.</summary>
internal sealed class SpiderFigure(Spider spider) : Figure(spider)
{
    private const float FallTime = 1.2f;
    private const float Size = 1.15f;

    private static readonly Colour Moonlight = Colour.Hex("#E6DCFF");
    private static readonly Colour Flushed = Colour.Hex("#FFB4B4");

    private SpiderDeed _deed;
    private double _entered = double.MinValue;
    private double _beaten = double.MaxValue;

    public override void OnAppeared()
    {
        _entered = Now;
        Holder.SetSiblingIndex(int.MaxValue);
        Stage.Hear("spiderJump");
    }

    public override void OnActed(int deed)
    {
        base.OnActed(deed);
        _deed = (SpiderDeed)deed;
        if (_deed == SpiderDeed.Laughs)
        {
            Stage.Hear("spiderLaugh");
        }
        else if (_deed == SpiderDeed.Jumps)
        {
            Stage.Hear("spiderJump");
            Stage.Hear("netSpin", delay: 0.3);
        }
    }

    public override float OnLeft()
    {
        if (spider.Form == SpiderKind.Bug)
            return 0;
        _beaten = Now;
        Stage.Lift(this);
        return FallTime;
    }

    public override void Draw(Brush brush)
    {
        var toCome = 1 - (float)Math.Clamp((Now - _entered) / SpiderCrew.EntryTime, 0, 1);
        var fallen = (float)Math.Clamp((Now - _beaten) / FallTime, 0, 1);
        var isJumping = _deed == SpiderDeed.Jumps && SinceAct < SpiderCrew.JumpTime;
        var isLaughing = _deed == SpiderDeed.Laughs && SinceAct < 1;
        var isHurt = Layers < 2;
        var at = new Vector2(0, 0.023f * MathF.Sin(Time * (isLaughing ? 28 : 2.6f)));
        at.Y += fallen * (3 - 16 * fallen);
        at += toCome * toCome / (1 + toCome) * (Corner - Place);
        brush = brush.Scaled(1 + toCome);
        brush.Part(Stage.Picture("effects/glow"), at, 1.25f, alpha: 0.8f, tint: isHurt ? Flushed : Moonlight);
        if (toCome > 0 || isJumping)
            brush.Part(Stage.Picture("creatures/spider-thread"), at);
        else if (fallen == 0 && spider.Form != SpiderKind.Bug)
            brush.Part(Stage.Picture("creatures/spider-web"), scale: 1 + 0.02f * MathF.Sin(Time * 5), alpha: 0.55f);
        brush = brush.Scaled(Size - (_deed == SpiderDeed.Crouches ? Math.Min(0.18f, 0.3f * SinceAct) : 0));
        at /= Size;
        var (step, tumble) = (6 * MathF.Sin(Time * (isJumping || fallen > 0 ? 30 : 4)), 75 * fallen);
        brush.Part(Stage.Picture("creatures/spider-legs-left"), at, turn: step + tumble);
        brush.Part(Stage.Picture("creatures/spider-legs-right"), at, turn: tumble - step);
        brush.Part(Picture, at, turn: tumble, tint: isHurt ? Flushed : null);
        brush.Part(Stage.Picture(fallen > 0 || (!isHurt && Time % 3.7f < 0.1f) ? "creatures/spider-eyes-shut"
            : isHurt ? "creatures/spider-eyes-dizzy" : "creatures/spider-eyes"), at, turn: tumble);
        brush.Part(Stage.Picture(isLaughing ? "creatures/spider-mouth-laugh"
            : isHurt ? "creatures/spider-mouth-worry" : "creatures/spider-mouth"), at, turn: tumble);
        if (isHurt)
            brush.Part(Stage.Picture("creatures/spider-plaster"), at, turn: tumble);
    }
}
