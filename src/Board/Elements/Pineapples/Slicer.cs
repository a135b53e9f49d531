/*
 * A fixed piece that cuts the pineapple directly above it. PineappleCrew calls Cut on each slicer
 * and waits if one of them returned true, while the nested figure shows the blade at work.
 */
using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Pineapples;

/// <summary>Holds up its column for good, and cuts the pineapple that rests on it.</summary>
internal sealed class Slicer(Origin origin) : Element(origin)
{
    private static readonly Traits Standing = new(Fall.Stops, Hits.None) { ShieldsJelly = true, CanBeCovered = true };
    private static readonly ElementLook Box = new("kitchen/slicer") { ActSound = "pineAppleCut" };

    public override Traits Traits => Standing;

    public override ElementLook Look => Box;

    /// <summary>False when no pineapple is there.</summary>
    public bool Cut()
    {
        // A missing cell, an empty one and another element all end here, before Act starts the
        // blade.
        if (Cell[Direction.Up]?.Element is not Pineapple pineapple)
            return false;
        Act();
        pineapple.Cut();
        return true;
    }

    public override Figure MakeFigure() => new BoxFigure(this);

    private sealed class BoxFigure(Slicer slicer) : Figure(slicer)
    {
        /// <summary>
        /// Kept under the 0.85 seconds that PineappleCrew waits after a cut.
        /// </summary>
        private const float CutTime = 0.8f;

        public override void Draw(Brush brush)
        {
            var share = Math.Min(1, SinceAct / CutTime);
            var dip = new Vector2(0, -0.04f * MathF.Sin(share * MathF.PI));
            // The extra 1080 degrees are three whole turns, so the blade runs on without a jump
            // when share reaches 1 or starts again at 0.
            brush.Part(Stage.Picture("kitchen/slicer-blade"), dip, turn: -40 * Time - 1080 * share);
            brush.Part(Picture, dip);
        }
    }
}
