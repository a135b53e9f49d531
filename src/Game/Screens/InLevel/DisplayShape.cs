using System.Numerics;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// How a level's display shares the screen with the board: its panels stand above and below it or at its sides,
/// whichever leaves the larger cell, and the nearer the screen is to a square the smaller they are.
/// </summary>
/// <param name="IsUpright">The panels stand above and below the board.</param>
/// <param name="Scale">The size of the panels.</param>
internal readonly record struct DisplayShape(bool IsUpright, float Scale)
{
    /// <summary>What the panel of goals needs where it stands at the side.</summary>
    private const float SideHeight = 790;

    private const float ScaleWhenSquare = 0.66f;
    private const float FullFromRatio = 1.7f;

    // beyond these the pieces are no longer sharp
    private const float LargestUprightCell = 92;
    private const float LargestWideCell = 124;

    /// <summary>What the small boards of events take above the board, in the panels' units.</summary>
    public float BoardsHeight { get; init; }

    /// <param name="screen">The screen's size.</param>
    /// <param name="board">The board's size in cells.</param>
    public static DisplayShape For(Vector2 screen, Vector2 board)
    {
        var ratio = Math.Max(screen.X / screen.Y, screen.Y / screen.X);
        var scale = float.Lerp(ScaleWhenSquare, 1, Math.Min(1, (ratio - 1) / (FullFromRatio - 1)));
        var upright = new DisplayShape(true, scale);
        var wide = new DisplayShape(false, Math.Min(scale, screen.Y / SideHeight));
        var gain = wide.Fit(screen, board).Cell - upright.Fit(screen, board).Cell;
        return gain > 0 || (gain == 0 && screen.X > screen.Y) ? wide : upright;
    }

    /// <summary>
    /// The square in which Marlo stands: its foot and its side, in the panels' units. Upright he has a place of his own
    /// beside the powers; else he takes the wider gap between the board and a panel.
    /// </summary>
    public (Vector2 Foot, float Side) SpotBeside(Vector2 screen, Box board)
    {
        const float Largest = 200;
        var (edge, least, most) = (screen / Scale / 2, board.Least / Scale, board.Most / Scale);
        if (IsUpright)
            return (new(-242, 30 - edge.Y), 150);

        var (left, right) = (least.X + edge.X - 296, edge.X - 196 - most.X);
        var middle = right >= left ? most.X + right / 2 : least.X - left / 2;
        return (new(middle, 44 - edge.Y), Math.Min(Largest, Math.Max(left, right)));
    }

    /// <summary>Where the board's middle is and how large its cell, in the room that the panels leave.</summary>
    /// <param name="screen">The screen's size.</param>
    /// <param name="board">The board's size in cells.</param>
    /// <param name="isTaught">Marlo's words need more room than the powers do.</param>
    public (Vector2 Middle, float Cell) Fit(Vector2 screen, Vector2 board, bool isTaught = false)
    {
        var (left, right, top, bottom) = IsUpright
            ? (21, 21, 244 * Scale, (isTaught ? 284 : 232) * Scale)
            : (322 * Scale, (isTaught ? 320 : 222) * Scale, 26f, 26f);
        top += BoardsHeight * Scale;
        var room = new Vector2(screen.X - left - right, screen.Y - top - bottom) / board;
        var cell = Math.Min(IsUpright ? LargestUprightCell / Scale : LargestWideCell, Math.Min(room.X, room.Y));
        // in the middle, unless it comes too near to the goals
        var aside = Math.Max(0, left + (cell * board.X - screen.X) / 2);
        return (new(aside, (bottom - top) / 2), cell);
    }
}
