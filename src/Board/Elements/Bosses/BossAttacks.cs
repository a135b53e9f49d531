/*
 * Carries out one attack on one cell. BossCrew asks HitsAnArea how far an attack of the first boss
 * reaches, then runs BossAttacksAsPerPro for each cell when its missile lands. Tins and theft have
 * branches of their own; the other attacks look up a cell code in Codes, whose jelly and cover are
 * then laid on the cell. What an attack adds is also added to its goal.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Tins;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Bosses;

/// <summary>What the attacks of the bosses do to a cell, by their numbers.</summary>
internal static class BossAttacks
{
    public const int Box = 31;

    private const int DoubleBox = 32;
    private const int LastThatSetsJelly = 19;
    private const int Tin = 20;
    private const int DoubleTin = 21;
    private const int Theft = 29;

    // the code that each gives its cell; 0: none
    private static readonly int[] Codes =
    [
        47,
        9, 10, 11, 12, 13, 14, // walnuts
        27, 28, 29, 30, 31, 32, // empty walnuts
        39, 40, 41, // wrappers
        42, 43, 44, 45, // jelly
        0, 0,
        35, 34, 33, 17, 16, 15, // layered blocks
        0, 0, 0,
        55, 56, // wooden boxes
        16,
    ];

    /// <summary>The first boss's other attacks hit nothing.</summary>
    public static bool HitsAnArea(int attack) =>
        attack is (>= 1 and <= 12) or Tin or DoubleTin or (>= 24 and <= 27) or Box or DoubleBox;

    public static IEnumerator<Wait> BossAttacksAsPerPro(GamePlay level, BlockManager cell, int attack)
    {
        // the larger covers come when the splash has gone
        if (attack is (>= 1 and <= 12) or (>= 24 and <= 27) or Box or DoubleBox)
            yield return Wait.Seconds(0.3);
        // A tin needs a piece to sit on. Without one the attack falls through to Codes, where 20
        // and 21 hold 0, and lays nothing.
        if (attack is Tin or DoubleTin && cell.Piece is not null)
        {
            level.Changes.Put(cell, LicoriceTinKind.Open.Kind.Forms[attack - Tin]);
            level.Goals.Raise(LicoriceTinKind.Order);
        }
        else if (attack == Theft)
        {
            level.Changes.RemovePiece(cell);
        }
        else if (CellCode.Find(Codes.ElementAtOrDefault(attack)) is { IsPlayable: true } code)
        {
            // Attacks up to 19 bring the jelly to exactly what the code says, even if that takes
            // some away. Later ones leave it alone.
            if (attack <= LastThatSetsJelly)
                SetJelly(level, cell, code.Jelly);
            if (code.Cover is { } cover)
                Cover(level, cell, cover);
        }

        // Reached by every attack, even one that did nothing, since a removed piece or a new cover
        // can change what falls.
        level.Settling.AskForAnother();
    }

    private static void SetJelly(GamePlay level, BlockManager cell, int layers)
    {
        // At most one of the two loops runs. Going from 2 layers to 1 counts one as cleared; going
        // from 0 to 2 raises the goal by two.
        for (; cell.Jelly > layers; cell.Jelly--)
        {
            level.Goals.Count(GoalKind.Jelly);
            level.View.JellyCleared(cell);
        }

        while (cell.Jelly < layers)
        {
            level.Changes.LayJelly(cell);
            level.Goals.Raise(GoalKind.Jelly);
        }
    }

    private static void Cover(GamePlay level, BlockManager cell, Form cover)
    {
        // A cover that holds no piece must find the cell empty, so the piece goes first.
        if (!cover.HasPiece)
            level.Changes.RemovePiece(cell);
        level.Changes.Put(cell, cover);
        if (cover.Kind.Goal == Nuts.CoconutKind.Nuts)
            level.Goals.Raise(Nuts.CoconutKind.Nuts, cover.Layers);
    }
}
