/*
 * Draws an ingredient that sways and shines at intervals picked at random for each figure, so that
 * several on a board don't move in step. The sway goes first: Draw returns before the shine while
 * it lasts. It is left out while the crew has an ingredient on its way to the goal.
 */
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Ingredients;

/// <summary>Now and then an ingredient sways over an arrow that points down, and in between it shines.</summary>
internal sealed class IngredientFigure(Ingredient ingredient) : Figure(ingredient)
{
    private const float SwayTime = 1.2f;
    private const float ShineTime = 1.5f;

    private readonly IngredientCrew _crew = ingredient.Level.Crew<IngredientCrew>();
    private readonly float _swaysEvery = ingredient.Level.Host.Effects.Next(5f, 11f);
    /// <summary>
    /// ShineTime is added so that the pause between two shines is still 3 to 5 seconds.
    /// </summary>
    private readonly float _shinesEvery = ingredient.Level.Host.Effects.Next(3f, 5f) + ShineTime;
    private double _firstSway = ingredient.Level.Host.Clock.Game + ingredient.Level.Host.Effects.Next(5f, 11f);

    public override void OnAppeared()
    {
        // Brings the first sway forward to this moment, instead of the 5 to 11 seconds set at the
        // start.
        base.OnAppeared();
        _firstSway = Now;
    }

    public override void Draw(Brush brush)
    {
        // Goes from 0 to 1 in the first 1.2 seconds of each interval. With an interval of 6, 6.6
        // seconds after the first sway leave 0.6, which gives 0.5, the height of the swell. Before
        // the first sway the remainder is negative, and the test below keeps the picture still.
        var sway = (float)((Now - _firstSway) % _swaysEvery) / SwayTime;
        if (sway is >= 0 and < 1 && !_crew.IsCollecting)
        {
            var swell = MathF.Sin(sway * MathF.PI);
            brush.Part(Picture, turn: 9 * swell * MathF.Sin(sway * 2 * MathF.Tau));
            brush.Part(Stage.Picture("blocks/exit-arrow"), new(0, -0.4f - 0.25f * sway), 0.6f, alpha: swell);
            return;
        }

        brush.Part(Picture);
        if (Time % _shinesEvery / ShineTime is < 1 and var shine)
            brush.Part(Stage.Picture("effects/spark"), new(0.24f, 0.2f), 0.45f * MathF.Sin(shine * MathF.PI),
                shine * 120);
    }
}
