using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;

namespace Marrowbloom.Board.Players;

/// <summary>
/// What a tap would reach, as an attentive player sees it: near enough to choose by, not the rules themselves.
/// </summary>
/// <param name="Tapped">The tapped cell.</param>
/// <param name="IsPower">A power is set off; otherwise a group is cleared.</param>
/// <param name="Cleared">The cells reached, the group's own or those of the blast.</param>
internal sealed record TapForecast(BlockManager Tapped, bool IsPower, IReadOnlyList<BlockManager> Cleared)
{
    private static readonly Direction[] Sides = Enum.GetValues<Direction>();

    /// <summary>The power that the group would leave behind.</summary>
    public PowerKind Leaves =>
        IsPower || Cleared.Count < MatchIndicator.NoOfMatchStripe || !Cleared.Any(Targets.IsPlain)
        ? PowerKind.None : MatchIndicator.PowerOf(Tapped, Cleared);

    /// <summary>Nothing when the tap would do nothing.</summary>
    public static TapForecast? Of(GamePlay level, BlockManager cell)
    {
        if (!MatchIndicator.IsMove(cell))
            return null;
        return cell.HasPower ? OfPower(level.Grid, cell) : new(cell, false, [.. level.Groups.GroupOf(cell)]);
    }

    /// <summary>The cells that a power on this cell would reach by itself.</summary>
    public static List<BlockManager> Area(BoardGrid board, BlockManager at, PowerKind power)
    {
        var reach = new Reach(board);
        reach.Power(at, power, PieceColour.None);
        return reach.Cells;
    }

    private static TapForecast OfPower(BoardGrid board, BlockManager cell)
    {
        BlockManager? partner = null;
        foreach (var side in Sides)
        {
            if (cell.Wire(side) is null && cell[side] is { IsOpen: true, Piece.Power: not PowerKind.None } next
                && (partner is null || next.Piece.Power > partner.Piece!.Power))
                partner = next;
        }

        var reach = new Reach(board);
        reach.Add(cell);
        if (partner is not null)
        {
            reach.Add(partner);
            reach.Pair(cell, partner.Piece!);
        }
        for (var i = partner is null ? 0 : 2; i < reach.Cells.Count; i++)
        {
            if (reach.Cells[i].Piece is { Power: not PowerKind.None } piece)
                reach.Power(reach.Cells[i], piece.Power, piece.Colour);
        }
        return new(cell, true, reach.Cells);
    }

    // PERF: plain loops, since levels are tuned by millions of forecasts
    private sealed class Reach(BoardGrid board)
    {
        private const int Far = LevelDocument.MostRows;

        private CellSet _reached;

        public List<BlockManager> Cells { get; } = new(24);

        public void Add(BlockManager cell)
        {
            if (cell.IsPlayable && _reached.Add(cell))
                Cells.Add(cell);
        }

        public void Power(BlockManager at, PowerKind power, PieceColour colour)
        {
            switch (power)
            {
                case PowerKind.VerticalRocket: Box(at, Far, 0); break;
                case PowerKind.HorizontalRocket: Box(at, 0, Far); break;
                case PowerKind.Bomb: Box(at, 1, 1); break;
                default: AllOf(colour, PowerKind.None); break;
            }
        }

        public void Pair(BlockManager at, BoardPiece partner)
        {
            var (weak, strong) = (at.Piece!.Power, partner.Power);
            var colour = weak == PowerKind.Rainbow ? at.Piece.Colour : partner.Colour;
            if (weak > strong)
                (weak, strong) = (strong, weak);
            switch (weak, strong)
            {
                case (PowerKind.Rainbow, _): Box(at, Far, Far); break;
                case (_, PowerKind.Rainbow): AllOf(colour, weak); break;
                case (PowerKind.Bomb, _): Box(at, Far, Far, Combinations.ReachOfBombs); break;
                default:
                    var width = strong == PowerKind.Bomb ? 1 : 0;
                    Box(at, Far, width);
                    Box(at, width, Far);
                    break;
            }
        }

        private void AllOf(PieceColour colour, PowerKind becomes)
        {
            foreach (var cell in board.UsableCells)
            {
                if (cell.Piece is not { IsPlain: true } piece || piece.Colour != colour)
                    continue;
                if (becomes == PowerKind.None)
                    Add(cell);
                else
                    Power(cell, becomes, colour);
            }
        }

        private void Box(BlockManager at, int rows, int columns, int steps = 2 * Far)
        {
            for (var row = Math.Max(0, at.Row - rows); row <= Math.Min(board.Rows - 1, at.Row + rows); row++)
            {
                for (var column = Math.Max(0, at.Column - columns);
                    column <= Math.Min(board.Columns - 1, at.Column + columns); column++)
                {
                    if (Math.Abs(row - at.Row) + Math.Abs(column - at.Column) <= steps)
                        Add(board[row, column]);
                }
            }
        }
    }
}
