/*
 * A piece that falls but takes no hits, so it can only be brought down by clearing what lies under
 * it. Slicer.Cut finds it in the cell above and calls Cut here, which scores, collects and removes
 * it. The nested figure then sends rings to the goal and draws the pineapple sinking.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Pineapples;

/// <summary>Nothing hits it. It sinks as the pieces below it go, until it rests on a slicer.</summary>
internal sealed class Pineapple(Origin origin) : Element(origin)
{
    private static readonly Traits Sinking = new(Fall.Falls, Hits.None) { CanBePushed = true, CanBeCovered = true };
    private static readonly ElementLook Fruit = new("kitchen/pineapple") { IsPrecious = true, Idle = Idle.Breathe };

    public override Traits Traits => Sinking;

    public override ElementLook Look => Fruit;

    public void Cut()
    {
        Level.Score.AddScore(1500);
        Collect();
        Remove();
    }

    public override Figure MakeFigure() => new FruitFigure(this);

    // sinks into the slicer, and comes out of it in rings
    private sealed class FruitFigure(Pineapple pineapple) : Figure(pineapple)
    {
        private const float SinkTime = 0.3f;

        private double? _left;

        public override void OnCollected(GoalKind goal) =>
            Stage.FlyToGoal(Stage.Picture("kitchen/pineapple-rings"), Place - Vector2.UnitY, goal, isPrecious: true);

        /// <summary>
        /// Draw sinks over this same time, so the two must change together.
        /// </summary>
        public override float OnLeft()
        {
            _left = Now;
            Stage.Play("pineapple_cut", Place - new Vector2(0, 0.5f));
            return SinkTime;
        }

        public override void Draw(Brush brush)
        {
            // Zero until it has left. After 0.15 seconds sunk is 0.5, which draws it 0.3 lower and
            // at 0.75 of its size.
            var sunk = _left is { } left ? (float)Math.Min(1, (Now - left) / SinkTime) : 0;
            brush.Part(Picture, new(0, -0.6f * sunk), 1 - sunk * sunk, 2 * MathF.Sin(Time * 2));
        }
    }
}
