using System.Globalization;
using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Engine.Interface;

/// <summary>
/// A line that the player writes, or several: a tap gives it the typed characters and puts its caret there, a press
/// elsewhere takes them away. Of a long text it shows the part around the caret.
/// </summary>
public sealed class UiField : UiClip
{
    /// <summary>How strongly a hint is written: lighter than an answer, and still easy to read.</summary>
    public const float HintAlpha = 0.8f;

    private readonly UiText _shown;
    private readonly UiPlain _caret;
    private readonly TextStyle _style;
    private readonly FieldTyping _typing;
    private string _text = "";
    private int _caretAt;
    private Vector2 _scrolled;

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

    /// <summary>Another text puts the caret at its end.</summary>
    public string Text
    {
        get => _text;
        set
        {
            if (_text != value)
                Replace(0, _text.Length, value);
        }
    }

    /// <summary>How many characters of the text stand before the caret.</summary>
    public int Caret
    {
        get => _caretAt;
        set
        {
            _caretAt = Math.Clamp(value, 0, _text.Length);
            Show();
        }
    }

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
            _shown.Size = new(Size.X - 2 * _caret.Size.X, 0);
        }
    }

    /// <summary>Takes the typed characters; only one field does at a time.</summary>
    public bool HasFocus => Host.Input.Focused == this;

    public Signal<string> Changed { get; } = new();

    public Signal<bool> FocusChanged { get; } = new();

    /// <summary>The player pressed Enter in a field of one line.</summary>
    public Signal<string> Entered { get; } = new();

    public Signal Tabbed { get; } = new();

    internal float LineHeight => _style.Size * Host.Fonts.LineHeight;

    /// <summary>Takes the typed characters from now on, as after a tap. A hidden field can't.</summary>
    public void Focus() => _typing.Focus(IsShown);

    /// <summary>Lets the caret blink.</summary>
    internal void Blink(bool isSeen) => _caret.IsOn = isSeen && HasFocus;

    /// <summary>Writes something in place of the characters between two stops, and puts the caret behind it.</summary>
    internal void Replace(int from, int to, string written)
    {
        if (from == to && written.Length == 0)
            return;
        _text = _text[..from] + written + _text[to..];
        Caret = from + written.Length;
        Changed.Emit(_text);
    }

    /// <summary>Where the caret can stand: never inside a sign of several characters.</summary>
    internal IEnumerable<int> Stops() => StringInfo.ParseCombiningCharacters(_text).Append(_text.Length);

    /// <summary>The stop nearest to a place in the world.</summary>
    internal int StopAt(Vector2 world)
    {
        var local = ToLocal(world);
        return StopNear(_scrolled + new Vector2(local.X - Box.Least.X, Box.Most.Y - local.Y - LineHeight / 2));
    }

    /// <summary>The stop nearest to a place so far right of the caret and below it.</summary>
    internal int StopBeside(Vector2 way) => StopNear(CaretPlace() + way);

    internal void Show()
    {
        _shown.Text = _text.Length == 0 ? Hint : Written(_text);
        _shown.Alpha = _text.Length == 0 ? HintAlpha : 1;
        var caret = CaretPlace();
        var end = _shown.PlaceOf(int.MaxValue);

        // it scrolls no further than the caret needs, and never beyond the text's end
        var room = Size - new Vector2(_caret.Size.X, LineHeight);
        var most = Vector2.Max(Vector2.Zero, Vector2.Min(caret, end - room));
        _scrolled = Vector2.Min(Vector2.Max(Vector2.Max(_scrolled, caret - room), Vector2.Zero), most);
        _scrolled *= HasLines ? Vector2.UnitY : HasFocus ? Vector2.UnitX : Vector2.Zero;

        // the hint leaves room for the caret
        _shown.Position = new(_text.Length == 0 ? 2 * _caret.Size.X : -_scrolled.X, _scrolled.Y);
        var down = HasLines ? caret.Y + LineHeight / 2 : Size.Y / 2;
        _caret.Position = new(MathF.Min(caret.X - _scrolled.X, room.X), _scrolled.Y - down);
        Blink(isSeen: true);
    }

    private string Written(string part) =>
        IsSecret ? new string('•', new StringInfo(part).LengthInTextElements) : Markup.Plain(part);

    private Vector2 CaretPlace() => _shown.PlaceOf(Markup.CountLetters(Written(_text[.._caretAt])));

    // first the line, then the place in it
    private int StopNear(Vector2 place)
    {
        var (last, letters) = (0, 0);
        return Stops().MinBy(stop =>
        {
            letters += Markup.CountLetters(Written(_text[last..stop]));
            last = stop;
            var away = Vector2.Abs(_shown.PlaceOf(letters) - place);
            return (away.Y, away.X);
        });
    }
}
