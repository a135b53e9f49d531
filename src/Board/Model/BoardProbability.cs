using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Model;

/// <summary>The colours in play during a span of moves, with the share of each in percent.</summary>
/// <param name="Moves">How many moves it covers.</param>
/// <param name="ColorComb">The colours in play.</param>
/// <param name="CandyProbability">The share of each colour by its number; 0 for those not in play.</param>
internal sealed record BoardProbability(int Moves, IReadOnlyList<PieceColour> ColorComb, float[] CandyProbability)
{
    /// <summary>Fills a pool anew with colours in these shares, for about so many pieces.</summary>
    public List<PieceColour> Fill(List<PieceColour> pool, int pieces, Func<float, float> round)
    {
        pool.Clear();
        for (var colour = PieceColour.Blue; colour <= PieceColour.Red; colour++)
        {
            var count = (int)round(CandyProbability[(int)colour] * pieces / 100);
            for (var i = 0; i < count; i++)
                pool.Add(colour);
        }

        return pool;
    }
}
