/*
 * Shows points as short-lived texts from a pool: Float takes one, sets its style, text and place
 * and starts its tweens, and the end of the fade gives it back.
 */
using System.Globalization;
using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Board.View;

/// <summary>Points that float up where they were made.</summary>
internal sealed class ScoreNumbers : GameObject
{
    // the dark hue of each colour, the first for points without one
    private static readonly TextStyle[] Styles = [.. new[]
    {
        "#5A2846", "#0F4E9E", "#8E3A06", "#3F1068", "#9A5A00", "#0B4720", "#5E051C", "#9A2A66",
    }.Select(rim => new TextStyle { Size = 0.5f, Cut = Cut.Title, RimWidth = 0.05f, RimDrop = 0.025f, RimColour = Colour.Hex(rim) })];

    private readonly Pool<UiText> _texts;

    public ScoreNumbers(GameObject parent)
        : base(parent) => _texts = new Pool<UiText>(this, home => new UiText(home) { Hugs = true });

    public void Float(int points, Vector2 place, PieceColour colour)
    {
        var text = _texts.Take();
        // The colour's number is the index, so the list of styles has to keep the order of
        // PieceColour.
        text.Style = Styles[(int)colour];
        text.Text = points.ToString(CultureInfo.InvariantCulture);
        text.Position = place + new Vector2(0, 0.15f);
        text.Scale = new(0.4f);
        text.ScaleTo(1, 0.25).SetEase(Ease.OutBack);
        text.MoveBy(new(0, 0.75f), 0.85);
        // Starts at 0.65 and takes 0.2 seconds, so it ends at 0.85 together with the rise, and the
        // text isn't handed out again while it still moves.
        text.FadeTo(0, 0.2).SetDelay(0.65).OnEnd(() => _texts.Give(text));
    }
}
