using System.Numerics;
using System.Text;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>Gives a text field its focus and its characters, and lets its caret move and blink.</summary>
internal sealed class FieldTyping(UiField text) : Component
{
    private const double BlinkTime = 0.5;

    // beyond the end of any line
    private static readonly Vector2 Far = new(100_000, 0);

    // what stands before and behind the caret ends here
    private int Previous => text.Stops().LastOrDefault(stop => stop < text.Caret);

    private int Next => text.Stops().FirstOrDefault(stop => stop > text.Caret, text.Text.Length);

    public void Focus(bool hasFocus)
    {
        if (hasFocus == text.HasFocus)
            return;
        if (hasFocus)
            Host.Input.Focused?.Get<FieldTyping>()!.Focus(false);
        Host.Input.Focused = hasFocus ? text : null;
        text.Show();
        Blink();
        text.FocusChanged.Emit(hasFocus);
    }

    protected override void OnShow()
    {
        var area = Object.Get<TapArea>()!;
        Listen(area.Clicked, Click);
        Listen(Host.Pointer.Pressed, () => Focus(text.HasFocus && (area.IsPressed || Host.Pointer.KeepsFocus)));
        Listen(Host.Input.Typed, Type);
        Listen(Host.Input.Edited, Edit);
    }

    protected override void OnHide() => Focus(false);

    // begins anew with each key, so that the caret is seen while it moves
    private void Blink()
    {
        var isSeen = true;
        Cancel(nameof(Blink));
        if (text.HasFocus)
            Every(BlinkTime, BlinkTime, () => text.Blink(isSeen = !isSeen), nameof(Blink));
    }

    private void Click()
    {
        // the first click only comes to the field, a second one means a place in it
        text.IsSuggestion &= !text.HasFocus;
        text.Caret = text.IsSuggestion ? text.Text.Length : text.StopAt(Host.Pointer.Place);
        Focus(true);
        Blink();
    }

    private void Type(string typed)
    {
        if (!text.HasFocus)
            return;
        Blink();
        foreach (var letter in typed.EnumerateRunes())
        {
            if (letter.Value == '\b' || !Rune.IsControl(letter))
                DropSuggestion();
            if (letter.Value == '\b')
                text.Replace(Previous, text.Caret, "");
            else if (letter.Value == '\t')
                text.Tabbed.Emit();
            else if (letter.Value is '\n' or '\r' && !text.HasLines)
                text.Entered.Emit(text.Text);
            else if ((letter.Value == '\n' || !Rune.IsControl(letter))
                && text.Text.Length + letter.Utf16SequenceLength <= text.MostLetters)
                text.Replace(text.Caret, text.Caret, letter.ToString());
        }
    }

    private void Edit(EditKey key)
    {
        if (!text.HasFocus)
            return;
        Blink();
        if (key == EditKey.Delete)
        {
            DropSuggestion();
            text.Replace(text.Caret, Next, "");
            return;
        }

        text.IsSuggestion = false;
        text.Caret = key switch
        {
            EditKey.Left => Previous,
            EditKey.Right => Next,
            EditKey.Up => text.StopBeside(new(0, -text.LineHeight)),
            EditKey.Down => text.StopBeside(new(0, text.LineHeight)),
            EditKey.Home => text.StopBeside(-Far),
            _ => text.StopBeside(Far),
        };
    }

    private void DropSuggestion()
    {
        if (text.IsSuggestion)
            (text.IsSuggestion, text.Text) = (false, "");
    }
}
