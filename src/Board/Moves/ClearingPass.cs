using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Moves;

/// <summary>Clears the cells of a move and waits until every destruction has ended.</summary>
internal sealed class ClearingPass(GamePlay level)
{
    private const int ManyCells = 15;

    private readonly Func<bool> _isDone = () => level.Destruction.ProcessCnt == 0;

    /// <summary>Lists cells to be cleared and hits each of them.</summary>
    public void AddToMatchedBlock(IReadOnlyList<BlockManager> cells, in Hit hit)
    {
        var cycle = level.Cycle;
        for (var i = 0; i < cells.Count; i++)
        {
            if (!cycle.IsMatched.Add(cells[i]))
                continue;
            cycle.MatchedBlock.Add(cells[i]);
            level.Hits.DowngradeBlockEnergy(cells[i], hit);
        }
    }

    public IEnumerator<Wait> UpdateMatchBlocks(ClearMode mode)
    {
        var cells = level.Cycle.MatchedBlock;
        var blow = new Blow(IsOneOfMany: mode.IsLight || cells.Count > ManyCells);
        for (var i = 0; i < cells.Count; i++)  // grows while powers add cells
        {
            if (cells[i].Piece is null)
                continue;
            if (mode.IsGathered && cells[i].Piece!.IsPlain)
                level.Destruction.Merge(cells[i]);
            else
                level.Destruction.DestroyThisCandy(cells[i], blow);
            level.Gravity.Touch(cells[i]);
            if (mode.Stagger > 0)
                yield return Wait.Seconds(mode.Stagger);
        }

        yield return Wait.Until(_isDone);
    }
}
