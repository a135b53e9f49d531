/*
 * Plays a group of powers as a timed routine. The view gathers them, a bomb or rainbow that is
 * strongest moves onto the tapped cell, and the surplus goes unfired before the last two combine.
 * The list needs at least two cells with pieces, the tapped one first.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Moves;

/// <summary>
/// Brings touching powers together on the tapped one. The two strongest combine there; any further ones only add
/// points.
/// </summary>
internal sealed class PowerGroups(GamePlay level)
{
    private const double GatherTime = 0.3;

    public IEnumerator<Wait> GetPowersAnim(List<BlockManager> powers)
    {
        var tapped = powers[0];
        var second = powers[1];
        level.View.PowersGathered(powers, tapped, GatherTime);
        // Three powers give 2000 points, four 2500, five or more 3000.
        if (powers.Count > 2)
            level.Score.AddScore(Math.Min(500 + 500 * powers.Count, 3000));
        yield return Wait.Seconds(GatherTime);

        var strongest = Strongest(powers, except: null);
        // If neither is among them, the second cell listed stays the partner.
        if (strongest.Piece!.Power is PowerKind.Bomb or PowerKind.Rainbow)
        {
            (tapped.Piece, strongest.Piece) = (strongest.Piece, tapped.Piece);
            // Chosen after the swap, because the strongest cell now holds the tapped piece.
            second = Strongest(powers, except: tapped);
        }

        foreach (var cell in powers)
        {
            if (cell != tapped && cell != second)
                TakeAway(cell);
        }

        yield return Wait.For(level.Combinations.Fire(tapped, second));
    }

    // of equal powers the one found first
    private static BlockManager Strongest(List<BlockManager> powers, BlockManager? except)
    {
        BlockManager? strongest = null;
        foreach (var cell in powers)
        {
            if (cell != except && (strongest is null || cell.Piece!.Power > strongest.Piece!.Power))
                strongest = cell;
        }

        return strongest!;
    }

    private void TakeAway(BlockManager cell)
    {
        // The hit comes while the piece is still there; Merge then removes it without firing.
        level.Hits.DowngradeBlockEnergy(cell, Hit.Area);
        level.Destruction.Merge(cell);
    }
}
