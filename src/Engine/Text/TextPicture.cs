using System.Numerics;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Text;

/// <summary>
/// A laid-out text as quads, kept until text, size or glyph page change. Letters are drawn for the very pixels they
/// cover; while a text is being scaled it makes do with what it has, so that a growing window does not fill the page.
/// </summary>
internal sealed class TextPicture
{
    // baselines stand this share of the size below the middle of their line
    private const float BaselineDrop = 0.37f;

    private Quad[] _quads = [];
    private int _count;
    private int _edition;
    private float _drawnFor;
    private float _lastScale;

    /// <summary>The layout changed: the quads must be made anew.</summary>
    public void Forget() => _drawnFor = 0;

    public void Draw(
        Painter painter, Fonts fonts, TextLayout layout, TextStyle style, Vector2 align, in Box box, Colour tint)
    {
        var scale = painter.PixelsPerUnit;
        var isMoving = _lastScale > 0 && scale != _lastScale;
        _lastScale = scale;
        if (_edition != fonts.Page.Edition || (isMoving ? !Resembles(scale) : scale != _drawnFor))
        {
            // letters for a size that will pass serve up to twice that size, for every text on its way
            _drawnFor = isMoving ? MathF.Pow(2, MathF.Ceiling(MathF.Log2(scale))) : scale;
            _edition = fonts.Page.Edition;
            _count = 0;
            var shrunk = layout.Size / style.Size;
            if (style.RimWidth > 0)
                AddLetters(fonts, layout, align, box, style.RimWidth * shrunk, style.RimDrop * shrunk, style.RimColour);
            AddLetters(fonts, layout, align, box, 0, 0, style.Colour);
        }

        var shift = isMoving ? Vector2.Zero : painter.ToWholePixels(new Vector2(box.Least.X, box.Most.Y));
        var (colour, shade) = (default(Colour), 0u);
        foreach (ref readonly var quad in _quads.AsSpan(0, _count))
        {
            if (quad.Colour != colour)
                (colour, shade) = (quad.Colour, painter.Shade(quad.Colour * tint));
            var place = new Box(quad.Box.Least + shift, quad.Box.Most + shift);
            painter.Rectangle(fonts.Page, place, quad.TextureStart, quad.TextureEnd, shade);
        }
    }

    private bool Resembles(float scale) => scale > _drawnFor * 0.45f && scale < _drawnFor * 1.25f;

    private void AddLetters(
        Fonts fonts, TextLayout layout, Vector2 align, in Box box, float rim, float drop, Colour colour)
    {
        var size = layout.Size;
        var corner = new Vector2(box.Least.X, box.Most.Y);
        var down = (box.Size.Y - layout.Extent.Y) * (1 - align.Y) + drop;
        foreach (ref readonly var line in layout.Lines)
        {
            var start = (box.Size.X - line.Width * size) * align.X;
            var baseline = MathF.Round((down + (line.Height / 2 + BaselineDrop * line.Scale) * size) * _drawnFor);
            down += line.Height * size;
            foreach (ref readonly var entry in layout.Entries[line.First..line.End])
            {
                var letter = entry.Letter;
                var (font, glyph, left) =
                    letter.Font is null ? fonts.Substitute(letter) : (letter.Font, letter.Glyph, 0);
                if (font is null)
                    continue;
                var quarters = MathF.Round(size * entry.Scale * _drawnFor * 4);
                var picture = fonts.Page.Get(font, glyph, (int)quarters, (int)MathF.Round(rim * _drawnFor * 4));
                if (picture.Size.X == 0)
                    continue;
                var pen = MathF.Round((start + (entry.X + left * entry.Scale) * size) * _drawnFor);
                var place = new Vector2(pen, baseline) + picture.Offset;
                var topLeft = corner + new Vector2(place.X, -place.Y) / _drawnFor;
                var extent = picture.Size / _drawnFor;
                Add(new Quad(
                    new Box(new(topLeft.X, topLeft.Y - extent.Y), new(topLeft.X + extent.X, topLeft.Y)),
                    picture.TextureStart,
                    picture.TextureEnd,
                    rim > 0 ? colour : entry.Colour ?? colour));
            }
        }
    }

    private void Add(in Quad quad)
    {
        if (_count == _quads.Length)
            Array.Resize(ref _quads, Math.Max(8, _count * 2));
        _quads[_count++] = quad;
    }

    private readonly record struct Quad(Box Box, Vector2 TextureStart, Vector2 TextureEnd, Colour Colour);
}
