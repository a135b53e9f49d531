using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>
/// What a hit on each cell is worth in the move at hand. PERF: a player asks the same of a cell for many taps.
/// </summary>
internal sealed class CellWorth(GamePlay level)
{
    private readonly double?[] _ofBlast = new double?[LevelDocument.MostRows * LevelDocument.MostColumns];
    private readonly double?[] _ofGroup = new double?[LevelDocument.MostRows * LevelDocument.MostColumns];
    private int _movesMade = -1;

    public double OfBlast(BlockManager cell) => Of(cell, _ofBlast, Hit.Area);

    /// <summary>As a member of a group of its own colour.</summary>
    public double OfGroup(BlockManager cell) =>
        Of(cell, _ofGroup, new(HitSource.Group, cell.Piece?.Colour ?? PieceColour.None));

    private double Of(BlockManager cell, double?[] known, Hit hit)
    {
        if (_movesMade != level.MovesMade)
        {
            Array.Clear(_ofBlast);
            Array.Clear(_ofGroup);
            _movesMade = level.MovesMade;
        }

        return known[cell.Index] ??= GoalWorth.OfHit(level, cell, hit);
    }
}
