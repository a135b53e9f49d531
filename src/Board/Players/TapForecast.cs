using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>What a tap would reach, as an attentive player sees it: near enough to choose by, not the rules themselves.</summary>
/// <param name="Tapped">The tapped cell.</param>
/// <param name="IsPower">A power is set off; otherwise a group is cleared.</param>
/// <param name="Cleared">The cells reached, the group's own or those of the blast.</param>
internal sealed record TapForecast(BlockManager Tapped, bool IsPower, IReadOnlyList<BlockManager> Cleared)
{
    private static readonly Direction[] Sides = Enum.GetValues<Direction>();

    /// <summary>The power that the group would leave behind.</summary>
    public PowerKind Leaves => IsPower || Cleared.Count < MatchIndicator.NoOfMatchStripe || !Cleared.Any(Targets.IsPlain)
        ? PowerKind.None : MatchIndicator.PowerOf(Tapped, Cleared);

    /// <summary>Nothing when the tap would do nothing.</summary>
    public static TapForecast? Of(GamePlay level, BlockManager cell)
    {
        if (!MatchIndicator.IsMove(cell)) return null;
        return cell.HasPower ? OfPower(level, cell) : new(cell, false, [.. level.Groups.GroupOf(cell)]);
    }

    /// <summary>The cells that a power on this cell would reach by itself.</summary>
    public static IEnumerable<BlockManager> Area(BoardGrid board, BlockManager at, PowerKind power, PieceColour colour) =>
        board.UsableCells.Where(cell => power switch
        {
            PowerKind.VerticalRocket => cell.Column == at.Column,
            PowerKind.HorizontalRocket => cell.Row == at.Row,
            PowerKind.Bomb => IsWithin(cell, at, 1),
            PowerKind.Rainbow => cell == at || (cell.Piece is { IsPlain: true } piece && piece.Colour == colour),
            _ => false,
        });

    private static TapForecast OfPower(GamePlay level, BlockManager cell)
    {
        CellSet reached = default;
        var cleared = new List<BlockManager>();
        void Reach(IEnumerable<BlockManager> cells)
        {
            foreach (var next in cells)
                if (reached.Add(next)) cleared.Add(next);
        }

        Reach([cell]);
        var partner = Sides.Select(side => cell.Wire(side) is null ? cell[side] : null)
            .Where(next => next is { IsOpen: true, Piece.Power: not PowerKind.None }).MaxBy(next => next!.Piece!.Power);
        if (partner is not null)
        {
            Reach([partner]);
            Reach(Combined(level.Grid, cell, partner.Piece!));
        }
        for (var i = partner is null ? 0 : 1; i < cleared.Count; i++)
        {
            if (cleared[i] != partner && cleared[i].Piece is { Power: not PowerKind.None } piece)
                Reach(Area(level.Grid, cleared[i], piece.Power, piece.Colour));
        }
        return new(cell, true, cleared);
    }

    private static IEnumerable<BlockManager> Combined(BoardGrid board, BlockManager cell, BoardPiece partner)
    {
        var (weak, strong) = (cell.Piece!.Power, partner.Power);
        var colour = weak == PowerKind.Rainbow ? cell.Piece.Colour : partner.Colour;
        if (weak > strong) (weak, strong) = (strong, weak);
        return (weak, strong) switch
        {
            (PowerKind.Rainbow, _) => board.UsableCells,
            (_, PowerKind.Rainbow) => Area(board, cell, PowerKind.Rainbow, colour)
                .SelectMany(target => Area(board, target, weak, colour)),
            (PowerKind.Bomb, _) => board.UsableCells.Where(next => IsWithin(next, cell, 2)),
            (_, PowerKind.Bomb) => board.UsableCells.Where(
                next => Math.Abs(next.Row - cell.Row) <= 1 || Math.Abs(next.Column - cell.Column) <= 1),
            _ => board.UsableCells.Where(next => next.Row == cell.Row || next.Column == cell.Column),
        };
    }

    private static bool IsWithin(BlockManager cell, BlockManager middle, int distance) =>
        Math.Abs(cell.Row - middle.Row) <= distance && Math.Abs(cell.Column - middle.Column) <= distance;
}
