using System.Runtime.InteropServices;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Tests.Assets;

public sealed class AssetStoreTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("marrowbloom-assets-").FullName;
    private readonly List<string> _log = [];

    public void Dispose() => Directory.Delete(_root, true);

    [Fact]
    public void What_was_downloaded_hides_what_was_packaged()
    {
        Write("packaged/levels/1.json", "old");
        Write("packaged/levels/2.json", "two");
        var store = Open();
        Assert.Equal("old", store.Text("levels/1"));

        Write("downloaded/Levels/1.json", "new");
        store.Refresh();
        Assert.Equal(("new", "two"), (store.Text("LEVELS/1"), store.Text("levels/2")));
        Assert.Equal("new"u8, store.Data("levels/1")!);
        Assert.Empty(_log);
    }

    [Fact]
    public void What_is_missing_is_null_and_logged_once()
    {
        var store = Open();
        for (var i = 0; i < 2; i++)
        {
            Assert.Null(store.Sprite("board/ghost"));
            Assert.Null(store.Sprite("Board/Ghost"));
            Assert.Null(store.Text("board/ghost"));
            store.Preload("ghosts");
        }
        Assert.Equal(["There is no picture 'board/ghost'.", "There is no text 'board/ghost'.", "There is no picture page 'ghosts'."], _log);
    }

    [Fact]
    public void A_damaged_or_missing_page_is_empty_and_a_damaged_list_hides_no_other()
    {
        Write("packaged/art/index/a.txt", "page torn 2 1\nboard/drop 0 0 2 1 2 1 0 0 2 1 1 0.5\n");
        Write("packaged/art/index/b.txt", "page torn 2 1\nboard/leaf 0 0 two\n");
        Write("packaged/art/index/c.txt", "page gone 1 1\nboard/bud 0 0 1 1 1 1 0 0 1 1 0 0\n");
        Write("packaged/art/torn.page", "no pixels");
        var store = Open();
        Assert.Null(store.Sprite("board/leaf"));
        Assert.Equal(new byte[8], store.Sprite("board/drop")!.Page.LoadPixels());
        Assert.Equal(new byte[4], store.Sprite("board/bud")!.Page.LoadPixels());
        Assert.Collection(_log,
            line => Assert.Contains("b.txt", line),
            line => Assert.Contains("board/leaf", line),
            line => Assert.Contains("'torn' can't be read", line),
            line => Assert.Contains("'gone' can't be read", line));
    }

    [Fact]
    public void A_squeezed_page_opens_and_is_empty_from_where_it_was_cut_off()
    {
        const int Side = 300;
        var chance = new Random(5);
        var pixels = new byte[Side * Side * 4];
        chance.NextBytes(pixels);
        var squeezed = PixelRuns.Squeeze(PixelRuns.Pack(MemoryMarshal.Cast<byte, uint>(pixels)));
        Write("packaged/art/index/a.txt", $"page whole {Side} {Side}\nwhole 0 0 1 1 1 1 0 0 1 1 0 0\n");
        Write("packaged/art/index/b.txt", $"page torn {Side} {Side}\ntorn 0 0 1 1 1 1 0 0 1 1 0 0\n");
        File.WriteAllBytes(Path.Combine(_root, "packaged/art/whole.page"), squeezed);
        File.WriteAllBytes(Path.Combine(_root, "packaged/art/torn.page"), squeezed[..(squeezed.Length / 2)]);
        var store = Open();
        Assert.Equal(pixels, store.Sprite("whole")!.Page.LoadPixels());
        Assert.Empty(_log);

        using var torn = store.Sprite("torn")!.Page.OpenPixels();
        var row = new byte[Side * 4];
        torn.Read(row);
        Assert.Equal(pixels[..row.Length], row);
        for (var y = 1; y < Side; y++)
            torn.Read(row);
        Assert.Equal(new byte[row.Length], row);
        Assert.Contains("'torn' can't be read", Assert.Single(_log));
    }

    private AssetStore Open() => new(Path.Combine(_root, "packaged"), Path.Combine(_root, "downloaded"), _log.Add);

    private void Write(string path, string text)
    {
        var file = Path.Combine(_root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
