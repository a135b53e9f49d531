/*
 * A mark on the floor that neither stops falling pieces nor takes hits. Once seated it hands its
 * cells to PositionAreaCrew, which decides on the powers; the figure just tints the cells.
 */
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.PositionAreas;

/// <summary>One rectangle, seen as a golden tint behind its pieces.</summary>
internal sealed class PositionArea(Origin origin) : Element(origin)
{
    private static readonly Traits Lying = new(Fall.IsPassed, Hits.None);
    private static readonly ElementLook Tint = new("board/area") { Layer = FigureLayer.Floor };

    public override Traits Traits => Lying;

    public override ElementLook Look => Tint;

    /// <summary>
    /// The crew keeps the cells of all areas in one set, so a group may reach across two areas that
    /// touch.
    /// </summary>
    public override void Seated() => Level.Crew<PositionAreaCrew>().Add(Cells);

    public override Figure MakeFigure() => new AreaFigure(this);

    // a slow wave of light runs over it
    private sealed class AreaFigure(PositionArea area) : BigFigure(area)
    {
        public override void Draw(Brush brush)
        {
            for (var i = 0; i < area.Cells.Count; i++)
            {
                var cell = area.Cells[i];
                // Cells out of play stay without a tint. Alpha runs from 0.84 to 1, and cells with
                // the same sum of row and column glow together, so the wave moves along the
                // diagonal.
                if (cell.IsPlayable)
                    brush.Part(Picture, Spot(cell),
                        alpha: 0.92f + 0.08f * MathF.Sin(Time * 2 - cell.Row - cell.Column));
            }
        }
    }
}
