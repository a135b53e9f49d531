using System.Globalization;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Text;

/// <summary>
/// Reads a text letter by letter with the marks that it may hold: <c>&lt;color=#FF0000&gt;</c> and
/// <c>&lt;size=30&gt;</c>, each up to its closing mark. Everything else is shown as it stands.
/// </summary>
public struct Markup
{
    // stands after a '<' that is meant as one; it is never seen
    private const char PlainSign = '\u2060';

    private readonly string _text;
    private Stack<Colour>? _colours;
    private Stack<float>? _sizes;
    private int _next;

    internal Markup(string text) => _text = text;

    /// <summary>The colour that is set for the current letter, if any.</summary>
    internal readonly Colour? Colour => _colours?.TryPeek(out var colour) == true ? colour : null;

    /// <summary>The size that is set for the current letter, if any.</summary>
    internal readonly float? Size => _sizes?.TryPeek(out var size) == true ? size : null;

    internal int Character { get; private set; }

    /// <summary>Makes a player's text safe to be put into another: no mark in it works.</summary>
    public static string Plain(string text) => text.Replace("<", "<" + PlainSign);

    /// <summary>How many letters a text shows.</summary>
    internal static int CountLetters(string text)
    {
        var count = 0;
        for (var markup = new Markup(text); markup.MoveNext();)
            count++;
        return count;
    }

    internal bool MoveNext()
    {
        while (_next < _text.Length)
        {
            if (_text[_next] == '<' && TakeMark())
                continue;
            var isPair = char.IsSurrogatePair(_text, _next);
            Character = isPair ? char.ConvertToUtf32(_text, _next) : _text[_next];
            _next += isPair ? 2 : 1;
            if (Character is not (PlainSign or '\r'))
                return true;
        }

        return false;
    }

    private bool TakeMark()
    {
        var length = _text.AsSpan(_next).IndexOf('>');
        if (length < 0)
            return false;
        var mark = _text.AsSpan(_next + 1, length - 1);
        if (mark is "/color" && _colours is { Count: > 0 })
            _colours.Pop();
        else if (mark is "/size" && _sizes is { Count: > 0 })
            _sizes.Pop();
        else if (mark.StartsWith("color=#") && Drawing.Colour.TryHex(mark[6..], out var colour))
            (_colours ??= new()).Push(colour);
        else if (mark.StartsWith("size=")
            && float.TryParse(mark[5..], CultureInfo.InvariantCulture, out var size) && size > 0)
            (_sizes ??= new()).Push(size);
        else
            return false;
        _next += length + 1;
        return true;
    }
}
