using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Forms;

/// <summary>What the player writes into a <see cref="TextBox"/>.</summary>
public sealed class TextEntry(int mostLetters) : FormEntry
{
    public const int LongestAddress = 254;
    public const int LongestMessage = 2000;

    public int MostLetters => mostLetters;

    /// <summary>Shows a dot for each letter.</summary>
    public bool IsSecret { get; init; }

    public string Text
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed.Emit();
        }
    } = "";

    /// <summary>Where Tab leads, and Enter in a box of one line.</summary>
    public TextEntry? Next { get; set; }

    /// <summary>Whether Enter is told also where there is a <see cref="Next"/>, to which then only Tab leads.</summary>
    public bool AlwaysEnters { get; init; }

    /// <summary>Enter was pressed in a box of one line, and leads to no other.</summary>
    public Signal Entered { get; } = new();

    internal Signal FocusWanted { get; } = new();

    /// <summary>Lets the player write here without a tap. Its box must stand.</summary>
    public void Focus() => FocusWanted.Emit();
}
