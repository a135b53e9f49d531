using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>What clearing cells brings for the goals that are still open; a layer of jelly counts as 3.</summary>
internal static class GoalWorth
{
    private const double Layer = 3;
    private const double OrderedPiece = 1.5;
    private const double AnyPiece = 0.1;

    // an element that a goal asks for, or that stands in a goal's way
    private const double LeastWanted = 2.4;

    private static readonly Direction[] Sides = Enum.GetValues<Direction>();

    /// <summary>A tap with all it hits: the cells reached, and for a group the elements and wires beside it.</summary>
    public static double Of(GamePlay level, TapForecast tap)
    {
        double worth = 0;
        CellSet struck = default;
        var hit = tap.IsPower ? Hit.Area : new Hit(HitSource.Group, tap.Tapped.Piece!.Colour);
        foreach (var cell in tap.Cleared)
        {
            if (cell.Element is not { } own || IsFirst(own, cell, ref struck))
                worth += OfHit(level, cell, hit);
            if (tap.IsPower)
                continue;
            foreach (var side in Sides)
            {
                if (cell.Wire(side) is { } wire)
                    worth += wire.IsBreakable ? 1.5 : 0;
                else if (cell[side] is { Element: { } element } next
                    && new Hit(HitSource.Beside, hit.Colour) { Cell = next } is var beside && element.Takes(beside)
                    && IsFirst(element, next, ref struck))
                    worth += element.Worth(beside);
            }
        }
        if (!tap.IsPower)
        {
            foreach (var crew in level.Elements.Crews)
                worth += crew.Worth(tap.Cleared);
        }
        return worth;
    }

    /// <summary>One cell that a group or a blast hits.</summary>
    public static double OfHit(GamePlay level, BlockManager cell, Hit hit)
    {
        if (!cell.IsPlayable)
            return 0;
        var element = cell.Element;
        hit = hit with { Cell = cell };
        var own = element is null ? OfPiece(level, cell.Piece) : element.Takes(hit) ? element.Worth(hit) : AnyPiece;
        if (!cell.IsOpen)
            return own;

        var worth = cell.Jelly > 0 && element is not { Traits.ShieldsJelly: true } && level.Goals.Wants(GoalKind.Jelly)
            ? Layer : 0;
        foreach (var crew in level.Elements.Crews)
            worth += crew.Worth(cell);
        return worth + own;
    }

    /// <summary>Whether something is here that the open goals need, whatever may reach it.</summary>
    public static bool IsWanted(GamePlay level, BlockManager cell) =>
        (cell.Jelly > 0 && level.Goals.Wants(GoalKind.Jelly))
        || cell.Element?.Worth(Hit.Area with { Cell = cell }) > LeastWanted;

    private static double OfPiece(GamePlay level, BoardPiece? piece) =>
        piece is { IsPlain: true } && level.Goals.OrderOf(piece.Colour) is { IsMet: false } ? OrderedPiece : AnyPiece;

    private static bool IsFirst(Element element, BlockManager cell, ref CellSet struck) =>
        struck.Add(element.Traits.HitOnce == HitOnce.ACell ? cell : element.Cell);
}
