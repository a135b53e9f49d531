using System.Numerics;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Pixel.Tests.Drawing;

public sealed class RendererTests(RenderThread thread)
{
    private const uint White = 0xFFFFFFFF;
    private const uint Red = 0xFF0000FF;
    private const uint Blue = 0xFFFF0000;

    private readonly DrawList _picture = new();
    private readonly PlainPage _page = new(White);

    [Fact]
    public void Quads_lie_where_they_are_put_and_mix_as_light_does()
    {
        _picture.Begin(60, 40);
        Add(_page, 0, 0, 30, 20, Red);
        Add(_page, 10, 0, 10, 20, 0x80800000); // half a blue over it
        Add(_page, 20, 0, 10, 20, 0x0000FF00); // green light is added
        Add(_page, 40, 30, 20, 10, Blue);
        _picture.Finish();

        var seen = thread.Draw(_picture);

        Assert.Equal(["#FF0000", "#7F0080", "#FFFF00", "#000000", "#0000FF"],
            [seen[5, 10], seen[15, 10], seen[25, 10], seen[5, 30], seen[50, 35]]);
    }

    [Fact]
    public void A_page_that_changes_is_seen_as_it_is_now()
    {
        Pixels Draw()
        {
            _picture.Begin(40, 40);
            Add(_page, 0, 0, 40, 40, White);
            _picture.Finish();
            return thread.Draw(_picture);
        }

        Draw();
        _page.Paint(2, 2, Red);
        var seen = Draw();

        Assert.Equal(("#FFFFFF", "#FF0000"), (seen[20, 5], seen[20, 35]));
    }

    [Fact]
    public void More_quads_than_before_find_room_and_later_things_cover_earlier_ones()
    {
        var other = new PlainPage(White);
        _picture.Begin(100, 100);
        for (var i = 0; i < 20_000; i++)
            Add(i % 2 == 0 ? _page : other, i % 100, i / 200, 1, 1, i < 19_900 ? Red : Blue);
        _picture.Finish();

        var seen = thread.Draw(_picture);

        Assert.Equal(("#FF0000", "#0000FF", "#0000FF"), (seen[50, 98], seen[0, 99], seen[99, 99]));
    }

    [Fact]
    public void Fine_lines_drawn_small_become_grey_instead_of_flickering()
    {
        _picture.Begin(16, 16);
        Add(new LargePage(256, isScaled: true), 0, -60, 256 / 3f, 256 / 3f, White);
        _picture.Finish();
        var seen = thread.Draw(_picture);
        Assert.All(Enumerable.Range(0, 16), x => Assert.Equal("#808080", seen[x, 8]));
    }

    [Fact]
    public void A_scenery_that_was_drawn_small_is_sharp_again_when_it_grows()
    {
        var page = new LargePage(64, isScaled: true);
        Assert.Equal(("#808080", "#808080"), Draw(side: 32));
        Assert.Equal(("#FFFFFF", "#000000"), Draw(side: 64));
        Assert.Equal(("#808080", "#808080"), Draw(side: 32));
        Assert.Equal(2, page.Loads);

        (string, string) Draw(int side)
        {
            _picture.Begin(64, 64);
            Add(page, 0, 0, side, side, White);
            _picture.Finish();
            var seen = thread.Draw(_picture);
            return (seen[8, 8], seen[9, 8]);
        }
    }

    [Fact]
    public void Pages_not_drawn_for_long_make_room_and_come_back()
    {
        var pages = Enumerable.Range(0, 13).Select(_ => new LargePage(2048, isScaled: false)).ToList(); // 16 MB each
        foreach (var page in pages)
            Draw(page);
        Draw(pages[12]);
        Assert.Equal("#FFFFFF", Draw(pages[0])[0, 0]);
        Assert.Equal((2, 1), (pages[0].Loads, pages[12].Loads));

        Pixels Draw(TexturePage page)
        {
            _picture.Begin(2048, 8);
            Add(page, 0, 0, 2048, 2048, White);
            _picture.Finish();
            return thread.Draw(_picture);
        }
    }

    [Fact]
    public void An_expected_page_is_read_beside_the_pictures_and_whole_even_if_it_is_wanted_too_soon()
    {
        var (ready, early, other) = (new LargePage(512, true), new LargePage(512, true), new LargePage(8, false));
        for (var i = 0; i < 40 && ready.Loads == 0; i++)
            Draw(other, expected: ready);
        Assert.Equal(1, ready.Loads);
        Draw(other, expected: early);

        foreach (var page in new[] { early, ready })
        {
            var seen = Draw(page, expected: page);
            Assert.Equal(("#FFFFFF", "#000000", 1), (seen[0, 511], seen[1, 511], page.Loads));
        }

        Pixels Draw(TexturePage page, TexturePage expected)
        {
            _picture.Begin(512, 512);
            _picture.Expect(expected);
            Add(page, 0, 0, 512, 512, White);
            _picture.Finish();
            return thread.Draw(_picture);
        }
    }

    private void Add(TexturePage page, float x, float y, float width, float height, uint colour)
    {
        _picture.AddItem(page, 0);
        var corners = _picture.AddQuad();
        corners[0] = new Vertex(new(x, y), Vector2.Zero, colour);
        corners[1] = new Vertex(new(x + width, y), Vector2.UnitX, colour);
        corners[2] = new Vertex(new(x + width, y + height), Vector2.One, colour);
        corners[3] = new Vertex(new(x, y + height), Vector2.UnitY, colour);
    }
}
