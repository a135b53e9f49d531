using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Turn;

namespace Marrowbloom.Board.Elements;

/// <summary>
/// What the elements of one kind share in one level: their common state, and their steps in <see cref="SettlePass"/>
/// and <see cref="MoveClose"/>. It is made when <see cref="GamePlay.Crew{T}"/> first asks for it; a level without it
/// skips those steps.
/// </summary>
internal abstract class Crew
{
    public GamePlay Level { get; init; } = null!;

    /// <summary>Its elements answer each move, so that a careful player thinks of the next one.</summary>
    public virtual bool CallsForForesight => false;

    /// <summary>
    /// A plain piece was cleared, or has set out to become part of a power. It still stands on its cell.
    /// </summary>
    public virtual void PieceWent(BoardPiece piece, BlockManager cell)
    {
    }

    /// <summary>The power that a tapped group leaves, given the one that its size earns.</summary>
    public virtual PowerKind PowerFor(IReadOnlyList<BlockManager> group, PowerKind earned) => earned;

    /// <summary>What it adds, for a headless player, to the worth of clearing an open cell.</summary>
    public virtual double Worth(BlockManager cell) => 0;

    /// <summary>The same for a tapped group as a whole.</summary>
    public virtual double Worth(IReadOnlyList<BlockManager> group) => 0;

    /// <summary>Adds all state that lasts beyond a move.</summary>
    public virtual void Hash(ref StateHash hash)
    {
    }
}
