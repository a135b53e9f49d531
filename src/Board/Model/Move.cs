using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Model;

/// <summary>What belongs to one tap, until the next one brings a new one.</summary>
internal sealed class Move(BlockManager? tapped)
{
    /// <summary>The cell that was tapped: a large group leaves its power there.</summary>
    public BlockManager? Tapped { get; } = tapped;

    /// <summary>The colour of the piece that was tapped.</summary>
    public PieceColour Colour { get; } = tapped?.Piece?.Colour ?? PieceColour.None;

    /// <summary>The tapped group. Its cells don't hit each other from beside.</summary>
    public CellSet SelectedBlocks;

    /// <summary>The kinds that the level has let drop in from above: each comes once a move.</summary>
    public readonly List<PieceCode> Dropped = [];

    /// <summary>The rest of a bunch: the next pieces that come in by its stream's columns become this.</summary>
    public (PieceCode Piece, TopStream Stream, int Left) Bunch;

    /// <summary>The settle passes that have begun: 1 during the first.</summary>
    public int Passes;
}
