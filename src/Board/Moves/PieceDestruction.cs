using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Moves;

/// <summary>
/// Removes the piece on a cell and makes it do what its kind does: a plain one goes, a power fires first. The one place
/// where pieces end during a move.
/// </summary>
internal sealed class PieceDestruction(GamePlay level)
{
    private const double StrikeTime = 1;
    private const double ClearsAfter = 0.6;

    /// <summary>Destructions still in flight. What clears cells waits until there is none.</summary>
    public int ProcessCnt { get; private set; }

    public void DestroyThisCandy(BlockManager cell, Blow blow)
    {
        if (!CanTake(cell, out var piece))
            return;
        piece.TakenIn = level.Cycle;
        if (piece.Power == PowerKind.None || piece.HasFired)
            Clear(cell, piece, blow);
        else
            Begin(Fire(cell, piece, blow));
    }

    /// <summary>Takes away a piece that has flown into a power and was counted when it set out.</summary>
    public void Merge(BlockManager cell)
    {
        if (CanTake(cell, out _))
            level.Changes.RemovePiece(cell);
    }

    /// <summary>
    /// Runs something that ends in destructions and keeps it in the count until it is over, however it ends.
    /// </summary>
    public void Begin(IEnumerator<Wait> work) => level.Run(Count(work));

    private IEnumerator<Wait> Count(IEnumerator<Wait> work)
    {
        ProcessCnt++;
        try
        {
            yield return Wait.For(work);
        }
        finally
        {
            ProcessCnt--;
        }
    }

    private void Clear(BlockManager cell, BoardPiece piece, Blow blow)
    {
        level.Score.AddScore(15);
        level.Goals.UpdateCandyCounter(piece, cell, canFly: true);
        if (piece.Rider is { } rider)
            level.Changes.Remove(rider);
        cell.Piece = null;
        level.Gravity.Touch(cell);
        level.View.PieceCleared(piece, cell, blow.IsOneOfMany);
    }

    // a piece below a cover, or one that has just come free, is not hit itself
    private bool CanTake(BlockManager cell, out BoardPiece piece)
    {
        piece = cell.Piece!;
        return cell is { Piece: { Element: null }, IsOpen: true } && piece.TakenIn != level.Cycle
            && !level.Cycle.PreDowngradedBlocks.Contains(cell);
    }

    private IEnumerator<Wait> Fire(BlockManager cell, BoardPiece piece, Blow blow) => piece.Power switch
    {
        PowerKind.Bomb => FireBomb(cell, piece, blow),
        PowerKind.Rainbow => FireRainbow(cell, piece, blow),
        _ => FireRocket(cell, piece, blow),
    };

    private IEnumerator<Wait> FireRocket(BlockManager cell, BoardPiece piece, Blow blow)
    {
        level.Score.AddScore(500, cell);
        level.View.PowerFired(piece, cell);
        yield return Wait.Seconds(0.25);
        var reached = new List<BlockManager>();
        if (piece.Power == PowerKind.VerticalRocket)
            level.Blasts.Column(cell, reached);
        else
            level.Blasts.Row(cell, reached);
        Blast(piece, reached, blow);
    }

    private IEnumerator<Wait> FireBomb(BlockManager cell, BoardPiece piece, Blow blow)
    {
        level.Score.AddScore(1000, cell);
        level.View.PowerFired(piece, cell);
        yield return Wait.Seconds(0.1);
        var reached = new List<BlockManager>();
        level.Blasts.Square(cell, 1, reached);
        reached.SortFromBottom();
        Blast(piece, reached, blow);
    }

    // strikes one piece after the other, then all go together
    private IEnumerator<Wait> FireRainbow(BlockManager cell, BoardPiece piece, Blow blow)
    {
        level.View.PowerFired(piece, cell);
        yield return Wait.Seconds(0.1);
        var reached = new List<BlockManager> { cell };
        if (!blow.SparesColour)
        {
            var targets = new List<BlockManager>();
            level.View.HitsShowIn(StrikeTime + ClearsAfter);
            level.Blasts.Colour(piece.Colour, targets);
            level.View.HitsShowIn(0);
            foreach (var target in targets)
            {
                if (target.Piece is null)
                    continue;
                level.View.LightningStruck(cell, target);
                reached.Add(target);
                yield return Wait.Seconds(StrikeTime / targets.Count);
            }
        }

        level.Score.AddScore(1500);
        yield return Wait.Seconds(ClearsAfter);
        Blast(piece, reached, blow);
    }

    // the fired piece goes with the cells that it reached
    private void Blast(BoardPiece piece, List<BlockManager> reached, Blow blow)
    {
        piece.HasFired = true;
        piece.TakenIn = null;
        foreach (var cell in reached)
            DestroyThisCandy(cell, new Blow(blow.IsOneOfMany));
    }
}
