using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Text;

/// <summary>
/// A text broken into lines. Everything is measured in ems, so that it holds for each size that is tried.
/// </summary>
internal sealed class TextLayout
{
    private const string NeverFirst = "、。，．：；？！）」』】〉》・ー々〜～…”’%!?.,:;)ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    private const string NeverLast = "（「『【〈《“‘";
    private const string ClauseEnds = "、。，：；？！";
    private const string ClosingSigns = ClauseEnds + "．）」』】〉》・～〜…”’";

    private const float Slack = 0.01f;

    // French sets these behind a space
    private const string SpacedSigns = "!?:;»%–—";

    // ems to which the narrowest width of a paragraph is found
    private const float BalanceStep = 0.2f;

    // the share of its size below which a Japanese text rather breaks within a phrase than gets any smaller
    private const float PhraseShare = 0.78f;

    private readonly List<Line> _lines = [];
    private Entry[] _entries = [];
    private int _count;
    private float _lineHeight;
    private bool _keepsClauses;
    private bool _isJapanese;
    private bool _keepsWords;

    // long words were broken: at a seam, where two signs may part, or anywhere
    private bool _isSeamed;
    private bool _isTorn;

    /// <summary>The size that was found to fit.</summary>
    public float Size { get; private set; }

    /// <summary>What the text takes up, in the units of its size.</summary>
    public Vector2 Extent { get; private set; }

    /// <summary>Whether the text stays within its box, without a broken word.</summary>
    public bool Fits { get; private set; }

    public ReadOnlySpan<Entry> Entries => _entries.AsSpan(0, _count);

    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(_lines);

    public void Read(string text, TextStyle style, Fonts fonts)
    {
        _lineHeight = fonts.LineHeight;
        _count = 0;
        _isJapanese = false;
        if (_entries.Length < text.Length)
            _entries = new Entry[text.Length];
        for (var markup = new Markup(text); markup.MoveNext();)
        {
            var letter = fonts.Letter(style.Cut, markup.Character);
            _isJapanese |= IsHiragana(markup.Character);
            var scale = markup.Size / style.Size ?? 1;
            var kerning = _count > 0 ? _entries[_count - 1].Letter.KerningBefore(letter) : 0;
            _entries[_count++] =
                new Entry { Letter = letter, Colour = markup.Colour, Scale = scale, Kerning = kerning * scale };
        }
    }

    /// <summary>
    /// Takes the largest whole size down to <paramref name="least"/> at which the text fits into the box, else that
    /// one.
    /// </summary>
    /// <param name="size">The size to begin with.</param>
    /// <param name="least">The smallest size to try.</param>
    /// <param name="box">What there is room for; no limit where it is 0.</param>
    /// <param name="wraps">Whether long lines go on below.</param>
    public void Arrange(float size, float least, Vector2 box, bool wraps)
    {
        var room = new Vector2(box.X > 0 ? box.X : float.PositiveInfinity, box.Y > 0 ? box.Y : float.PositiveInfinity)
            + new Vector2(Slack);
        (_keepsWords, _isSeamed) = (_isJapanese, false);
        var whole = Math.Max(least, MathF.Round(size * PhraseShare));
        if (_keepsWords && (ShrinkWords(size, whole, room, wraps) || ShrinkWords(whole, least, room, wraps)))
            return;
        _keepsWords = false;
        Shrink(size, least, room, wraps);
    }

    /// <summary>
    /// Makes the lines of each paragraph about equally long, so that no lone word ends it. Their number stays.
    /// </summary>
    /// <param name="width">The width that the text was arranged for.</param>
    public void Balance(float width)
    {
        if (_lines.Count < 2 || !Fits || _isSeamed)
            return;
        Break((width + Slack) / Size, balances: true);
        Extent = Measure() * Size;
    }

    /// <summary>Where a letter begins: right of its line's start, and from the text's top down to its line's.</summary>
    public Vector2 PlaceOf(int letter)
    {
        letter = Math.Min(letter, _count);
        var (line, down) = (0, 0f);
        while (line + 1 < _lines.Count && _lines[line + 1].First <= letter)
            down += _lines[line++].Height;
        if (letter == _lines[line].First)
            return new(0, down);
        var before = _entries[letter - 1];
        return new(before.X + before.Letter.Width * before.Scale, down);
    }

    // in the smallest of these letters a word that is longer than a line may go on in the next
    private bool ShrinkWords(float size, float least, Vector2 room, bool wraps)
    {
        Shrink(size, least, room, wraps);
        _isSeamed = !Fits && !_isTorn && Extent.X <= room.X && Extent.Y <= room.Y;
        return Fits |= _isSeamed;
    }

    private void Shrink(float size, float least, Vector2 room, bool wraps)
    {
        for (Size = size; ; Size = Math.Max(MathF.Ceiling(Size) - 1, least))
        {
            var isWhole = Break(wraps ? room.X / Size : float.PositiveInfinity, balances: false);
            Extent = Measure() * Size;
            Fits = isWhole && Extent.X <= room.X && Extent.Y <= room.Y;
            if (Fits || Size <= least)
                return;
        }
    }

    private Vector2 Measure()
    {
        var extent = Vector2.Zero;
        foreach (ref readonly var line in Lines)
            extent = new(Math.Max(extent.X, line.Width), extent.Y + line.Height);
        return extent;
    }

    // false: a word had to be broken
    private bool Break(float width, bool balances)
    {
        _lines.Clear();
        _isTorn = false;
        var isWhole = true;
        for (int first = 0, end = 0; end <= _count; end++)
        {
            if (end < _count && _entries[end].Letter.Character != '\n')
                continue;
            isWhole &= balances ? BalanceParagraph(first, end, width) : BreakParagraph(first, end, width);
            first = end + 1;
        }

        return isWhole;
    }

    // Chinese and Japanese have no spaces to keep a word whole: they break at their signs where that costs no line
    private bool BalanceParagraph(int first, int stop, float width)
    {
        var lines = CountLines(first, stop, width);
        _keepsClauses = true;
        if (CountLines(first, stop, width) > lines)
            _keepsClauses = false;
        var isWhole = BreakParagraph(first, stop, Narrowest(first, stop, width));
        _keepsClauses = false;
        return isWhole;
    }

    // the least width at which a paragraph needs no more lines than at this one
    private float Narrowest(int first, int stop, float width)
    {
        var lines = CountLines(first, stop, width);
        for (var tooNarrow = 0f; lines > 1 && width - tooNarrow > BalanceStep;)
        {
            var middle = (tooNarrow + width) / 2;
            if (CountLines(first, stop, middle) <= lines)
                width = middle;
            else
                tooNarrow = middle;
        }

        return width;
    }

    private int CountLines(int first, int stop, float width)
    {
        var before = _lines.Count;
        var count = BreakParagraph(first, stop, width) ? _lines.Count - before : int.MaxValue;
        _lines.RemoveRange(before, _lines.Count - before);
        return count;
    }

    private bool BreakParagraph(int first, int stop, float width)
    {
        var isWhole = true;
        var (end, seam, x) = (0, 0, 0f);
        for (var i = first; i < stop; i++)
        {
            ref var entry = ref _entries[i];
            if (i > first)
            {
                x += entry.Kerning;
                if (MayBreakBefore(i))
                    seam = i;
                if (seam == i && (!_keepsWords || EndsWord(i)))
                    end = i;
            }

            var advance = entry.Letter.Width * entry.Scale;
            if (x + advance > width && i > first && entry.Letter.Character != ' ')
            {
                var next = end > first ? end : seam > first ? seam : i;
                isWhole &= end > first;
                _isTorn |= end <= first && seam <= first;
                AddLine(first, next);
                (first, i, x) = (next, next - 1, 0);
                continue;
            }

            entry.X = x;
            x += advance;
        }

        AddLine(first, stop);
        return isWhole;
    }

    private void AddLine(int first, int end)
    {
        while (end > first && _entries[end - 1].Letter.Character == ' ')
            end--;
        var scale = end == first ? 1 : 0f;
        for (var i = first; i < end; i++)
            scale = Math.Max(scale, _entries[i].Scale);
        var width = end == first ? 0 : _entries[end - 1].X + _entries[end - 1].Letter.Width * _entries[end - 1].Scale;
        _lines.Add(new Line(first, end, width, _lineHeight * scale, scale));
    }

    private bool MayBreakBefore(int place)
    {
        var (last, next) = (_entries[place - 1].Letter.Character, _entries[place].Letter.Character);
        if (last == ' ')
            return !SpacedSigns.Contains((char)next) && !IsBoundToNext(place - 2);
        // not behind a single letter, as in "e-mail"
        if (last == '-')
            return next != ' ' && place > 2 && _entries[place - 3].Letter.Character != ' ';
        if (_keepsClauses && !ClauseEnds.Contains((char)last))
            return false;
        return (TextWidths.IsWide(last) || TextWidths.IsWide(next)) && !(IsKatakana(last) && IsKatakana(next))
            && !NeverLast.Contains((char)last) && !NeverFirst.Contains((char)next);
    }

    // what stands before a space and belongs to the word behind it: a quotation mark, or a word like "в", "i" or "a"
    private bool IsBoundToNext(int place) => place >= 0 && (_entries[place].Letter.Character == '«'
        || (Rune.IsLetter(new Rune(_entries[place].Letter.Character))
            && (place == 0 || _entries[place - 1].Letter.Character is ' ' or '\n')));

    // Most Japanese words end in hiragana, and the next begins with another script. "お" and "ご" lead a word.
    private bool EndsWord(int place)
    {
        var (before, last, next) = (CharacterAt(place - 2), CharacterAt(place - 1), CharacterAt(place));
        if (!IsHiragana(last))
        {
            return last is ' ' or '-' || NeverLast.Contains((char)next)
                || (ClosingSigns.Contains((char)last) && !(last == '」' && IsHiragana(next)));
        }

        if (!IsHiragana(next))
            return last is not ('お' or 'ご') && !IsCompound(before, last, next)
                && (last, next) is not ('う', '一');
        return last == 'を' || (next is 'お' or 'ご' && !IsHiragana(CharacterAt(place + 1)))
            || IsParticle(before, last, next);
    }

    private int CharacterAt(int place) => place >= 0 && place < _count ? _entries[place].Letter.Character : ' ';

    // Between hiragana a word ends behind the particle of a noun in another script. "が" may also be within a verb,
    // as in "上がる"; a second particle, as in "には", stays with the first. "て" ends a verb before a helping one.
    private static bool IsParticle(int before, int last, int next) => last switch
    {
        'て' => next is 'み' or 'く',
        'が' => IsNoun(before) && !"らりるれろっさしすせそん".Contains((char)next),
        'の' or 'に' or 'は' => IsNoun(before) && !"はもでにかよね".Contains((char)next),
        'と' => IsKatakana(before) && next != 'か',
        _ => false,
    };

    // as in "飛び出す", "切り替える" or "同じ色"
    private static bool IsCompound(int before, int last, int next) => IsKanji(before) && IsKanji(next)
        && ("きぎちびみり".Contains((char)last)
            || ("いしじえけせめれ".Contains((char)last) && "出取合散替立続色込".Contains((char)next)));

    private static bool IsNoun(int character) => IsKanji(character) || IsKatakana(character);

    private static bool IsKanji(int character) => character is >= '一' and <= '鿿';

    private static bool IsHiragana(int character) => character is >= 'ぁ' and <= 'ん';

    // a run of them is one word
    private static bool IsKatakana(int character) => character is >= 'ァ' and <= 'ヺ' or 'ー';

    internal struct Entry
    {
        public Letter Letter;
        public Colour? Colour;
        public float Scale;
        public float Kerning;
        public float X;
    }

    /// <summary>Letters from <paramref name="First"/> up to <paramref name="End"/>; width and height in ems.</summary>
    internal readonly record struct Line(int First, int End, float Width, float Height, float Scale);
}
