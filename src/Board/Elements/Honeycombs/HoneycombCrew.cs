/*
 * Keeps the level's honeycombs and chooses which of them gets a piece. Each Honeycomb adds itself
 * to Combs as it is built. PieceWent and Worth both go through Neediest, so a piece is valued by
 * the very comb that it would feed.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Honeycombs;

/// <summary>Gives each piece that goes to the honeycomb of its colour that needs the fewest.</summary>
internal sealed class HoneycombCrew : Crew
{
    public List<Honeycomb> Combs { get; } = [];

    public override void PieceWent(BoardPiece piece, BlockManager cell) => Neediest(piece.Colour)?.Feed(cell);

    public override double Worth(BlockManager cell) =>
        cell.Piece is { IsPlain: true } piece ? Neediest(piece.Colour)?.PieceWorth ?? 0 : 0;

    private Honeycomb? Neediest(PieceColour colour)
    {
        Honeycomb? found = null;
        foreach (var comb in Combs)
        {
            // Full combs stay in the list and are passed over by their 0 layers. The comparison is
            // strict: of two that need 4, the one added first gets the piece.
            if (comb.Colour == colour && comb.Layers > 0 && (found is null || comb.Layers < found.Layers))
                found = comb;
        }

        return found;
    }
}
