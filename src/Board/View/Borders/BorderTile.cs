namespace Marrowbloom.Board.View.Borders;

/// <summary>The pictures from which a board's rim is put together, or a light below some of its cells.</summary>
public enum BorderTile
{
    /// <summary>A side: unturned, the two cells below are the board's.</summary>
    Straight,

    /// <summary>A corner that sticks out: unturned, the cell at the bottom right is the board's.</summary>
    Outer,

    /// <summary>A corner that bends in: unturned, the cell at the top left is none.</summary>
    Inner,

    /// <summary>No rim: all four cells belong together.</summary>
    Full,
}
