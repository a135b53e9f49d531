namespace Marrowbloom.Board.Documents;

/// <summary>The kinds of goals that the player sees counted down.</summary>
public enum GoalKind
{
    Jelly,
    Nuts,
    Ingredients,

    /// <summary>So many of one kind to collect; a level can have several.</summary>
    Order,
}
