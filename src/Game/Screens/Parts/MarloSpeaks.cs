using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Marlo below a bubble whose tip points at him.</summary>
public sealed class MarloSpeaks : UiRect
{
    public MarloSpeaks(GameObject parent, string text)
        : base(parent)
    {
        Size = new(560, 430);
        new Marlo(this, "greeting", 210).Place(At.BottomLeft, 96, 14);
        new SpeechBubble(this, text, new(450, 250)).From(At.TopRight).Place(At.TopRight, 0, 16);
    }
}
