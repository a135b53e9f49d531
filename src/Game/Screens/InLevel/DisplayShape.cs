using System.Numerics;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// How a level's display shares the screen with the board: its panels stand above and below it, in a wide window at its
/// sides. The window alone decides, so that all levels look alike in it. Sizes are in the panels' units.
/// </summary>
/// <param name="IsUpright">The panels stand above and below the board.</param>
/// <param name="Scale">The size of the panels.</param>
internal readonly record struct DisplayShape(bool IsUpright, float Scale)
{
    /// <summary>Between a panel and the screen's edge.</summary>
    public const float Verge = 32;

    /// <summary>The panel of powers at the side.</summary>
    public const float SideWidth = 164;

    private const float WideFromRatio = 1.3f;
    private const float FullFromRatio = 1.7f;
    private const float ScaleWhenSquare = 0.66f;

    // what the panels need: at the side their height, above the board the height of a phone's screen
    private const float SideHeight = 790;
    private const float UprightHeight = 1136;

    // what is wide enough has goals and stars in one row, and leaves the board more height
    private const float OneRowFrom = 780;
    private const float WidestBar = 880;

    // between a board as wide as high and the panels at its sides; narrower boards stand further away
    private const float WidestGap = 150;

    // above and below a board between two panels
    private const float BoardVerge = 26;

    private const float GoalsWidth = 264;

    // what Marlo says beside the board
    private const float WordsWidth = 288;

    // beyond these the pieces are no longer sharp
    private const float LargestUprightCell = 92;
    private const float LargestWideCell = 124;

    /// <summary>The panel of moves, goals and stars.</summary>
    public Vector2 Bar { get; private init; }

    /// <summary>The panel of powers.</summary>
    public Vector2 Powers { get; private init; }

    /// <summary>From a wide screen's left edge to the goals: in very wide windows they stay near the board.</summary>
    public float LeftVerge { get; private init; } = Verge;

    /// <summary>The same at the right, for the powers.</summary>
    public float RightVerge { get; private init; } = Verge;

    /// <summary>Where Marlo's feet are, from the middle of the screen's foot or of its right side's foot.</summary>
    public Vector2 MarlosFeet { get; private init; }

    /// <summary>He fits into a square of this side.</summary>
    public float MarlosSide { get; private init; }

    /// <summary>What the small boards of events take above the board.</summary>
    public float BoardsHeight { get; init; }

    /// <summary>From an upright screen's foot to the panel of powers.</summary>
    public float PowersFoot => IsOneRow ? 16 : 24;

    public float PowersTop => PowersFoot + Powers.Y;

    public bool IsOneRow => IsUpright && Bar.X >= OneRowFrom;

    public static DisplayShape For(Vector2 screen)
    {
        var ratio = screen.X / screen.Y;
        if (ratio > WideFromRatio)
        {
            var size = Math.Min(1, (ratio - 1) / (FullFromRatio - 1));
            var scale = Math.Min(float.Lerp(ScaleWhenSquare, 1, size), screen.Y / SideHeight);
            var height = screen.Y / scale - 100;
            var beside = (screen.X - screen.Y + 2 * BoardVerge) / scale / 2 - WidestGap;
            var right = Math.Max(Verge, beside - SideWidth);
            return new(false, scale)
            {
                LeftVerge = Math.Max(Verge, beside - GoalsWidth),
                RightVerge = right,
                Bar = new(GoalsWidth, height),
                Powers = new(SideWidth, height - 224),
                MarlosFeet = new(-right - SideWidth / 2, 48),
                MarlosSide = 150,
            };
        }

        var upright = new DisplayShape(true, Math.Min(1, screen.Y / UprightHeight));
        var width = Math.Min(WidestBar, screen.X / upright.Scale - Verge);
        var isOneRow = width >= OneRowFrom;
        return upright with
        {
            Bar = new(width, isOneRow ? 150 : 198),
            Powers = new(width - 136, isOneRow ? 122 : 142),
            MarlosFeet = new(62 - width / 2, isOneRow ? 22 : 38),
            MarlosSide = isOneRow ? 140 : 150,
        };
    }

    /// <summary>Where the board's middle is and how large its cell, in the room that the panels leave.</summary>
    /// <param name="screen">The screen's size.</param>
    /// <param name="board">The board's size in cells.</param>
    /// <param name="isTaught">Marlo's words need more room than the powers do.</param>
    public (Vector2 Middle, float Cell) Fit(Vector2 screen, Vector2 board, bool isTaught = false)
    {
        var (above, below) = IsOneRow ? (202, 184) : (244, 232);
        var (left, right, top, bottom) = IsUpright
            ? (21, 21, above * Scale, (isTaught ? 284 : below) * Scale)
            : ((LeftVerge + GoalsWidth + BoardVerge) * Scale,
                (RightVerge + (isTaught ? WordsWidth : SideWidth + BoardVerge)) * Scale, BoardVerge, BoardVerge);
        top += BoardsHeight * Scale;
        var room = new Vector2(screen.X - left - right, screen.Y - top - bottom) / board;
        var largest = IsUpright && !IsOneRow ? LargestUprightCell / Scale : LargestWideCell;
        var cell = Math.Min(largest, Math.Min(room.X, room.Y));
        // in the middle, unless it comes too near to the goals or to Marlo's words
        var beside = (screen.X - cell * board.X) / 2;
        var aside = Math.Max(0, left - beside) - Math.Max(0, right - beside);
        return (new(aside, (bottom - top) / 2), cell);
    }
}
