using System.Numerics;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Drawing;

/// <summary>Takes what an object draws, in the object's own units, and makes quads on the window of it.</summary>
public sealed class Painter
{
    private readonly DrawList _list;
    private Matrix3x2 _matrix;
    private float _alpha;
    private DrawKey _key;
    private TexturePage? _page;
    private Box _clip;
    private bool _cuts;

    internal Painter(DrawList list) => _list = list;

    /// <summary>Pixels of the window for one unit of the object.</summary>
    public float PixelsPerUnit => new Vector2(_matrix.M21, _matrix.M22).Length();

    /// <summary>
    /// The colour to draw with, faded as the object and its parents are. Light that adds up has alpha 0.
    /// </summary>
    public uint Shade(Colour colour, bool isLight = false) =>
        (colour with { A = colour.A * _alpha }).Premultiply(isLight);

    /// <summary>
    /// How far a point is from the nearest whole pixel, in the object's units; nothing if the object is turned.
    /// </summary>
    public Vector2 ToWholePixels(Vector2 point)
    {
        if (_matrix.M12 != 0 || _matrix.M21 != 0 || _matrix.M11 == 0 || _matrix.M22 == 0)
            return Vector2.Zero;
        var pixel = Vector2.Transform(point, _matrix);
        return (Vector2.Round(pixel) - pixel) / new Vector2(_matrix.M11, _matrix.M22);
    }

    /// <summary>Draws the whole picture into a box.</summary>
    public void Picture(Sprite sprite, in Box box, uint shade)
    {
        var scale = box.Size / sprite.Size;
        var left = box.Least.X + sprite.Offset.X * scale.X;
        var top = box.Most.Y - sprite.Offset.Y * scale.Y;
        Rectangle(
            sprite.Page,
            new Box(new(left, top - sprite.Extent.Y * scale.Y), new(left + sprite.Extent.X * scale.X, top)),
            sprite.TextureStart,
            sprite.TextureEnd,
            shade);
    }

    /// <summary>Draws a picture with its pivot at the object's origin, scaled from its own units.</summary>
    public void Picture(Sprite sprite, Vector2 scale, uint shade)
    {
        var start = (sprite.Offset - sprite.Pivot) * scale;
        var end = start + sprite.Extent * scale;
        var box = new Box(new(start.X, -end.Y), new(end.X, -start.Y));
        Rectangle(sprite.Page, box, sprite.TextureStart, sprite.TextureEnd, shade);
    }

    /// <summary>Draws a picture with its pivot at a place, turned by degrees and scaled from its own units.</summary>
    public void Turned(Sprite sprite, Vector2 place, float scale, float turn, uint shade)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        var right = new Vector2(cos, sin) * scale;
        var down = new Vector2(sin, -cos) * scale;
        var start = sprite.Offset - sprite.Pivot;
        var topLeft = place + right * start.X + down * start.Y;
        (right, down) = (right * sprite.Extent.X, down * sprite.Extent.Y);
        var (from, to) = (sprite.TextureStart, sprite.TextureEnd);
        Quad(
            sprite.Page,
            new Vertex(topLeft, from, shade),
            new Vertex(topLeft + right, new(to.X, from.Y), shade),
            new Vertex(topLeft + right + down, to, shade),
            new Vertex(topLeft + down, new(from.X, to.Y), shade));
    }

    /// <summary>The same within a frame that may mirror or stretch it.</summary>
    public void Turned(Sprite sprite, Vector2 place, float scale, float turn, uint shade, in Matrix3x2 frame)
    {
        var own = _matrix;
        _matrix = frame * own;
        Turned(sprite, place, scale, turn, shade);
        _matrix = own;
    }

    /// <summary>
    /// Draws a picture whose edges keep their size while the middle is stretched. One that is stretched in its width
    /// alone grows with its height.
    /// </summary>
    public void Stretched(Sprite sprite, in SliceEdges edges, in Box box, uint shade)
    {
        var size = box.Size;
        var scale = edges.Top + edges.Bottom == 0 ? size.Y / sprite.Size.Y
            : edges.Left + edges.Right == 0 ? size.X / sprite.Size.X
            : 1;
        scale = Math.Min(scale, size.X / Math.Max(edges.Left + edges.Right, 1));
        scale = Math.Min(scale, size.Y / Math.Max(edges.Top + edges.Bottom, 1));

        Span<float> x = [box.Least.X, box.Least.X + edges.Left * scale, box.Most.X - edges.Right * scale, box.Most.X];
        Span<float> y = [box.Most.Y, box.Most.Y - edges.Top * scale, box.Least.Y + edges.Bottom * scale, box.Least.Y];
        var (start, end) = (sprite.TextureStart, sprite.TextureEnd);
        var unit = (end - start) / sprite.Size;
        Span<float> u = [start.X, start.X + edges.Left * unit.X, end.X - edges.Right * unit.X, end.X];
        Span<float> v = [start.Y, start.Y + edges.Top * unit.Y, end.Y - edges.Bottom * unit.Y, end.Y];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                if (x[column + 1] > x[column] && y[row] > y[row + 1])
                {
                    var part = new Box(new(x[column], y[row + 1]), new(x[column + 1], y[row]));
                    Rectangle(sprite.Page, part, new(u[column], v[row]), new(u[column + 1], v[row + 1]), shade);
                }
            }
        }
    }

    /// <summary>Draws a part of a page into a box; the texture's start belongs to the top left corner.</summary>
    public void Rectangle(TexturePage page, in Box box, Vector2 textureStart, Vector2 textureEnd, uint shade)
    {
        var topLeft = Vector2.Transform(new Vector2(box.Least.X, box.Most.Y), _matrix);
        var right = new Vector2(_matrix.M11, _matrix.M12) * (box.Most.X - box.Least.X);
        var down = new Vector2(_matrix.M21, _matrix.M22) * (box.Least.Y - box.Most.Y);
        Add(
            page,
            new Vertex(topLeft, textureStart, shade),
            new Vertex(topLeft + right, new(textureEnd.X, textureStart.Y), shade),
            new Vertex(topLeft + right + down, textureEnd, shade),
            new Vertex(topLeft + down, new(textureStart.X, textureEnd.Y), shade));
    }

    /// <summary>Draws a quad of any shape; the places of its corners are in the object's units.</summary>
    public void Quad(TexturePage page, in Vertex a, in Vertex b, in Vertex c, in Vertex d) =>
        Add(page, Placed(a), Placed(b), Placed(c), Placed(d));

    /// <summary>
    /// Says that this page will be drawn from soon: it is made ready beside the pictures, so that none waits for it.
    /// </summary>
    /// <param name="page">The page.</param>
    /// <param name="scale">Pixels of the window for one of the page: a small picture needs less of it.</param>
    public void Expect(TexturePage page, float scale = 1) => _list.Expect(page, scale);

    /// <summary>Starts an object's picture.</summary>
    internal void Begin(in Matrix3x2 matrix, float alpha, DrawKey key)
    {
        (_matrix, _alpha, _key) = (matrix, alpha, key);
        _page = null;
    }

    /// <summary>
    /// Keeps to this part of the window. Quads are cut only where the window's own edge does not do it.
    /// </summary>
    public void ClipTo(in Box pixels)
    {
        _clip = pixels;
        _cuts = pixels != new Box(Vector2.Zero, new(_list.Width, _list.Height));
    }

    /// <summary>Keeps to a box of the object's units as well, and returns what was kept to before.</summary>
    public Box ClipWithin(in Box box)
    {
        var before = _clip;
        ClipTo(before.Shared(box.Under(_matrix)));
        return before;
    }

    private Vertex Placed(in Vertex corner) => corner with { Place = Vector2.Transform(corner.Place, _matrix) };

    private void Add(TexturePage page, in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        var bounds = Box.Around(a.Place, b.Place, c.Place, d.Place);
        if (!_clip.Touches(bounds))
            return;
        if (_page != page)
        {
            _page = page;
            _list.AddItem(page, _key.Bits);
        }

        if (_cuts && !_clip.Contains(bounds))
        {
            AddCut(a, b, c, d);
            return;
        }

        var quad = _list.AddQuad();
        quad[3] = d;
        quad[0] = a;
        quad[1] = b;
        quad[2] = c;
    }

    private void AddCut(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        Span<Vertex> corners = stackalloc Vertex[QuadCutter.MostCorners];
        (corners[0], corners[1], corners[2], corners[3]) = (a, b, c, d);
        var count = QuadCutter.Cut(corners, _clip);
        for (var i = 1; i + 1 < count; i += 2)
        {
            var quad = _list.AddQuad();
            quad[0] = corners[0];
            quad[1] = corners[i];
            quad[2] = corners[i + 1];
            quad[3] = corners[Math.Min(i + 2, count - 1)];
        }
    }
}
