using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Engine.Interface;

/// <summary>A line that the player writes, or several: a tap gives it the typed characters, a press elsewhere takes them away.</summary>
public sealed class UiField : UiClip
{
    private readonly UiText _shown;
    private readonly UiPlain _caret;
    private readonly TextStyle _style;
    private readonly FieldTyping _typing;

    public UiField(GameObject parent, TextStyle style)
        : base(parent)
    {
        _style = style;
        _shown = new UiText(this, "", style) { Anchor = At.Left, Pivot = At.Left, Hugs = true, IsBalanced = false };
        _caret = new UiPlain(this)
        {
            Anchor = At.TopLeft,
            Pivot = At.Left,
            Size = new(style.Size * 0.08f, style.Size),
            Tint = style.Colour,
            IsOn = false,
        };
        Add<TapArea>();
        _typing = Add(new FieldTyping(this));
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

    /// <summary>Breaks what is written into lines, and takes Enter for a new one. Set it after the size.</summary>
    public bool HasLines
    {
        get;
        init
        {
            field = value;
            if (!value)
                return;
            _shown.Anchor = _shown.Pivot = _shown.Align = At.TopLeft;
            _shown.Wraps = true;
            _shown.Size = new(Size.X - _caret.Size.X, 0);
        }
    }

    /// <summary>Takes the typed characters; only one field does at a time.</summary>
    public bool HasFocus => Host.Input.Focused == this;

    public Signal<string> Changed { get; } = new();

    public Signal<bool> FocusChanged { get; } = new();

    /// <summary>The player pressed Enter in a field of one line.</summary>
    public Signal<string> Entered { get; } = new();

    public Signal Tabbed { get; } = new();

    /// <summary>Takes the typed characters from now on, as after a tap. A hidden field can't.</summary>
    public void Focus() => _typing.Focus(IsShown);

    /// <summary>Lets the caret blink.</summary>
    internal void Blink(bool isSeen) => _caret.IsOn = isSeen && HasFocus;

    internal void Show()
    {
        _shown.Text = Text.Length == 0 ? Hint : IsSecret ? new string('•', Text.Length) : Markup.Plain(Text);
        _shown.Alpha = Text.Length == 0 ? 0.5f : 1;
        var end = Text.Length == 0 ? Vector2.Zero : _shown.End;
        // of a long text the end shows
        var over = Vector2.Max(Vector2.Zero, new Vector2(end.X + _caret.Size.X, _shown.Size.Y) - Size);
        _shown.Position = HasLines ? new(0, over.Y) : new(HasFocus ? -over.X : 0, 0);
        var down = HasLines ? end.Y + _style.Size * Host.Fonts.LineHeight / 2 : Size.Y / 2;
        _caret.Position = _shown.Position + new Vector2(end.X, -down);
        Blink(isSeen: true);
    }
}
