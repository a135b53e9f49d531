using System.Numerics;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Doors;

/// <summary>
/// A swinging cage. Behind an open door the bird hops and beats its wings; freed, it flies off to a side.
/// </summary>
internal sealed class BirdCageFigure(BirdCage cage) : Figure(cage)
{
    private const float FlightTime = 1.5f;

    private static readonly Vector2 Ring = new(0, 0.406f);

    private bool _isOpen;
    private double _freed = double.MaxValue;

    public override void OnActed(int deed)
    {
        base.OnActed(deed);
        _isOpen = !_isOpen;
        Stage.Hear(_isOpen ? "cageDoorOpen" : "cageDoorClose");
    }

    public override float OnLeft()
    {
        base.OnLeft();
        if (Layers > 0)
            return 0;
        Stage.Hear("birdFlying", delay: 0.3);
        Stage.Lift(this);
        _freed = Now;
        return FlightTime;
    }

    public override void Draw(Brush brush)
    {
        if (Now >= _freed)
        {
            var share = Math.Min(1, (float)(Now - _freed) / FlightTime);
            var way = share * share;
            DrawBird(brush, new((Place.X > 0 ? -7 : 7) * way, 0.5f * share + 7 * way * way), 1,
                Math.Min(1, 5 - 5 * share));
            return;
        }

        var swing = 2 * MathF.Sin(Time * 2.2f);
        if (_isOpen)
            brush.Part(Stage.Picture("effects/glow"), scale: 1.35f, alpha: 0.75f + 0.2f * MathF.Sin(Time * 6),
                tint: Sprays.Honey);
        brush.PartAbout(Ring, swing, Stage.Picture("creatures/birdcage-back"));
        DrawBird(brush, new(0, _isOpen ? 0.04f * MathF.Abs(MathF.Sin(Time * 6)) : 0), _isOpen ? 0.3f : 0, 1);
        if (!_isOpen)
            brush.PartAbout(Ring, swing, Stage.Picture("creatures/birdcage-door"));
        brush.Part(Picture, turn: swing);
        if (_isOpen)
            brush.Stretched(Stage.Picture("creatures/birdcage-door-open"), new(Math.Min(1, SinceAct / 0.15f), 1));
    }

    private void DrawBird(Brush brush, Vector2 at, float beat, float alpha)
    {
        var wing = Stage.Picture(beat < 1 ? "creatures/birdcage-wing" : "creatures/birdcage-wing-spread");
        var turn = 40 * beat * MathF.Sin(Time * 5 * MathF.Tau);
        brush.Part(wing, at, turn: turn, alpha: alpha);
        brush.Mirrored(wing, at, turn: turn, alpha: alpha);
        brush.Part(Stage.Picture("creatures/birdcage-bird"), at, alpha: alpha);
    }
}
