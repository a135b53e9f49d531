using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>What Marlo says. The bubble's tip stands 30 out from its edge, at first downwards at the left.</summary>
public sealed class SpeechBubble : UiImage
{
    private readonly UiImage _tip;

    public SpeechBubble(GameObject parent, string text, Vector2 size)
        : base(parent, "ui/speech")
    {
        Size = size;
        _tip = new UiImage(this, "ui/speech-tip");
        new Label(this, text, Ink.Heading, size - new Vector2(48, 32), isLong: true).Place(At.Middle, 0, 3);
        PointDown(90);
    }

    /// <summary>Points at somebody below, so far from the bubble's left edge.</summary>
    public void PointDown(float x) => _tip.Place(At.BottomLeft, x, -2).Turn = 0;

    /// <summary>Points at somebody to the left, so high above the bubble's foot.</summary>
    public void PointLeft(float y) => _tip.Place(At.BottomLeft, -7, y).Turn = -90;
}
