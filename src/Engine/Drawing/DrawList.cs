using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowbloom.Engine.Drawing;

/// <summary>
/// One frame as quads, in few batches. Things come in any order, each with a sort key. Those that do not overlap may
/// change places, so that texts and pictures from several pages need only a handful of batches.
/// </summary>
public sealed class DrawList
{
    private const int IndexBits = 20;
    private const int CellBits = 6;

    // pictures and letters have about as many clear pixels around them
    private const float ClearEdge = 2;

    private Vertex[] _added = new Vertex[4096];
    private Item[] _items = new Item[1024];
    private ulong[] _order = new ulong[1024];
    private Batch[] _batches = new Batch[16];
    private (TexturePage Page, float Scale)[] _expected = new (TexturePage, float)[8];
    private int[] _newest = [];
    private int _addedQuads;
    private int _itemCount;
    private int _batchCount;
    private int _expectedCount;
    private int _columns;
    private int _rows;
    private bool _isSorted;

    /// <summary>Pixels of the window.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Four corners for each quad: top left, top right, bottom right and bottom left of its picture.</summary>
    public Vertex[] Vertices { get; private set; } = [];

    public int QuadCount => _addedQuads;

    /// <summary>The same in two frames that differ in nothing but their scenery.</summary>
    public ulong Foreground { get; private set; }

    public ReadOnlySpan<Batch> Batches => _batches.AsSpan(0, _batchCount);

    /// <summary>
    /// Pages that later frames will draw from, the first wanted first, with pixels of the window for one of the page.
    /// </summary>
    public ReadOnlySpan<(TexturePage Page, float Scale)> Expected => _expected.AsSpan(0, _expectedCount);

    /// <summary>Starts a new frame of so many pixels.</summary>
    public void Begin(int width, int height)
    {
        (Width, Height) = (width, height);
        _columns = ((Math.Max(width, 1) - 1) >> CellBits) + 1;
        _rows = ((Math.Max(height, 1) - 1) >> CellBits) + 1;
        if (_newest.Length < _columns * _rows)
            _newest = new int[_columns * _rows];
        _addedQuads = _itemCount = _batchCount = _expectedCount = 0;
        _isSorted = true;
        Foreground = 0;
    }

    /// <summary>Counts the quads from this one on as no scenery.</summary>
    internal void AddForeground(int firstQuad)
    {
        var print = Foreground;
        var corners = _added.AsSpan(firstQuad * 4, (_addedQuads - firstQuad) * 4);
        foreach (var part in MemoryMarshal.Cast<Vertex, ulong>(corners))
            print = BitOperations.RotateLeft((print ^ part) * 0x9E3779B97F4A7C15, 29);
        Foreground = print;
    }

    /// <summary>
    /// Starts a thing: the quads that follow keep together. Lower keys are drawn first, equal ones as they came.
    /// </summary>
    /// <param name="page">The page of all its quads.</param>
    /// <param name="key">The sort key, of 44 bits.</param>
    public void AddItem(TexturePage page, ulong key)
    {
        DropEmptyItem();
        if (_itemCount == _order.Length)
        {
            Array.Resize(ref _items, _itemCount * 2);
            Array.Resize(ref _order, _itemCount * 2);
        }

        var order = (key << IndexBits) | (uint)_itemCount;
        _isSorted &= _itemCount == 0 || _order[_itemCount - 1] < order;
        _order[_itemCount] = order;
        _items[_itemCount++] = new Item { Page = page, FirstQuad = _addedQuads };
    }

    /// <inheritdoc cref="Painter.Expect"/>
    public void Expect(TexturePage page, float scale = 1)
    {
        if (_expectedCount == _expected.Length)
            Array.Resize(ref _expected, _expectedCount * 2);
        _expected[_expectedCount++] = (page, scale);
    }

    /// <summary>Room for the four corners of the next quad.</summary>
    public Span<Vertex> AddQuad()
    {
        var first = _addedQuads++ * 4;
        if (first == _added.Length)
            Array.Resize(ref _added, first * 2);
        return _added.AsSpan(first, 4);
    }

    /// <summary>Puts the quads into their order and cuts them into batches.</summary>
    public void Finish()
    {
        DropEmptyItem();
        if (Vertices.Length < _added.Length)
            Vertices = new Vertex[_added.Length];
        for (var i = 0; i < _itemCount; i++)
            _items[i].QuadCount = (i + 1 < _itemCount ? _items[i + 1].FirstQuad : _addedQuads) - _items[i].FirstQuad;

        if (!_isSorted)
            _order.AsSpan(0, _itemCount).Sort();
        _newest.AsSpan().Clear();
        for (var i = 0; i < _itemCount; i++)
        {
            ref var item = ref ItemAt(i);
            item.Bounds = BoundsOf(Corners(item));
            item.Batch = PickBatch(item.Page, item.Bounds, i);
            _batches[item.Batch].QuadCount += item.QuadCount;
        }

        var first = 0;
        foreach (ref var batch in _batches.AsSpan(0, _batchCount))
        {
            batch.FirstQuad = first;
            first += batch.QuadCount;
            batch.QuadCount = 0;
        }

        for (var i = 0; i < _itemCount; i++)
        {
            ref readonly var item = ref ItemAt(i);
            ref var batch = ref _batches[item.Batch];
            Corners(item).CopyTo(Vertices.AsSpan((batch.FirstQuad + batch.QuadCount) * 4));
            batch.QuadCount += item.QuadCount;
        }
    }

    // what was cut away to nothing
    private void DropEmptyItem()
    {
        if (_itemCount > 0 && _items[_itemCount - 1].FirstQuad == _addedQuads)
            _itemCount--;
    }

    /// <summary>The item that is drawn at this place of the order.</summary>
    private ref Item ItemAt(int place) => ref _items[_order[place] & ((1 << IndexBits) - 1)];

    private ReadOnlySpan<Vertex> Corners(in Item item) => _added.AsSpan(item.FirstQuad * 4, item.QuadCount * 4);

    private static Box BoundsOf(ReadOnlySpan<Vertex> corners)
    {
        var (least, most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var corner in corners)
        {
            least = Vector2.Min(least, corner.Place);
            most = Vector2.Max(most, corner.Place);
        }

        return new Box(least, most);
    }

    // The earliest batch of its page that comes after all it covers. The screen is a coarse grid whose cells remember
    // the newest batch that touches them, counted from 1; only where that would cost a new batch is it worth a closer
    // look.
    private int PickBatch(TexturePage page, in Box bounds, int place)
    {
        var left = Math.Clamp((int)bounds.Least.X >> CellBits, 0, _columns - 1);
        var right = Math.Clamp((int)bounds.Most.X >> CellBits, 0, _columns - 1);
        var top = Math.Clamp((int)bounds.Least.Y >> CellBits, 0, _rows - 1);
        var bottom = Math.Clamp((int)bounds.Most.Y >> CellBits, 0, _rows - 1);

        var newest = 0;
        for (var row = top; row <= bottom; row++)
        {
            foreach (var cell in _newest.AsSpan(row * _columns + left, right - left + 1))
                newest = Math.Max(newest, cell);
        }

        var batch = FindBatch(page, Math.Max(newest - 1, 0));
        if (batch == _batchCount)
            batch = FindBatch(page, LastBatchBelow(bounds, place));
        if (batch == _batchCount)
            AddBatch(page);
        for (var row = top; row <= bottom; row++)
        {
            foreach (ref var cell in _newest.AsSpan(row * _columns + left, right - left + 1))
                cell = Math.Max(cell, batch + 1);
        }

        return batch;
    }

    private int FindBatch(TexturePage page, int from)
    {
        while (from < _batchCount && _batches[from].Page != page)
            from++;
        return from;
    }

    private int LastBatchBelow(in Box bounds, int place)
    {
        var seen = bounds.Grown(new Vector2(-ClearEdge));
        var last = 0;
        for (var i = 0; i < place; i++)
        {
            ref readonly var item = ref ItemAt(i);
            if (item.Batch > last && item.Bounds.Touches(seen))
                last = item.Batch;
        }

        return last;
    }

    private void AddBatch(TexturePage page)
    {
        if (_batchCount == _batches.Length)
            Array.Resize(ref _batches, _batchCount * 2);
        _batches[_batchCount++] = new Batch(page, 0, 0);
    }

    private struct Item
    {
        public TexturePage Page;
        public int FirstQuad;
        public int QuadCount;
        public int Batch;
        public Box Bounds;
    }
}
