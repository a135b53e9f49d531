/*
 * Keeps the level's dishes, which enter themselves when they are made, and changes them all on
 * request.
 */
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Dishes;

/// <summary>Changes the dishes when a move is counted.</summary>
internal sealed class DishCrew : Crew
{
    public List<CandyDish> CandyDishes { get; } = [];

    public List<RotatingDish> RotatingDishes { get; } = [];

    public void CandyDishColorChange()
    {
        foreach (var dish in CandyDishes)
        {
            // Dishes are not taken off the list when they leave, so they must be skipped here.
            if (!dish.IsGone)
                dish.ChangeColour();
        }
    }

    /// <summary>
    /// Null when no dish is left, so there is no turn to wait for.
    /// </summary>
    public IEnumerator<Wait>? CandyRotateOfRotateDishObj() =>
        RotatingDishes.Exists(dish => !dish.IsGone) ? Rotate() : null;

    private IEnumerator<Wait> Rotate()
    {
        foreach (var dish in RotatingDishes)
        {
            if (!dish.IsGone)
                dish.Rotate();
        }

        yield return Wait.Seconds(RotatingDish.TurnTime);
    }
}
