using System.Numerics;

namespace Marrowbloom.Engine.Drawing;

/// <summary>
/// One frame as quads, in few batches. Things come in any order, each with a sort key. Those that do not overlap may
/// change places, so that texts and pictures from several pages need only a handful of batches.
/// </summary>
public sealed class DrawList
{
    private const int IndexBits = 20;
    private const int CellBits = 6;

    private Vertex[] _added = new Vertex[4096];
    private Item[] _items = new Item[1024];
    private ulong[] _order = new ulong[1024];
    private Batch[] _batches = new Batch[16];
    private int[] _newest = [];
    private int _addedQuads;
    private int _itemCount;
    private int _batchCount;
    private int _columns;
    private int _rows;

    /// <summary>Pixels of the window.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Four corners for each quad: top left, top right, bottom right and bottom left of its picture.</summary>
    public Vertex[] Vertices { get; private set; } = [];

    public int QuadCount => _addedQuads;

    public ReadOnlySpan<Batch> Batches => _batches.AsSpan(0, _batchCount);

    /// <summary>Starts a new frame of so many pixels.</summary>
    public void Begin(int width, int height)
    {
        (Width, Height) = (width, height);
        _columns = ((Math.Max(width, 1) - 1) >> CellBits) + 1;
        _rows = ((Math.Max(height, 1) - 1) >> CellBits) + 1;
        if (_newest.Length < _columns * _rows)
            _newest = new int[_columns * _rows];
        _addedQuads = _itemCount = _batchCount = 0;
    }

    /// <summary>Starts a thing: the quads that follow keep together. Lower keys are drawn first, equal ones as they came.</summary>
    /// <param name="page">The page of all its quads.</param>
    /// <param name="key">The sort key, of 44 bits.</param>
    public void AddItem(TexturePage page, ulong key)
    {
        if (_itemCount > 0 && _items[_itemCount - 1].FirstQuad == _addedQuads)
            _itemCount--;
        if (_itemCount == _order.Length)
        {
            Array.Resize(ref _items, _itemCount * 2);
            Array.Resize(ref _order, _itemCount * 2);
        }

        _order[_itemCount] = (key << IndexBits) | (uint)_itemCount;
        _items[_itemCount++] = new Item { Page = page, FirstQuad = _addedQuads };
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
        if (Vertices.Length < _added.Length)
            Vertices = new Vertex[_added.Length];
        for (var i = 0; i < _itemCount; i++)
            _items[i].QuadCount = (i + 1 < _itemCount ? _items[i + 1].FirstQuad : _addedQuads) - _items[i].FirstQuad;

        _order.AsSpan(0, _itemCount).Sort();
        _newest.AsSpan().Clear();
        foreach (var order in _order.AsSpan(0, _itemCount))
        {
            ref var item = ref _items[order & ((1 << IndexBits) - 1)];
            item.Batch = PickBatch(item);
            _batches[item.Batch].QuadCount += item.QuadCount;
        }

        var first = 0;
        foreach (ref var batch in _batches.AsSpan(0, _batchCount))
        {
            batch.FirstQuad = first;
            first += batch.QuadCount;
            batch.QuadCount = 0;
        }

        foreach (var order in _order.AsSpan(0, _itemCount))
        {
            ref readonly var item = ref _items[order & ((1 << IndexBits) - 1)];
            ref var batch = ref _batches[item.Batch];
            Corners(item).CopyTo(Vertices.AsSpan((batch.FirstQuad + batch.QuadCount) * 4));
            batch.QuadCount += item.QuadCount;
        }
    }

    private ReadOnlySpan<Vertex> Corners(in Item item) => _added.AsSpan(item.FirstQuad * 4, item.QuadCount * 4);

    // The earliest batch of its page that comes after all it covers. The screen is a coarse grid whose cells remember the
    // newest batch that touches them, counted from 1.
    private int PickBatch(in Item item)
    {
        var (least, most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var corner in Corners(item))
        {
            least = Vector2.Min(least, corner.Place);
            most = Vector2.Max(most, corner.Place);
        }

        var left = Math.Clamp((int)least.X >> CellBits, 0, _columns - 1);
        var right = Math.Clamp((int)most.X >> CellBits, 0, _columns - 1);
        var top = Math.Clamp((int)least.Y >> CellBits, 0, _rows - 1);
        var bottom = Math.Clamp((int)most.Y >> CellBits, 0, _rows - 1);

        var newest = 0;
        for (var row = top; row <= bottom; row++)
        {
            foreach (var cell in _newest.AsSpan(row * _columns + left, right - left + 1))
                newest = Math.Max(newest, cell);
        }

        var batch = Math.Max(newest - 1, 0);
        while (batch < _batchCount && _batches[batch].Page != item.Page)
            batch++;
        if (batch == _batchCount)
            AddBatch(item.Page);
        for (var row = top; row <= bottom; row++)
            _newest.AsSpan(row * _columns + left, right - left + 1).Fill(batch + 1);
        return batch;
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
    }
}
