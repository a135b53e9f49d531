namespace Marrowbloom.Board.Model;

/// <summary>
/// What was hit and cleared since the board last stood still. Within one cycle a cell is hit once and a piece is
/// cleared once; each settle pass begins a new cycle.
/// </summary>
internal sealed class SettleCycle
{
    /// <summary>The cells to clear, in order and each once. Blasts may add some while it is worked through.</summary>
    public readonly List<BlockManager> MatchedBlock = [];

    public CellSet IsMatched;

    /// <summary>Cells that were hit.</summary>
    public CellSet DowngradedBlocks;

    /// <summary>Cells whose cover went: their piece has just come free and stays.</summary>
    public CellSet PreDowngradedBlocks;

    /// <summary>Cells that something flew across, along its row or column.</summary>
    public CellSet Passed;

    /// <summary>Cells that an element has drawn as its target.</summary>
    public CellSet Claimed;

    public bool HasHitElement;
}
