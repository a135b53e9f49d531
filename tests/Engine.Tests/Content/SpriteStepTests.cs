using System.Numerics;
using Marrowbloom.ContentBuilder.Art;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Tests.Content;

public sealed class SpriteStepTests : IDisposable
{
    private const string Head = "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 40 20\"";

    private readonly ContentBench _bench = new();

    public SpriteStepTests()
    {
        foreach (var folder in new SpriteStep().Sources.Where(source => !Path.HasExtension(source)))
            Directory.CreateDirectory(Path.Combine(_bench.Source, folder));
        _bench.Write("art/pages.txt", "main board/* 2\nmain ui/* 1.5\nmain icons/drop = board/drop 1\n")
            .Write("art/board/drop.svg", $"{Head}><rect x='10' y='5' width='8' height='10' fill='#FF0000' fill-opacity='.5'/></svg>")
            .Write("art/board/parts.tsv", "sprite\telement\tpart\tpivot\tmotion\ndrop\tdrop\twhole\t14 15\tfalls\n")
            .Write("art/ui/panel.svg", $"{Head} data-slice='10 0 12 4'>\n<rect x='4' width='30' height='20'/></svg>");
    }

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void A_sprite_knows_its_place_its_size_and_how_it_is_stretched()
    {
        Assert.Empty(_bench.Build(new SpriteStep()));

        var store = _bench.Open();
        var drop = store.Sprite("BOARD/Drop")!;
        Assert.Equal((new(40, 20), new(14, 15), 2f, null), (drop.Size, drop.Pivot, drop.PixelsPerUnit, drop.Slice));
        Assert.Equal((new(9.5f, 4.5f), new(9, 11)), (drop.Offset, drop.Extent)); // one empty pixel all around

        var panel = store.Sprite("ui/panel")!;
        Assert.Equal(new SliceEdges(10, 0, 12, 4), panel.Slice);
        Assert.Equal((Vector2.Zero, panel.Size, panel.Size / 2), (panel.Offset, panel.Extent, panel.Pivot)); // never trimmed

        Assert.Equal((new(40, 20), new(14, 15), 1f), (store.Sprite("icons/drop")!.Size, store.Sprite("icons/drop")!.Pivot,
            store.Sprite("icons/drop")!.PixelsPerUnit));
        Assert.Empty(_bench.Log);
    }

    [Fact]
    public void Pixels_are_premultiplied_and_edges_go_on_beyond_the_picture()
    {
        _bench.Build(new SpriteStep());
        var (drop, panel) = (_bench.Open().Sprite("board/drop")!, _bench.Open().Sprite("ui/panel")!);
        var pixels = drop.Page.LoadPixels();

        Assert.Equal([128, 0, 0, 128], Pixel(drop.Source.X + 5, drop.Source.Y + 5));
        Assert.Equal([0, 0, 0, 0], Pixel(drop.Source.X, drop.Source.Y));
        Assert.Equal([0, 0, 0, 255], Pixel(panel.Source.X + 20, panel.Source.Y - 2));
        Assert.Equal([0, 0, 0, 255], Pixel(panel.Source.X + 20, panel.Source.Y + panel.Source.Height + 1));

        pixels = drop.Grey.Page.LoadPixels();
        Assert.Equal([38, 38, 38, 128], Pixel(drop.Source.X + 5, drop.Source.Y + 5));

        byte[] Pixel(int x, int y) => pixels[((y * drop.Page.Width + x) * 4)..][..4];
    }

    [Fact]
    public void One_drawing_comes_in_all_colours_of_its_series()
    {
        _bench.Write("art/series.tsv", "pair\t#FF0000\t#0000FF\npair\t#0000FF\t#00FF00\n")
            .Write("art/board/gem-1.svg", $"{Head} data-series='pair'><rect width='20' height='20' fill='#FF0000'/>"
                + "<rect x='20' width='20' height='20' fill='#0000FF'/></svg>");
        Assert.Empty(_bench.Build(new SpriteStep()));
        Assert.Equal([[255, 0, 0, 255], [0, 0, 255, 255]], Colours("board/gem-1"));
        Assert.Equal([[0, 0, 255, 255], [0, 255, 0, 255]], Colours("board/gem-2"));

        byte[][] Colours(string sprite)
        {
            var (page, source) = (_bench.Open().Sprite(sprite)!.Page, _bench.Open().Sprite(sprite)!.Source);
            var pixels = page.LoadPixels();
            return [.. new[] { 1, source.Width - 2 }.Select(x => pixels[((source.Y * page.Width + source.X + x) * 4)..][..4])];
        }
    }

    [Fact]
    public void Names_that_differ_only_in_case_are_refused()
    {
        Assert.SkipWhen(File.Exists(Path.Combine(_bench.Source, "art/board/DROP.svg")), "this disk can't hold both");
        _bench.Write("art/board/Drop.svg", Head + "/>");
        Assert.Contains("art/board/drop.svg: error CONTENT: 'drop' comes from Drop.svg as well", _bench.Build(new SpriteStep()));
    }

    [Theory]
    [InlineData("art/board/a.svg", Head + ">\n<rect></svg>", "art/board/a.svg(2): error CONTENT: The 'rect' start tag")]
    [InlineData("art/board/a.svg", Head + ">\n\n<use href='#b'/></svg>", "art/board/a.svg(3): error CONTENT: 'href' points to 'b'")]
    [InlineData("art/board/a.svg", Head + ">\n<rect fill='url(#c)'/></svg>", "art/board/a.svg(2): error CONTENT: 'fill' points to 'c'")]
    [InlineData("art/board/a.svg", Head + ">\n<rect height='9' width='wide'/></svg>", "art/board/a.svg(2): error CONTENT: 'wide' can't be read as width")]
    [InlineData("art/board/a.svg", Head + ">\n<path d='M0 0 L x'/></svg>", "art/board/a.svg(2): error CONTENT: 'M0 0 L x'")]
    [InlineData("art/board/a.svg", Head + ">\n<path fill='#12' d='M0 0H9V9'/></svg>", "art/board/a.svg(2): error CONTENT: '#12'")]
    [InlineData("art/board/a.svg", Head + ">\n<path transform='rotate(' d='M0 0H9V9'/></svg>", "art/board/a.svg(2): error CONTENT: 'rotate('")]
    [InlineData("art/board/a.svg", Head + "/>", "art/board/a.svg: error CONTENT: nothing is to be seen")]
    [InlineData("art/board/a.svg", "<svg xmlns='http://www.w3.org/2000/svg'/>", "art/board/a.svg(1): error CONTENT: the drawing needs a viewBox")]
    [InlineData("art/board/a.svg", Head + " width='80' height='20'><rect width='9' height='9'/></svg>", "art/board/a.svg(1): error CONTENT: the drawing's width")]
    [InlineData("art/board/a (2).svg", Head + "><rect width='9' height='9'/></svg>", "art/board/a (2).svg(1): error CONTENT: a drawing's name")]
    [InlineData("art/board/a.svg", Head + " data-slice='30 0 30 0'/>", "art/board/a.svg(1): error CONTENT: data-slice")]
    [InlineData("art/board/a.svg", Head + " data-series='pair'/>", "art/board/a.svg(1): error CONTENT: a drawing in several colours")]
    [InlineData("art/series.tsv", "pair\t1\t2\npair\t3", "art/series.tsv(2): error CONTENT: the first look of 'pair' has 2 values")]
    [InlineData("art/board/parts.tsv", "sprite\ndrip", "art/board/parts.tsv(2): error CONTENT: there is no drawing 'drip.svg'")]
    [InlineData("art/board/parts.tsv", "sprite\ndrop\t\t\t1,2", "art/board/parts.tsv(2): error CONTENT: a pivot is two numbers")]
    [InlineData("art/pages.txt", "main board/* 2", "art/ui/panel.svg: error CONTENT: art/pages.txt names no page")]
    [InlineData("art/pages.txt", "main */* 2\nmain a = b 1", "art/pages.txt(2): error CONTENT: there is no sprite 'b'")]
    [InlineData("art/pages.txt", "main */* 2\n\nmain ui/*", "art/pages.txt(3): error CONTENT: the pixels a unit")]
    public void A_mistake_is_named_with_its_place(string file, string text, string error)
    {
        _bench.Write(file, text);
        Assert.StartsWith(error, Assert.Single(_bench.Build(new SpriteStep())), StringComparison.Ordinal);
        Assert.Empty(Directory.GetFiles(_bench.Target, "*.page", SearchOption.AllDirectories));
    }
}
