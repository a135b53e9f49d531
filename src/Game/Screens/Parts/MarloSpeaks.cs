using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Marlo below a bubble whose tip points at him.</summary>
public sealed class MarloSpeaks : UiRect
{
    public MarloSpeaks(GameObject parent, string text)
        : base(parent)
    {
        Size = new(540, 430);
        new Marlo(this, "greeting", 210).Place(At.BottomLeft, 120, 14);
        new SpeechBubble(this, text, new(Size.X, 200)).From(At.Top).Place(At.Top).PointDown(120);
    }
}
