using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements;

/// <summary>Decides what one hit does to a cell: to what lies beside it, to its cover and to the jelly below.</summary>
internal sealed class CellHits(GamePlay level)
{
    /// <summary>Hits a cell, once in a settle cycle.</summary>
    public void DowngradeBlockEnergy(BlockManager cell, in Hit hit)
    {
        if (!level.Cycle.DowngradedBlocks.Add(cell))
            return;
        var rule = CoverRule.Of(cell);
        var staysInside = hit.HitsBeside && rule is { PassesHitsOn: false };
        if (hit.HitsBeside && !staysInside)
            HitBeside(cell);
        if (hit.WearsWires && !staysInside)
            level.Wires.Hit(cell);
        if (rule is not null)
            BreakLayer(cell, rule, hit);
        else if (cell is { Jelly: > 0, Piece: not null })
            Jelly.JellyRule.Hit(level, cell, hit);
        if (cell.IsOpen)
            level.Gravity.Touch(cell);
    }

    private void HitBeside(BlockManager cell)
    {
        foreach (var side in BlockManager.SpreadOrder)
        {
            if (cell[side] is { } next && cell.Wire(side) is null && !level.Move.SelectedBlocks.Contains(next)
                && CoverRule.Of(next) is { IsHitFromBeside: true })
            {
                DowngradeBlockEnergy(next, Hit.Move);
            }
        }
    }

    private void BreakLayer(BlockManager cell, CoverRule rule, in Hit hit)
    {
        var cover = cell.Cover;
        if (--cell.Layers == 0)
        {
            cell.Cover = CellCover.None;
            level.Cycle.PreDowngradedBlocks.Add(cell);
        }

        rule.Broke(level, cell, hit);
        level.View.CoverHit(cell, cover);
    }
}
