using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Model;

/// <summary>
/// Finds what belongs together on the board: the group of a piece, the powers that touch, and what a group would leave
/// behind. It changes nothing.
/// </summary>
public sealed class MatchIndicator
{
    /// <summary>Pieces in a group that leaves a rocket, a bomb or a rainbow.</summary>
    public const int NoOfMatchStripe = 5;
    public const int NoOfMatchBomb = 7;
    public const int NoOfMatchRainbow = 9;

    // new cells join a group in this order
    private static readonly Direction[] GroupOrder = [Direction.Up, Direction.Down, Direction.Left, Direction.Right];

    private readonly BoardGrid _grid;
    private readonly List<BlockManager> _group;

    internal MatchIndicator(BoardGrid grid) => (_grid, _group) = (grid, new(grid.Cells.Length));

    /// <summary>
    /// The pieces of one colour that touch this one, itself first. The list is used again by the next call.
    /// </summary>
    public IReadOnlyList<BlockManager> GroupOf(BlockManager cell) => FindGroup(cell);

    /// <summary>
    /// Whether a tap on this cell is a move. The tap, the hint, the test for a shuffle and the players all ask here.
    /// </summary>
    public static bool IsMove(BlockManager cell) =>
        cell is { IsOpen: true, Piece: { } piece } && piece.Element?.Traits switch
        {
            null => piece.Power != PowerKind.None || HasPartner(cell),
            var traits => traits.MovesAlone || (traits.CanBeTapped && HasPartner(cell) && !IsVainPair(cell)),
        };

    /// <summary>Whether a tap could clear anything on the board: a group of two, or a power.</summary>
    public bool HasMove()
    {
        foreach (var cell in _grid.UsableCells)
        {
            if (IsMove(cell))
                return true;
        }

        return false;
    }

    /// <summary>
    /// The group to show to a player who does not move: one of the largest, of a colour that an order wants if there is
    /// one. Empty when no group can be tapped. The list is used again by the next call.
    /// </summary>
    public IReadOnlyList<BlockManager> GetHighlightCandyList(Goals goals, RandomStream chance)
    {
        var (chosen, best, equals) = (default(BlockManager), 0, 0);
        CellSet seen = default;
        foreach (var cell in _grid.UsableCells)
        {
            if (seen.Contains(cell) || !IsMove(cell))
                continue;
            var group = FindGroup(cell);
            foreach (var member in group)
                seen.Add(member);
            var rank = 2 * group.Count + (goals.OrderOf(cell.Piece!.Colour) is { IsMet: false } ? 1 : 0);
            if (group.Count < 2 || rank < best)
                continue;

            // PERF: drawn as they come, so that no list of groups is needed
            (best, equals) = (rank, rank > best ? 1 : equals + 1);
            if (chance.Next(equals) == 0)
                chosen = cell;
        }

        return chosen is null ? Array.Empty<BlockManager>() : FindGroup(chosen);
    }

    /// <summary>
    /// What each piece's badge promises, cell by cell: the power that tapping its group would leave. Rockets alternate
    /// within a group, from its top left on.
    /// </summary>
    public void SetBadgeOnCandy(PowerKind[] badges)
    {
        Array.Clear(badges);
        CellSet seen = default;
        foreach (var cell in _grid.UsableCells)
        {
            if (seen.Contains(cell) || !JoinsGroups(cell))
                continue;
            var group = FindGroup(cell);
            foreach (var member in group)
                seen.Add(member);
            if (group.Count < NoOfMatchStripe)
                continue;
            foreach (var member in group)
                badges[member.Index] = PowerOf(member, group);
        }
    }

    /// <summary>
    /// All plain pieces of a colour that a rainbow reaches, caged and wrapped ones included, wherever they stand.
    /// </summary>
    internal IEnumerable<BlockManager> AllOf(PieceColour colour) => _grid.UsableCells.Where(cell =>
        cell.Piece is { IsPlain: true } piece && piece.Colour == colour
        && cell.Cover?.Traits.Hits.HasFlag(Hits.Rainbow) != false);

    /// <summary>The power that a group leaves when it gathers on this one of its cells.</summary>
    public static PowerKind PowerOf(BlockManager cell, IReadOnlyList<BlockManager> group)
    {
        switch (group.Count)
        {
            case >= NoOfMatchRainbow:
                return PowerKind.Rainbow;
            case >= NoOfMatchBomb:
                return PowerKind.Bomb;
            case < NoOfMatchStripe:
                return PowerKind.None;
        }

        var before = 0;
        for (var i = 0; i < group.Count; i++)
        {
            if (group[i].Index < cell.Index)
                before++;
        }

        return before % 2 == 0 ? PowerKind.VerticalRocket : PowerKind.HorizontalRocket;
    }

    /// <summary>The powers that touch this one, directly or through others, itself first.</summary>
    internal static List<BlockManager> GetPowerAdjacentPowers(BlockManager cell)
    {
        var powers = new List<BlockManager>();
        FindPowerAdjacentCombination(cell, powers);
        return powers;
    }

    /// <summary>Grows a list that holds one cell to that cell's whole group, nearest cells first.</summary>
    internal static void FindCandyMatchList(List<BlockManager> group)
    {
        if (!JoinsGroups(group[0]))
            return;
        CellSet found = default;
        found.Add(group[0]);
        for (var i = 0; i < group.Count; i++)
        {
            var cell = group[i];
            foreach (var side in GroupOrder)
            {
                if (cell[side] is { } next && Matches(cell, next, side) && found.Add(next))
                    group.Add(next);
            }
        }
    }

    private List<BlockManager> FindGroup(BlockManager cell)
    {
        _group.Clear();
        _group.Add(cell);
        FindCandyMatchList(_group);
        return _group;
    }

    private static void FindPowerAdjacentCombination(BlockManager cell, List<BlockManager> powers)
    {
        powers.Add(cell);
        foreach (var side in BlockManager.SpreadOrder)
        {
            if (cell[side] is { HasPower: true } next && cell.Wire(side) is null && !powers.Contains(next))
                FindPowerAdjacentCombination(next, powers);
        }
    }

    private static bool IsVainPair(BlockManager cell) =>
        cell.Piece is { Element.Traits.PairsInVain: true }
        && OnlyPartner(cell) is { Piece.Element.Traits.PairsInVain: true } partner && OnlyPartner(partner) == cell;

    private static BlockManager? OnlyPartner(BlockManager cell)
    {
        BlockManager? partner = null;
        foreach (var side in GroupOrder)
        {
            if (cell[side] is not { } next || !Matches(cell, next, side))
                continue;
            if (partner is not null)
                return null;
            partner = next;
        }

        return partner;
    }

    private static bool HasPartner(BlockManager cell)
    {
        foreach (var side in GroupOrder)
        {
            if (cell[side] is { } next && Matches(cell, next, side))
                return true;
        }

        return false;
    }

    private static bool Matches(BlockManager cell, BlockManager next, Direction side) =>
        JoinsGroups(cell) && JoinsGroups(next) && next.Piece!.Colour == cell.Piece!.Colour && cell.Wire(side) is null;

    // a caged piece can't be tapped but belongs to the group beside it
    internal static bool JoinsGroups(BlockManager cell) =>
        cell.Piece is { IsPlain: true } or { Element.Traits.JoinsGroups: true }
        && cell.Cover is null or { Traits.JoinsGroups: true };
}
