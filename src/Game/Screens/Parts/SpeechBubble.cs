using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>What Marlo says. The bubble's tip points down to the left.</summary>
public sealed class SpeechBubble : UiImage
{
    private const float Tail = 32;

    public SpeechBubble(GameObject parent, string text, Vector2 size)
        : base(parent, "ui/speech")
    {
        Size = size;
        var room = size - new Vector2(50, 44 + Tail);
        new Label(this, text, Ink.Heading, room, isLong: true).Place(At.Middle, 0, Tail / 2);
    }
}
