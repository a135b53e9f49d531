using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>
/// What comes out of a gift or a jar, by the number that documents give it: a power, or a piece with extra moves.
/// </summary>
internal static class Surprise
{
    public const int ExtraMoves = 11;

    public static bool IsPower(int number) => number is >= (int)PowerKind.VerticalRocket and <= (int)PowerKind.Rainbow;

    /// <summary>The number itself where it means something, else a power by lot.</summary>
    public static int Check(int number, RandomStream chance) =>
        IsPower(number) || number == ExtraMoves
            ? number
            : chance.Next((int)PowerKind.VerticalRocket, (int)PowerKind.Rainbow + 1);

    /// <summary>One out of a level's list; any power where there is none.</summary>
    public static int Draw(WeightedList? list, RandomStream chance) => Check(list?.Pick(chance) ?? 0, chance);

    /// <summary>Puts it in place of a cell's piece. The blast under way spares it.</summary>
    public static void Put(GamePlay level, BlockManager cell, int number, PieceColour colour)
    {
        if (number != ExtraMoves)
        {
            level.Changes.PutPiece(cell, (PowerKind)number, colour);
            return;
        }

        var piece = level.Changes.Put(cell, Sweets.SweetKind.ExtraMoves);
        (piece.Colour, piece.HitIn) = (colour, level.Cycle);
    }

    /// <summary>A legend's words with numbers for the names of powers.</summary>
    public static Drawn[] WithNumbers(IReadOnlyList<Drawn> drawn) => [.. drawn.Select(one => one with
    {
        Words = [.. one.Words.Select(word =>
            word == "extra-moves" ? $"{ExtraMoves}"
                : Array.IndexOf(SketchWords.Powers, word) is > 0 and var number ? $"{number}" : word)],
    })];
}
