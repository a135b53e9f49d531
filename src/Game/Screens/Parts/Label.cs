using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// A text that stays in its box in every language: it shrinks to three quarters and then breaks into lines. Long texts
/// break at once.
/// </summary>
public sealed class Label : UiText
{
    private const float ShrinksTo = 0.75f;

    public Label(GameObject parent, string text, TextStyle style, Vector2 size, bool isLong = false)
        : base(parent, text, style)
    {
        Size = size;
        LeastSize = isLong ? Ink.LeastSize : MathF.Max(Ink.LeastSize, style.Size * ShrinksTo);
        Wraps = isLong;
        if (Fits)
            return;
        Wraps = true;
        LeastSize = Ink.LeastSize;
    }
}
