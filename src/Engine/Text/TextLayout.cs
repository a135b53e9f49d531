using System.Numerics;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Text;

/// <summary>A text broken into lines. Everything is measured in ems, so that it holds for each size that is tried.</summary>
internal sealed class TextLayout
{
    private const string NeverFirst = "、。，．：；？！）」』】〉》・ー々〜～…”’%ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    private const string NeverLast = "（「『【〈《“‘";

    private readonly List<Line> _lines = [];
    private Entry[] _entries = [];
    private int _count;
    private float _lineHeight;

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
        if (_entries.Length < text.Length)
            _entries = new Entry[text.Length];
        for (var markup = new Markup(text); markup.MoveNext();)
        {
            var letter = fonts.Letter(style.Cut, markup.Character);
            var scale = markup.Size / style.Size ?? 1;
            var kerning = _count > 0 ? _entries[_count - 1].Letter.KerningBefore(letter) : 0;
            _entries[_count++] = new Entry { Letter = letter, Colour = markup.Colour, Scale = scale, Kerning = kerning * scale };
        }
    }

    /// <summary>Takes the largest whole size down to <paramref name="least"/> at which the text fits into the box, else that one.</summary>
    /// <param name="size">The size to begin with.</param>
    /// <param name="least">The smallest size to try.</param>
    /// <param name="box">What there is room for; no limit where it is 0.</param>
    /// <param name="wraps">Whether long lines go on below.</param>
    public void Arrange(float size, float least, Vector2 box, bool wraps)
    {
        var room = new Vector2(box.X > 0 ? box.X : float.PositiveInfinity, box.Y > 0 ? box.Y : float.PositiveInfinity) + new Vector2(0.01f);
        for (Size = size; ; Size = Math.Max(MathF.Ceiling(Size) - 1, least))
        {
            var isWhole = Break(wraps ? room.X / Size : float.PositiveInfinity);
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
    private bool Break(float width)
    {
        _lines.Clear();
        var isWhole = true;
        var (first, end, x) = (0, 0, 0f);
        for (var i = 0; i < _count; i++)
        {
            ref var entry = ref _entries[i];
            if (entry.Letter.Character == '\n')
            {
                AddLine(first, i);
                (first, end, x) = (i + 1, 0, 0);
                continue;
            }

            if (i > first)
            {
                x += entry.Kerning;
                if (MayBreak(_entries[i - 1].Letter.Character, entry.Letter.Character))
                    end = i;
            }

            var advance = entry.Letter.Width * entry.Scale;
            if (x + advance > width && i > first && entry.Letter.Character != ' ')
            {
                isWhole &= end > first;
                AddLine(first, end > first ? end : i);
                first = end > first ? end : i;
                (i, x) = (first - 1, 0);
                continue;
            }

            entry.X = x;
            x += advance;
        }

        AddLine(first, _count);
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

    private static bool MayBreak(int last, int next) =>
        last == ' ' || (last == '-' && next != ' ')
        || ((TextWidths.IsWide(last) || TextWidths.IsWide(next)) && !NeverLast.Contains((char)last) && !NeverFirst.Contains((char)next));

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
