using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Jelly;

/// <summary>One or two layers of jelly below a piece. One goes whenever the piece is cleared.</summary>
internal static class JellyRule
{
    public static void Hit(GamePlay level, BlockManager cell, in Hit hit)
    {
        cell.Jelly--;
        level.Score.AddScore(hit.FromMove ? 250 : 500);
        level.Goals.Count(GoalKind.Jelly);
        level.View.JellyCleared(cell);
    }
}
