using System.Globalization;
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Board.View;

/// <summary>
/// Points that float up where they were made. Many come at once, so they are moved by hand and cost no memory.
/// </summary>
internal sealed class ScoreNumbers : GameObject
{
    private const double Life = 0.85;
    private const float LineHeight = 0.42f;
    private const int Usual = 4;
    private const float SmallSize = 0.7f;

    // the dark hue of each colour, the first for points without one
    private static readonly TextStyle[] Styles = [.. new[]
    {
        "#5A2846", "#0F4E9E", "#8E3A06", "#3F1068", "#9A5A00", "#0B4720", "#5E051C", "#9A2A66",
    }.Select(rim => new TextStyle
    {
        Size = 0.5f,
        Cut = Cut.Title,
        RimWidth = 0.05f,
        RimDrop = 0.025f,
        RimColour = Colour.Hex(rim),
    })];

    private readonly Pool<UiText> _texts;
    private readonly List<(UiText Text, Vector2 Place, int Line, float Size, double Start)> _floating = new(Usual);
    private readonly Dictionary<int, string> _written = new(32);

    public ScoreNumbers(GameObject parent)
        : base(parent)
    {
        _texts = new Pool<UiText>(this, home => new UiText(home, "00000", Styles[0]) { Hugs = true });
        _texts.Fill(Usual);
    }

    /// <param name="points">The number.</param>
    /// <param name="place">The middle of a cell.</param>
    /// <param name="colour">Whose hue its rim takes.</param>
    /// <param name="isSmall">No wider than its cell, for moments when many cells score.</param>
    /// <param name="size">Above 1 for what is worth more.</param>
    public void Float(int points, Vector2 place, PieceColour colour, bool isSmall, float size = 1)
    {
        // numbers from one cell stand below each other, none before another
        var above = 0;
        foreach (var other in _floating)
        {
            above = other.Place == place ? Math.Max(above, other.Line + 1) : above;
            isSmall |= other.Place.Y == place.Y && Math.Abs(other.Place.X - place.X) == 1;
        }

        if (!_written.TryGetValue(points, out var written))
            _written[points] = written = points.ToString(CultureInfo.InvariantCulture);
        var text = _texts.Take();
        (text.Style, text.Text) = (Styles[(int)colour], written);
        _floating.Add((text, place, above, isSmall && size == 1 ? SmallSize : size, Host.Clock.Game));
        Pose(_floating.Count - 1);
    }

    public void Step()
    {
        for (var i = _floating.Count - 1; i >= 0; i--)
        {
            if (Pose(i))
                continue;
            _texts.Give(_floating[i].Text);
            _floating.RemoveAt(i);
        }
    }

    private bool Pose(int number)
    {
        var (text, place, line, size, start) = _floating[number];
        var share = (Host.Clock.Game - start) / Life;
        if (share >= 1)
            return false;
        var rise = 0.38f + Math.Max(0, size - 1) * 0.4f - line * LineHeight * size + 0.6f * (float)Ease.OutQuad.At(share);
        // a tall board reaches up to the edge of the screen
        var highest = ToLocal(new(0, GameView.WorldHeight / 2)).Y - (line + 0.7f) * LineHeight * size;
        // a large one stays within the board's sides
        var side = Math.Max(Math.Abs(place.X) - Math.Max(0, size - 1) * 0.7f, 0) * Math.Sign(place.X);
        text.Position = new(side, Math.Min(place.Y + rise, highest));
        // they go by shrinking: rims that shine through each other are a grey smear
        var end = (float)Math.Min(1, (1 - share) * 5);
        text.Scale = new(size * end * (0.4f + 0.6f * (float)Ease.OutBack.At(Math.Min(1, share * 3.4))));
        return true;
    }
}
