using System.Numerics;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// How large the pictures and numbers of a level's goals are. All goals of a level share it, so that none looks smaller.
/// </summary>
/// <param name="Picture">The side of the picture.</param>
/// <param name="Number">The number's text size; 0: there are none.</param>
/// <param name="Step">From the picture's left edge to a number beside it.</param>
/// <param name="Hang">How far a number reaches below its picture's foot; 0: it stands beside the picture.</param>
internal readonly record struct GoalShape(float Picture, float Number, float Step, float Hang)
{
    private const float Margin = 6;

    // of a text size: a figure's width, both rims, a figure's height, and how far it hangs below its picture
    private const float Figure = 0.5625f;
    private const float Rims = 0.2f;
    private const float Height = 0.625f;
    private const float LeastHang = 0.4f;
    private const float MostHang = 0.74f;

    // of a picture's side: what is drawn of it, the step that a number may take over its edge, the number's text size
    private const float Drawn = 0.94f;
    private const float LeastStep = 0.86f;
    private const float NumberBeside = 0.64f;
    private const float NumberBelow = 0.56f;

    // goals in a row grow into the room, but their plates don't get lost in it
    private const float Between = 50;

    // beyond this a picture is no longer sharp
    private const float LargestPicture = 150;

    // a number beside its picture reads better than a slightly larger picture
    private const float WorthStacking = 1.08f;
    private const float WorthStackingWhereTall = 0.9f;

    /// <summary>The largest shape that there is room for.</summary>
    /// <param name="room">For all goals, without the gaps between them.</param>
    /// <param name="figures">How many each goal's number has; 0: it is not shown.</param>
    /// <param name="isColumn">The goals stand one below the other, their pictures in line.</param>
    public static GoalShape For(Vector2 room, IReadOnlyList<int> figures, bool isColumn)
    {
        var card = room / (isColumn ? new Vector2(1, figures.Count) : new(figures.Count, 1));
        var most = Math.Min(card.Y, LargestPicture);
        var longest = TextOf(figures.Max());
        if (longest == 0)
            return new(Math.Min(most, card.X - 2 * Margin), 0, 0, 0);

        var (side, text) = isColumn ? (1, longest) : (figures.Count, figures.Sum(TextOf));
        var free = room.X - side * 2 * Margin;
        var beside = Math.Min(most, free / (side * LeastStep + NumberBeside * text));
        var below = Math.Min(
            Math.Min(most, card.X / Math.Max(Drawn, NumberBelow * longest)),
            card.Y / (Drawn + NumberBelow * (LeastHang + Rims / 2)));
        if (below < beside * (card.Y > card.X ? WorthStackingWhereTall : WorthStacking))
        {
            var step = (free - NumberBeside * beside * text) / side;
            return new(beside, beside * NumberBeside, Math.Min(step, beside), 0);
        }

        var number = below * NumberBelow;
        var hang = card.Y - 4 * Margin - below * Drawn;
        return new(below, number, 0, Math.Clamp(hang, number * LeastHang, number * MostHang));
    }

    /// <summary>Goals side by side, in the middle of their room: where each has its own, and how wide it is.</summary>
    /// <param name="figures">How many each goal's number has.</param>
    /// <param name="room">The width for all of them.</param>
    public (float Middle, float Width)[] Row(IReadOnlyList<int> figures, float room)
    {
        var cells = new (float Middle, float Width)[figures.Count];
        var longest = figures.Max();
        for (var i = 0; i < cells.Length; i++)
            cells[i].Width = WidthWith(Hang > 0 ? longest : figures[i]);
        var all = cells.Sum(static cell => cell.Width);
        var between = Math.Min(Between, (room - all) / cells.Length);
        var end = (all + between * cells.Length) / -2;
        for (var i = 0; i < cells.Length; i++)
        {
            var width = cells[i].Width + between;
            cells[i] = (end + width / 2, width);
            end += width;
        }

        return cells;
    }

    /// <summary>What a picture and its number take up together.</summary>
    public float WidthWith(int figures)
    {
        var text = Number * TextOf(figures);
        return Hang > 0 ? Math.Max(Picture * Drawn, text) : text > 0 ? Step + text : Picture;
    }

    /// <summary>Where picture and number have their middles, so that both together stand in the card's middle.</summary>
    /// <param name="figures">In this goal's number.</param>
    /// <param name="longest">In the number that is centred: the same, or the longest of a column.</param>
    public (Vector2 Picture, Vector2 Number) Middles(int figures, int longest)
    {
        if (longest == 0)
            return (default, default);
        if (Hang > 0)
            return (new(0, Hang / 2), new(0, (Number * (Height + Rims / 2) - Hang - Picture * Drawn) / 2));
        var left = WidthWith(longest) / -2;
        return (new(left + Picture / 2, 0), new(left + Step + Number * TextOf(figures) / 2, 0));
    }

    private static float TextOf(int figures) => figures == 0 ? 0 : figures * Figure + Rims;
}
