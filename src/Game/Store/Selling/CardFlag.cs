/*
 * Draws a card's heading on a flag, with the text 44 narrower than the flag: a width of 270 leaves
 * 226 for the words.
 */
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>A few words across the top of a card.</summary>
public sealed class CardFlag : UiImage
{
    public CardFlag(GameObject parent, string text, float width)
        : base(parent, "ui/flag")
    {
        Size = new(width, 46);
        _ = new UiText(this, text, Ink.Rimmed(30, 3.5f, Ink.Ribbon))
        { Size = new(width - 44, 40), LeastSize = 16, Position = new(0, 2) };
    }
}
