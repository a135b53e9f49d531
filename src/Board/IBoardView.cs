using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;

namespace Marrowbloom.Board;

/// <summary>
/// What the running level tells whoever shows it. The rules change the state first and then tell: nothing that a view
/// does or leaves out changes a rule. Every body here is empty, so a view takes up only what it shows, and a level
/// without a picture costs nothing. Lists are the level's own and change after the call; times are game seconds.
/// </summary>
public interface IBoardView
{
    /// <summary>A new piece comes in from above. Those of one column enter as a stack.</summary>
    /// <param name="piece">The piece, with its power if it has one.</param>
    /// <param name="cell">Where it comes to rest.</param>
    /// <param name="entry">The cell that the stack enters by, at the top of the column.</param>
    /// <param name="place">Its place in the stack: 1 is the lowest and starts nearest to the entry.</param>
    /// <param name="seconds">How long it falls.</param>
    void PieceEntered(BoardPiece piece, BlockManager cell, BlockManager entry, int place, double seconds)
    {
    }

    /// <summary>A piece falls from one cell to a lower one.</summary>
    void PieceFell(BoardPiece piece, BlockManager from, BlockManager to, double seconds)
    {
    }

    /// <summary>
    /// A piece falls through teleporters: wherever two cells of its way don't touch, it leaves one and enters the board
    /// again at the other.
    /// </summary>
    /// <param name="piece">The piece.</param>
    /// <param name="way">The cells that it passes, from the first to the one where it comes to rest.</param>
    /// <param name="isNew">It comes in from above the first cell.</param>
    /// <param name="seconds">How long the whole way takes.</param>
    void PieceTeleported(BoardPiece piece, IReadOnlyList<BlockManager> way, bool isNew, double seconds)
    {
    }

    /// <summary>A piece goes straight to another cell, wherever it stands.</summary>
    void PieceMoved(BoardPiece piece, BlockManager to, double seconds)
    {
    }

    /// <summary>
    /// A large group flies together on one of its cells, to leave a power there. Pieces in cages stay.
    /// </summary>
    void GroupGathered(IReadOnlyList<BlockManager> group, BlockManager onto, PowerKind power, double seconds)
    {
    }

    /// <summary>A piece became a power.</summary>
    void PowerMade(BoardPiece piece, BlockManager cell)
    {
    }

    /// <summary>A piece was cleared and has left its cell.</summary>
    /// <param name="piece">The piece, never seen again.</param>
    /// <param name="cell">The cell that it left.</param>
    /// <param name="isOneOfMany">
    /// Over 15 cells are cleared together, or a rocket of the panel takes them: keep its splash light.
    /// </param>
    void PieceCleared(BoardPiece piece, BlockManager cell, bool isOneOfMany)
    {
    }

    /// <summary>A piece that gathered for a power, or that an element took, is gone from its cell.</summary>
    void PieceMerged(BoardPiece piece, BlockManager cell)
    {
    }

    /// <summary>A plain piece or a power stands on a cell out of nothing.</summary>
    void PiecePut(BoardPiece piece, BlockManager cell)
    {
    }

    /// <summary>A piece has another colour.</summary>
    void PieceRecoloured(BoardPiece piece, BlockManager cell)
    {
    }

    /// <summary>What stood on the first cell has hopped to the second, and the other way round.</summary>
    void PiecesTraded(BlockManager first, BlockManager second, double seconds, float bow)
    {
    }

    /// <summary>A cleared piece counts for an order and may fly to it.</summary>
    /// <returns>True when a flight brings it there; its end must call <see cref="Goals.Land"/>.</returns>
    bool PieceCollected(BoardPiece piece, BlockManager cell, OrderManager order) => false;

    /// <summary>
    /// A power goes off: a rocket trembles for 0.25 s and a bomb for 0.1 s before they blast, a rainbow strikes the
    /// pieces of its colour one by one.
    /// </summary>
    void PowerFired(BoardPiece piece, BlockManager cell)
    {
    }

    /// <summary>
    /// A rocket, from the panel or of the board, flies from a cell to the edge and blasts what lies in its way.
    /// </summary>
    void RocketFlew(BlockManager from, Direction side, bool isTool)
    {
    }

    /// <summary>Lightning runs from a rainbow to a piece of its colour.</summary>
    void LightningStruck(BlockManager rainbow, BlockManager target)
    {
    }

    /// <summary>Touching powers fly together on the tapped one.</summary>
    void PowersGathered(IReadOnlyList<BlockManager> powers, BlockManager onto, double seconds)
    {
    }

    /// <summary>Two powers go off as one.</summary>
    void PowersCombined(Combination combination, BlockManager cell, BlockManager other)
    {
    }

    /// <summary>A blast wider than a bomb's gives the board a short jolt.</summary>
    void BoardJolted()
    {
    }

    /// <summary>
    /// The wave of two rainbows passes a cell and pushes its piece away from the middle. A second later it clears the
    /// cell.
    /// </summary>
    void WavePassed(BlockManager cell, BlockManager centre)
    {
    }

    /// <summary>
    /// Whatever is hit from now on is seen to break so many seconds later, together with the pieces; 0 ends that.
    /// </summary>
    void HitsShowIn(double seconds)
    {
    }

    /// <summary>A wire was hit; with no hits left it breaks. One that can't break only shakes.</summary>
    void WireHit(StickManager wire)
    {
    }

    /// <summary>Another element has made this one.</summary>
    internal void ElementAppeared(Element element)
    {
    }

    /// <summary>An element takes a hit. Its state changes right after this call.</summary>
    internal void ElementHit(Element element, in Hit hit)
    {
    }

    /// <summary>An element has changed or done something by itself.</summary>
    internal void ElementActed(Element element, int deed)
    {
    }

    /// <summary>An element sends something to another cell.</summary>
    internal void ElementThrew(Element element, Throw thrown)
    {
    }

    internal void ThrowLanded(Element from, Throw thrown, BlockManager cell)
    {
    }

    /// <summary>An element over several cells has fallen as one body.</summary>
    internal void ElementFell(Element element, double seconds)
    {
    }

    /// <summary>An element counts for a goal and may fly to it.</summary>
    /// <returns>True when a flight brings it there; for an order its end must call <see cref="Goals.Land"/>.</returns>
    internal bool ElementCollected(Element element, GoalKind goal) => false;

    /// <summary>An element is off the board.</summary>
    internal void ElementLeft(Element element)
    {
    }

    /// <summary>A cell has one more layer of jelly.</summary>
    void JellyLaid(BlockManager cell)
    {
    }

    /// <summary>A layer of jelly is gone; <see cref="BlockManager.Jelly"/> layers are left.</summary>
    void JellyCleared(BlockManager cell)
    {
    }

    /// <summary>
    /// Groups or powers have changed: read the badges anew with <see cref="MatchIndicator.SetBadgeOnCandy"/>.
    /// </summary>
    void BadgesChanged()
    {
    }

    /// <summary>A tap on this cell makes no move: it shakes.</summary>
    void TapRefused(BlockManager cell, double seconds)
    {
    }

    /// <summary>
    /// A power of the panel waits for its cell: show where it can strike (<see cref="Turn.InGamePowers.CanStrike"/>).
    /// </summary>
    void PanelPowerArmed(PanelPower power)
    {
    }

    /// <summary>The armed power strikes: the hammer swings for 0.4 s, a rocket stands ready for 0.5 s.</summary>
    void PanelPowerStruck(PanelPower power, BlockManager cell)
    {
    }

    /// <summary>The power is done or was taken back: the board looks as ever.</summary>
    void PanelPowerDone(PanelPower power)
    {
    }

    /// <summary>The player holds none of this power: offer some.</summary>
    void PanelPowerMissing(PanelPower power)
    {
    }

    /// <summary>A booster that the player took along arrives on this cell: its piece becomes a power.</summary>
    void BoosterPlaced(BlockManager cell)
    {
    }

    /// <summary>Extra moves show themselves and fly to the counter, which goes up at their end.</summary>
    void MovesFlewIn(int moves, double seconds)
    {
    }

    /// <summary>The first of the two pieces that trade places.</summary>
    void SwapPicked(BlockManager cell)
    {
    }

    /// <summary>Two pieces have traded places and fly there.</summary>
    void PiecesSwapped(BlockManager first, BlockManager second, double seconds)
    {
    }

    /// <summary>The shuffle of the panel rises over the board; the pieces are dealt 1.5 s later.</summary>
    void ShufflePowerRose()
    {
    }

    /// <summary>No shuffle could help this board, so the power was not spent.</summary>
    void ShuffleRefused()
    {
    }

    /// <summary>Points were added to <see cref="ScoreBoard.LevelScore"/>.</summary>
    /// <param name="points">How many.</param>
    /// <param name="at">The cell where they float up; none: they belong to the tap's sum.</param>
    /// <param name="colour">The colour of the floating number; none: any.</param>
    void Scored(int points, BlockManager? at, PieceColour colour)
    {
    }

    /// <summary>So many moves are left after the one being made.</summary>
    void MovesChanged(int left)
    {
    }

    /// <summary>A goal's count changed, or it was ticked off.</summary>
    void GoalChanged(GoalCounter goal)
    {
    }

    /// <summary>An order's count changed, or it was ticked off.</summary>
    void OrderChanged(OrderManager order)
    {
    }

    /// <summary>The board stands still after a fall. Sounds that play once a fall may play again.</summary>
    void BoardSettled()
    {
    }

    /// <summary>The move is over and counted; the player is not on yet.</summary>
    void MoveClosed()
    {
    }

    /// <summary>Something has counted for a goal without a flight there.</summary>
    void CountedAtOnce(GoalKind goal)
    {
    }

    /// <summary>The player may tap: badges, hints and buttons are on.</summary>
    void HandedBack()
    {
    }

    /// <summary>The level is won. The moves that are left become the end bonus.</summary>
    void BonusBegan(int movesLeft)
    {
    }

    /// <summary>The bonus is announced for 2.4 s; from now on <see cref="Turn.EndBonus.Skip"/> ends it.</summary>
    void BonusAnnounced()
    {
    }

    /// <summary>The moves that are left are about to become powers.</summary>
    void ConversionBegan()
    {
    }

    /// <summary>A trail flies from the moves counter to a piece, which becomes a power 0.95 s later.</summary>
    void MoveConverted(BlockManager cell, int movesLeft)
    {
    }

    /// <summary>The bonus was skipped: the fireworks follow at once.</summary>
    void BonusSkipped()
    {
    }

    void FireworksBegan()
    {
    }

    void VictoryShown()
    {
    }
}
