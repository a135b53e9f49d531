using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Engine.Interface;

/// <summary>A line that the player writes: a tap gives it the typed characters, a press elsewhere takes them away.</summary>
public sealed class UiField : UiClip
{
    private readonly UiText _shown;
    private readonly UiPlain _caret;
    private readonly TextStyle _style;

    public UiField(GameObject parent, TextStyle style)
        : base(parent)
    {
        _style = style;
        _shown = new UiText(this, "", style) { Anchor = At.Left, Pivot = At.Left, Hugs = true };
        _caret = new UiPlain(_shown)
        {
            Anchor = At.Right,
            Size = new(style.Size * 0.08f, style.Size),
            Tint = style.Colour,
            IsOn = false,
        };
        Add<TapArea>();
        Add(new FieldTyping(this));
    }

    public string Text
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Show();
            Changed.Emit(value);
        }
    } = "";

    /// <summary>What stands there while nothing is written.</summary>
    public string Hint
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = "";

    /// <summary>Shows a dot for each letter.</summary>
    public bool IsSecret
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>The text is only a suggestion: the first key that writes or rubs out takes all of it away.</summary>
    public bool IsSuggestion { get; set; }

    public int MostLetters { get; set; } = 100;

    /// <summary>Takes the typed characters; only one field does at a time.</summary>
    public bool HasFocus
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public Signal<string> Changed { get; } = new();

    /// <summary>The player pressed Enter.</summary>
    public Signal<string> Entered { get; } = new();

    /// <summary>Lets the caret blink.</summary>
    internal void Blink(bool isSeen) => _caret.IsOn = isSeen && HasFocus;

    private void Show()
    {
        _shown.Text = Text.Length == 0 ? (HasFocus ? "" : Hint) : IsSecret ? new string('•', Text.Length) : Markup.Plain(Text);
        _shown.Alpha = Text.Length == 0 ? 0.5f : 1;
        // of a long text the end shows
        _shown.Position = new(HasFocus ? Math.Min(0, Size.X - _shown.Size.X - _style.Size * 0.1f) : 0, 0);
        Blink(isSeen: true);
    }
}
