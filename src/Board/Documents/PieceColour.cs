namespace Marrowbloom.Board.Documents;

/// <summary>The colours of pieces. <see cref="None"/> stands for a colour that is still to be drawn.</summary>
public enum PieceColour
{
    None,
    Blue,
    Orange,
    Purple,
    Yellow,
    Green,
    Red,

    /// <summary>Only where a level sets it by hand: no level draws it for new pieces.</summary>
    Pink,
}
