using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements;

/// <summary>What one kind of cover does: its row in the table of covers. Each lives in its element's folder.</summary>
internal abstract class CoverRule
{
    private static readonly CoverRule?[] Table = Rows();

    /// <summary>What is seen and heard of it.</summary>
    public abstract CoverLook Look { get; }

    /// <summary>A group that is cleared beside it cracks it.</summary>
    public virtual bool IsHitFromBeside => true;

    /// <summary>When its cell belongs to the tapped group, the hit goes on to the wires and cells around.</summary>
    public virtual bool PassesHitsOn => true;

    /// <summary>The rule of a covered cell; none for open cells and gaps.</summary>
    public static CoverRule? Of(BlockManager cell) => Of(cell.Cover);

    public static CoverRule? Of(CellCover cover) => Table[(int)cover];

    /// <summary>Takes one hit: scores, counts for its goal and tells the view. The layer is off already.</summary>
    public abstract void Broke(GamePlay level, BlockManager cell, in Hit hit);

    private static CoverRule?[] Rows()
    {
        var rows = new CoverRule?[Enum.GetValues<CellCover>().Length];
        rows[(int)CellCover.Coconut] = new Coconut.CoconutRule();
        rows[(int)CellCover.Walnut] = new Walnut.WalnutRule();
        rows[(int)CellCover.Cage] = new Cage.CageRule();
        rows[(int)CellCover.LayeredBlock] = new LayeredBlock.LayeredBlockRule();
        return rows;
    }
}
