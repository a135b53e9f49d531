namespace Marrowbloom.Game.Board.Model;

/// <summary>The goals that count something down on the board. Orders are counted by <see cref="OrderManager"/>.</summary>
public enum GoalKind
{
    Jelly,
    Nuts,
    Ingredients,
}
