using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.Screens.Forms;

/// <summary>What the player picks in a <see cref="DropDown"/>.</summary>
/// <param name="textIds">The options. The first is none: it asks for a choice.</param>
public sealed class ChoiceEntry(params IReadOnlyList<string> textIds) : FormEntry
{
    public IReadOnlyList<string> TextIds => textIds;

    /// <summary>The options are words that stand as they are, and the first is one like the others.</summary>
    public bool IsPlain { get; init; }

    public int Index
    {
        get;
        set
        {
            field = value;
            Changed.Emit();
        }
    }

    public bool IsChosen => IsOption(Index);

    internal bool IsOption(int index) => IsPlain || index != 0;

    internal string TextOf(int index) => IsPlain ? textIds[index] : Texts.Get(textIds[index]);
}
