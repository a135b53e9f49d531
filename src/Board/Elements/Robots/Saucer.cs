using System.Numerics;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Robots;

/// <summary>Waits at the end of a column, and lights up for good once a robot has come near.</summary>
internal sealed class Saucer(Origin origin) : Mark(origin, Hovering)
{
    private const int Wakes = 0;
    private const int Beams = 1;

    private static readonly ElementLook Hovering = new("kitchen/saucer") { Layer = FigureLayer.Front };

    /// <summary>The way of the robots that it takes.</summary>
    public Direction Way => (Direction)Form.Variant;

    public void Wake() => Act(Wakes);

    public void Take(Robot robot)
    {
        Level.Changes.Remove(robot);
        Act(Beams);
    }

    public override Figure MakeFigure() => new SaucerFigure(this);

    private sealed class SaucerFigure(Saucer saucer) : Figure(saucer)
    {
        private const float AwayTime = 3;

        private bool _isAwake;
        private bool _hasTaken;

        public override void OnActed(int deed)
        {
            base.OnActed(deed);
            (_isAwake, _hasTaken) = (true, deed == Saucer.Beams);
            if (_hasTaken)
                Show("saucer_takes", "saucerTakeOff");
        }

        // after its flight it is back, for the player may go on
        public override void Draw(Brush brush)
        {
            var isAbove = saucer.Way == Direction.Up;
            var away = _hasTaken ? Math.Clamp(Math.Min(SinceAct - 0.8f, AwayTime - SinceAct) * 3, 0, 1) : 0;
            var at = new Vector2(0, (isAbove ? 0.55f : -0.62f) + 0.015f * MathF.Sin(Time * 3));
            if (_isAwake)
            {
                var (turn, flicker) = (isAbove ? 180 : 0, (0.85f + 0.15f * MathF.Sin(Time * 11)) * (1 - away));
                brush.Part(Stage.Picture("creatures/saucer-beam"), new(0, isAbove ? 0.2f : -0.27f), turn: turn,
                    alpha: flicker);
                brush.Part(Stage.Picture("kitchen/saucer-warning"), at, turn: turn, alpha: flicker);
            }

            brush.Part(Picture, at, 1 - away);
            brush.Part(Stage.Picture("kitchen/saucer-dots-?", 1 + (int)(Time / (_isAwake ? 0.12f : 0.4f)) % 2), at,
                1 - away);
        }
    }
}
