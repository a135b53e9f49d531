using System.Text;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>Gives a text field its focus, its characters and its blinking caret.</summary>
internal sealed class FieldTyping(UiField text) : Component
{
    private const double Blink = 0.5;

    private bool _isCaretSeen;

    public void Focus(bool hasFocus)
    {
        if (hasFocus == text.HasFocus)
            return;
        if (hasFocus)
            Host.Input.Focused?.Get<FieldTyping>()!.Focus(false);
        Host.Input.Focused = hasFocus ? text : null;
        text.Show();
        Cancel("caret");
        if (hasFocus)
            Every(Blink, Blink, () => text.Blink(_isCaretSeen = !_isCaretSeen), "caret");
        text.FocusChanged.Emit(hasFocus);
    }

    protected override void OnShow()
    {
        var area = Object.Get<TapArea>()!;
        Listen(area.Clicked, () => Focus(true));
        Listen(Host.Pointer.Pressed, () => Focus(text.HasFocus && area.IsPressed));
        Listen(Host.Input.Typed, Type);
    }

    protected override void OnHide() => Focus(false);

    private void Type(string typed)
    {
        if (!text.HasFocus)
            return;
        foreach (var letter in typed.EnumerateRunes())
        {
            if (text.IsSuggestion && (letter.Value == '\b' || !Rune.IsControl(letter)))
                (text.IsSuggestion, text.Text) = (false, "");
            if (letter.Value == '\b')
                text.Text = text.Text[..^LastLetter(text.Text)];
            else if (letter.Value == '\t')
                text.Tabbed.Emit();
            else if (letter.Value is '\n' or '\r' && !text.HasLines)
                text.Entered.Emit(text.Text);
            else if ((letter.Value == '\n' || !Rune.IsControl(letter))
                && text.Text.Length + letter.Utf16SequenceLength <= text.MostLetters)
                text.Text += letter;
        }
    }

    // a sign beyond the first 65,536 is two characters long
    private static int LastLetter(string written) =>
        written.Length > 1 && char.IsLowSurrogate(written[^1]) ? 2 : Math.Min(written.Length, 1);
}
