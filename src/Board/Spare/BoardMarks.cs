using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Spare;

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

    /// <summary>Turns a wire cover by lot, so that no two look alike.</summary>
    public static void RotateWiredBlock(GameObject cover) => cover.Turn = cover.Host.Effects.Next(180);

    /// <summary>Lets something that flies to its goal shrink on the last part of its way.</summary>
    public static void RabbitObjectiveCompleteAnim(GameObject flyer) => flyer.ScaleTo(0.7f, 0.55).SetDelay(0.6);

    /// <summary>Shows a teleporter's flash for a moment.</summary>
    public static IEnumerator<Wait> TeleportFlash(GameObject flash)
    {
        flash.IsOn = true;
        yield return Wait.Seconds(FlashSeconds);
        flash.IsOn = false;
    }
}
