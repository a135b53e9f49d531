/*
 * Marks the cells through which ingredients leave with an arrow that takes no part in play: pieces
 * fall past it and no hit strikes it. IngredientKind places one Arrow for each exit in its plan,
 * and ExitFigure draws it.
 */
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Ingredients;

/// <summary>The arrow at the foot of each cell through which ingredients leave. They go when all have left.</summary>
internal sealed class IngredientExitKind : ElementKind
{
    public static readonly Form Arrow = new("ingredient-exit") { Seat = Seat.Mark };

    public override IReadOnlyList<Form> Forms { get; } = [Arrow];

    public override Element Make(Origin origin) => new Exit(origin);

    private sealed class Exit(Origin origin) : Element(origin)
    {
        private static readonly Traits Lying = new(Fall.IsPassed, Hits.None);
        private static readonly ElementLook Pointing = new("blocks/exit-arrow") { Layer = FigureLayer.Front };

        public override Traits Traits => Lying;

        public override ElementLook Look => Pointing;

        public override Figure MakeFigure() => new ExitFigure(this);
    }

    private sealed class ExitFigure(Exit exit) : Figure(exit)
    {
        public override void Draw(Brush brush)
        {
            // The goal is asked at each drawing, so the arrows vanish by themselves once nothing
            // is left to collect. Until then each nods between 0.55 and 0.65 below the centre of
            // its cell.
            if (Element.Level.Goals.Left(IngredientKind.Asked) > 0)
                brush.Part(Picture, new(0, -0.6f - 0.05f * MathF.Sin((float)Now * 4)), 0.95f);
        }
    }
}
