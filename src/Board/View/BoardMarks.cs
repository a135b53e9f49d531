using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.View;

/// <summary>Signs that a board can wear. No level asks for them yet.</summary>
internal static class BoardMarks
{
    private const float AboveCell = 0.67f;
    private const double FlashSeconds = 1.2;

    /// <summary>Puts an arrow at the head of every column, where pieces come in.</summary>
    public static void SetBottomBoarder(GameObject board, BoardGrid grid)
    {
        for (var column = 0; column < grid.Columns; column++)
        {
            _ = new SpriteObject(board, "blocks/exit-arrow")
            {
                Name = "Top-Arrow",
                Position = grid.PlaceOf(grid[0, column]) + new Vector2(0, AboveCell),
            };
        }
    }

    /// <summary>Shows a teleporter's flash for a moment.</summary>
    public static IEnumerator<Wait> TeleportFlash(GameObject flash)
    {
        flash.IsOn = true;
        yield return Wait.Seconds(FlashSeconds);
        flash.IsOn = false;
    }
}
