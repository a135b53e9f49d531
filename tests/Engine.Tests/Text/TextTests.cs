using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Engine.Tests.Text;

/// <summary>How wide texts are, where they break and how small they become. All without drawing anything.</summary>
public sealed class TextTests
{
    private static readonly TextStyle Twenty = new() { Size = 20 };

    private readonly UiCanvas _canvas = new(new GameHost().Root);

    [Theory]
    [InlineData("消除果实", 80)]
    [InlineData("친구", 36.8)]
    [InlineData("12", 22.5)]
    [InlineData("<color=#FF0000>1</color><size=40>2</size>", 33.75)]
    [InlineData("1\n12\n", 22.5)]
    public void Widths_depend_on_the_letters_alone(string text, double width)
    {
        var shown = new UiText(_canvas, text, Twenty);
        Assert.Equal(width, shown.Extent.X, 0.01);
    }

    [Theory]
    [InlineData("one two three", 75, 2)]
    [InlineData("one two three", 70, 2)]
    [InlineData("one two three", 55, 3)]
    [InlineData("消除果实", 45, 2)]
    [InlineData("消除、果", 45, 3)]
    public void Long_lines_go_on_below(string text, float width, int lines)
    {
        var shown = new UiText(_canvas, text, Twenty) { Wraps = true, Hugs = true, Size = new(width, 0) };
        Assert.Equal(lines, shown.LineCount);
        Assert.Equal(lines * 25, shown.Size.Y, 0.01);
    }

    [Theory]
    [InlineData("11 11 11 11 11 11", 150, "11 11 11")]
    [InlineData("消除果实消除果。", 145, "消除果实")]
    [InlineData("消除果实消除\n消除果", 105, "消除果")]
    [InlineData("消除，果实消除果。", 145, "果实消除果。")]
    [InlineData("消，除果实消除果实。", 145, "消，除果实")]
    [InlineData("あのブースターだ", 125, "ブースターだ")]
    [InlineData("1 1111 !", 68, "1111 !")]
    [InlineData("1111 1-1111", 75, "1-1111")]
    [InlineData("設定を変更する", 105, "変更する")]
    [InlineData("残り7個です", 75, "7個です")]
    [InlineData("ボムができるよ", 85, "できるよ")]
    [InlineData("花が飛び出すよ", 105, "飛び出すよ")]
    [InlineData("one a two", 70, "a two")]
    public void Lines_are_balanced_and_leave_no_word_or_sign_torn_off(string text, float width, string longest)
    {
        var shown = new UiText(_canvas, text, Twenty) { Wraps = true, Hugs = true, Size = new(width, 0) };
        Assert.Equal(new UiText(_canvas, longest, Twenty).Extent.X, shown.Extent.X, 0.01);
    }

    [Fact]
    public void A_text_takes_the_largest_whole_size_that_fits()
    {
        var shown = new UiText(_canvas, "消除果实消除果实", Twenty) { Size = new(100, 30), LeastSize = 10 };
        Assert.Equal((12, true), (shown.WrittenSize, shown.Fits));
        shown.Wraps = true;
        shown.Size = new(100, 50);
        Assert.Equal((20, 2), (shown.WrittenSize, shown.LineCount));
        shown.Text = "Donaudampfschiff";
        Assert.InRange(shown.WrittenSize, 10, 13);
        Assert.Equal((1, true), (shown.LineCount, shown.Fits));
        shown.Size = new(40, 50);
        Assert.Equal((10, false), (shown.WrittenSize, shown.Fits));
    }

    [Fact]
    public void Marks_in_a_players_name_do_nothing()
    {
        var name = "<size=90>1</size>";
        var shown = new UiText(_canvas, Markup.Plain(name), Twenty);
        var wide = shown.Extent.X;
        shown.Text = "1";
        Assert.True(wide > shown.Extent.X * 5 && wide < shown.Extent.X * name.Length);
    }

    [Fact]
    public void Letters_come_from_one_page_and_stand_where_they_were_measured()
    {
        var host = _canvas.Host;
        new UiText(_canvas, "12 12", Twenty with { RimWidth = 2 });
        var list = host.Draw();
        Assert.Equal(1, list.Batches.Length);
        Assert.Equal(8, list.QuadCount);
        var corners = list.Vertices.AsSpan(0, 32).ToArray().Select(corner => corner.Place).ToArray();
        Assert.Equal(320, (corners.Min(place => place.X) + corners.Max(place => place.X)) / 2, 2.0);
        Assert.Equal(568, (corners.Min(place => place.Y) + corners.Max(place => place.Y)) / 2, 2.0);

        // nothing is drawn anew in the next frame
        var page = list.Batches[0].Page;
        Assert.NotEqual(0, page.TakeChangedRows().Count);
        host.Step();
        host.Draw();
        Assert.Equal(0, page.TakeChangedRows().Count);
    }

    [Fact]
    public void A_flower_in_a_name_brings_no_font_of_the_machine_into_memory()
    {
        const int Length = 64 << 20;
        var folder = Directory.CreateTempSubdirectory("fonts");
        var host = new GameHost(new HostOptions { FontFolders = [folder.FullName] });
        using (var font = File.Create(Path.Combine(folder.FullName, "large.ttf")))
        {
            font.Write(host.Assets.Data("typeface/text"));
            font.SetLength(Length);
        }

        new UiText(new UiCanvas(host.Root), "Zoë 🌸");
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Draw();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, Length / 2);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_font_of_the_machine_that_was_copied_only_in_part_ends_nothing()
    {
        var folder = Directory.CreateTempSubdirectory("fonts");
        var host = new GameHost(new HostOptions { FontFolders = [folder.FullName] });
        var bytes = host.Assets.Data("typeface/text")!.ToArray();
        for (var table = 1; table <= bytes[5]; table++)
            bytes[16 * table + 4] = 0x70; // it stands far beyond the end
        using (var font = File.Create(Path.Combine(folder.FullName, "part.ttf")))
        {
            font.Write(bytes);
            font.SetLength(2 << 20);
        }

        Assert.False(host.Fonts.CanShow("中"));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_full_page_of_letters_starts_anew_with_what_is_shown()
    {
        var host = _canvas.Host;
        var edition = 0;
        for (var round = 0; round < 4; round++)
        {
            _canvas.DestroyChildren();
            for (var i = 0; i < 20; i++)
                new UiText(_canvas, "AM", new TextStyle { Size = 200 + round * 20 + i });
            host.Draw();
            edition = Math.Max(edition, host.Fonts.Edition);
        }

        Assert.True(edition > 1);
        var list = host.Draw();
        var page = list.Batches[0].Page;
        Assert.Equal(40, list.QuadCount);
        var pixels = page.LoadPixels();
        for (var quad = 0; quad < list.QuadCount; quad++)
        {
            // "A" and "M" both have ink in their middle column
            var size = new Vector2(page.Width, page.Height);
            var (from, to) = (list.Vertices[quad * 4].Texture * size, list.Vertices[quad * 4 + 2].Texture * size);
            var column = (int)(from.X + to.X) / 2;
            Assert.Contains(
                Enumerable.Range((int)from.Y, (int)(to.Y - from.Y)), row => pixels[(row * page.Width + column) * 4] == 255);
            // nothing shines in from above when it is drawn scaled
            Assert.All(
                Enumerable.Range((int)from.X, (int)(to.X - from.X)),
                place => Assert.Equal(0, pixels[((int)(from.Y - 1) * page.Width + place) * 4]));
        }

        page.TakeChangedRows();
        host.Draw();
        Assert.Equal(0, page.TakeChangedRows().Count);
    }

    [Fact]
    public void A_small_window_that_is_drawn_large_has_room_for_all_its_letters()
    {
        var host = _canvas.Host;
        host.Device = host.Device with { Width = 360, Height = 640 };
        new UiText(_canvas, "НЕТ", Twenty);
        host.Step();
        host.Draw();
        host.Device = host.Device with { Width = 5120, Height = 2880 };
        for (var size = 100; size > 60; size--)
            new UiText(_canvas, "НЕ СОХРАНЕНО", new TextStyle { Size = size });
        host.Step();
        host.Draw();
        var edition = host.Fonts.Edition;
        host.Step();
        host.Draw();
        Assert.Equal(edition, host.Fonts.Edition);
    }
}
