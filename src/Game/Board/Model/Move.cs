namespace Marrowbloom.Game.Board.Model;

/// <summary>What belongs to one tap, until the next one brings a new one.</summary>
internal sealed class Move(BlockManager? tapped)
{
    /// <summary>The cell that was tapped: a large group leaves its power there.</summary>
    public BlockManager? Tapped { get; } = tapped;

    /// <summary>The tapped group. Its cells don't hit each other from beside.</summary>
    public CellSet SelectedBlocks;
}
