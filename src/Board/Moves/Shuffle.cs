using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Moves;

/// <summary>
/// Deals the plain pieces out anew over their cells so that at least one pair can be tapped. Powers, elements and
/// covered pieces keep their places.
/// </summary>
internal sealed class Shuffle(GamePlay level)
{
    private const double MoveTime = 0.3;

    private readonly List<BlockManager> _cells = [];
    private readonly List<BoardPiece> _pieces = [];

    /// <summary>How often the board had no move left and was dealt anew.</summary>
    public int Rescues { get; private set; }

    /// <summary>Whether there is a place for one pair. Without one no shuffle helps.</summary>
    public bool CanDeal()
    {
        _cells.Clear();
        _cells.AddRange(level.Grid.PlainCells);
        _pieces.Clear();
        _pieces.AddRange(_cells.Select(cell => cell.Piece!));
        return FindBlockPlace() is not null;
    }

    /// <summary>Deals anew what <see cref="CanDeal"/> has looked at.</summary>
    public IEnumerator<Wait> Deal(bool isByPower)
    {
        if (isByPower)
        {
            level.View.ShufflePowerRose();
            yield return Wait.Seconds(1.5);
        }
        else
        {
            Rescues++;
        }

        level.Host.Rules.Shuffle(_cells);
        var (first, second, colour) = FindBlockPlace()!.Value;
        MoveShuffleCandies(first, _pieces.Find(piece => piece.Colour == colour)!);
        if (Targets.IsPlain(second))
            MoveShuffleCandies(second, _pieces.Find(piece => piece.Colour == colour)!);
        level.Host.Rules.Shuffle(_pieces);
        while (_cells.Count > 0)
            MoveShuffleCandies(_cells[^1], _pieces[^1]);
        level.View.BadgesChanged();
        yield return Wait.Seconds(MoveTime + Gravity.BlockMoveTime);
    }

    // two cells side by side for two pieces of one colour; the second may be caged or an element, and then it stays
    private (BlockManager First, BlockManager Second, PieceColour Colour)? FindBlockPlace()
    {
        var paired = PieceColour.None;
        for (var colour = PieceColour.Pink; colour > PieceColour.None; colour--)
        {
            if (_pieces.Count(piece => piece.Colour == colour) > 1)
                paired = colour;
        }

        foreach (var cell in _cells)
        {
            foreach (var side in BlockManager.SpreadOrder)
            {
                if (cell[side] is not { } next || cell.Wire(side) is not null || !MatchIndicator.JoinsGroups(next))
                    continue;
                var colour = Targets.IsPlain(next) ? paired : next.Piece!.Colour;
                if (colour != PieceColour.None && _pieces.Exists(piece => piece.Colour == colour))
                    return (cell, next, colour);
            }
        }

        return null;
    }

    private void MoveShuffleCandies(BlockManager cell, BoardPiece piece)
    {
        _cells.Remove(cell);
        _pieces.Remove(piece);
        cell.Piece = piece;
        level.View.PieceMoved(piece, cell, MoveTime);
    }
}
