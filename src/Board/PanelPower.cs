namespace Marrowbloom.Board;

/// <summary>The player's own powers for use during a level, by their numbers in the profile. The swap is not on the
/// panel.</summary>
public enum PanelPower
{
    Hammer = 1,

    /// <summary>Clears a row.</summary>
    HorizontalRocket = 2,
    Shuffle = 3,

    /// <summary>Clears a column.</summary>
    VerticalRocket = 4,
    Swap = 5,

    /// <summary>
    /// Hits the cell of every piece of one colour. It has no number of its own and is paid from the stock of shuffles.
    /// </summary>
    PlusOne = -3,
}
