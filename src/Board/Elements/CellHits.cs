using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements;

/// <summary>
/// Decides what one hit does to a cell: to what lies beside it, to the element on it and to the jelly below.
/// </summary>
internal sealed class CellHits(GamePlay level)
{
    /// <summary>Hits a cell, once in a settle cycle.</summary>
    public void DowngradeBlockEnergy(BlockManager cell, in Hit hit)
    {
        if (!level.Cycle.DowngradedBlocks.Add(cell))
            return;
        var isGroup = hit.Source == HitSource.Group;
        var staysInside = isGroup && cell.Cover is { Traits.KeepsHitsInside: true };
        if (isGroup && !staysInside && level.Elements.All.Count > 0)
            HitBeside(cell, hit.Colour);
        if (hit.WearsWires && !staysInside)
            level.Wires.Hit(cell);

        var element = cell.Element;
        if (cell is { Cover: null, Jelly: > 0, Piece: not null }
            && (element is not { Traits.ShieldsJelly: true } || hit.Source == HitSource.Hammer))
        {
            Jelly.JellyRule.Hit(level, cell, hit);
        }

        if (element is not null)
            DestroyAdjecent(element, hit with { Cell = cell });
        if (cell.IsOpen)
            level.Gravity.Touch(cell);
    }

    /// <summary>Lets an element react to a hit, if it takes such a one and has not just been hit.</summary>
    public void DestroyAdjecent(Element element, in Hit hit)
    {
        var once = element.Traits.HitOnce;
        object span = once == HitOnce.AMove ? level.Move : level.Cycle;
        if ((element.HitIn == span && once != HitOnce.ACell) || !element.Takes(hit))
            return;
        element.HitIn = span;
        level.Cycle.HasHitElement = true;
        level.Turn.NoteHit(element);
        level.View.ElementHit(element, hit);
        element.TakeHit(hit);
    }

    // a cover takes its cell's one hit, so that what comes free is spared; a piece leaves that to the jelly below
    private void HitBeside(BlockManager cell, PieceColour colour)
    {
        foreach (var side in BlockManager.SpreadOrder)
        {
            if (cell[side] is not { Element: { } element } next || cell.Wire(side) is not null
                || level.Move.SelectedBlocks.Contains(next) || level.Cycle.DowngradedBlocks.Contains(next))
            {
                continue;
            }

            var hit = new Hit(HitSource.Beside, colour) { Cell = next };
            if (next.Cover is null)
                DestroyAdjecent(element, hit);
            else if (element.Takes(hit))
                DowngradeBlockEnergy(next, hit);
        }
    }
}
