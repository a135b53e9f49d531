using System.Numerics;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Tests.Drawing;

/// <summary>How quads of several pages become few batches without a change in what covers what.</summary>
public sealed class DrawListTests
{
    private static readonly Page Art = new();
    private static readonly Page Glyphs = new();

    /// <summary>Each thing is a page, a key and a place; 100 pixels apart they do not touch.</summary>
    [Fact]
    public void Only_things_that_overlap_keep_their_order()
    {
        (Page, ulong, float)[] apart = [(Art, 0, 0), (Glyphs, 0, 0), (Art, 0, 300), (Glyphs, 0, 300)];
        Assert.Equal([(Art, 2), (Glyphs, 2)], Batches(apart));

        (Page, ulong, float)[] stacked = [(Art, 0, 0), (Glyphs, 0, 0), (Art, 0, 10), (Glyphs, 0, 300)];
        Assert.Equal([(Art, 1), (Glyphs, 2), (Art, 1)], Batches(stacked));

        (Page, ulong, float)[] lifted = [(Art, 5, 0), (Glyphs, 0, 0), (Art, 0, 10)];
        Assert.Equal([(Glyphs, 1), (Art, 2)], Batches(lifted));
    }

    [Fact]
    public void Numbers_on_pieces_side_by_side_cost_one_batch_more()
    {
        var list = new DrawList();
        list.Begin(640, 1136);
        for (var i = 0; i < 81; i++)
        {
            var corner = new Vector2(i % 9, i / 9) * 70;
            Add(list, Art, 0, corner, 70);
            Add(list, Glyphs, 0, corner + new Vector2(50), 20);
        }

        list.Finish();
        Assert.Equal(2, list.Batches.Length);
    }

    private static IEnumerable<(Page, int)> Batches((Page Page, ulong Key, float X)[] things)
    {
        var list = new DrawList();
        list.Begin(640, 1136);
        foreach (var (page, key, x) in things)
            Add(list, page, key, new Vector2(x, 0), 50);
        list.Finish();
        return list.Batches.ToArray().Select(batch => ((Page)batch.Page, batch.QuadCount));
    }

    private static void Add(DrawList list, Page page, ulong key, Vector2 corner, float side)
    {
        list.AddItem(page, key);
        var quad = list.AddQuad();
        for (var i = 0; i < 4; i++)
            quad[i] = new Vertex(corner + new Vector2(i is 1 or 2 ? side : 0, i / 2 * side), default, 0);
    }

    private sealed class Page : TexturePage
    {
        public override int Width => 64;

        public override int Height => 64;

        public override byte[] LoadPixels() => new byte[64 * 64 * 4];
    }
}
