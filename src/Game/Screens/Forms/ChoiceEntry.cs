namespace Marrowbloom.Game.Screens.Forms;

/// <summary>What the player picks in a <see cref="DropDown"/>.</summary>
/// <param name="textIds">The options. The first is none: it asks for a choice.</param>
public sealed class ChoiceEntry(params IReadOnlyList<string> textIds) : FormEntry
{
    public IReadOnlyList<string> TextIds => textIds;

    public int Index
    {
        get;
        set
        {
            field = value;
            Changed.Emit();
        }
    }

    public bool IsChosen => Index != 0;
}
