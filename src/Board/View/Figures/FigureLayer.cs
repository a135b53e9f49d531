namespace Marrowbloom.Board.View.Figures;

/// <summary>Where the figure of an element that is no piece is drawn.</summary>
internal enum FigureLayer
{
    /// <summary>Over the jelly and below the pieces.</summary>
    Floor,

    Covers,

    /// <summary>Over wires and teleporters.</summary>
    Front,
}
