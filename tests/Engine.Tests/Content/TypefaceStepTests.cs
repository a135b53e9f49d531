using Marrowbloom.ContentBuilder.Typeface;
using StbTrueTypeSharp;

namespace Marrowbloom.Engine.Tests.Content;

public sealed unsafe class TypefaceStepTests : IDisposable
{
    private const string Measures = "[measures]\nstroke 18\nmark 0.8\nem 160\nbaseline 109\nascent 156\ndescent 34\nline 200\n";
    private const string Letters = """
        [marks]
        acute top M-5 1L7 -13
        underdot low M-2 22H2
        [glyphs]
        U+0020 40 0
        A 96 11 top=37,-27 low=37,100 M0 100L37 0L74 100M12 66H62
        T 86 11 M0 0H64M32 0V100
        a 87 15 top=30,5 low=30,100 M54 32V100M54 74H0
        á = a + acute
        ạ 90 15 = a + underdot
        Á = A + acute
        ° 58 15 M14 0C5 0 0 6 0 15C0 24 5 30 14 30C23 30 28 24 28 15C28 6 23 0 14 0Z
        [kerning]
        T aA -14
        T A -10
        """;

    private readonly ContentBench _bench = new();

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void Widths_and_kerning_come_from_the_strokes()
    {
        _bench.Write("typeface/marrowbloom.strokes", Measures + Letters);
        Assert.Empty(_bench.Build(new TypefaceStep()));

        foreach (var cut in new[] { "text", "title" })
        {
            var font = Open(cut);
            Assert.Equal(1f / 1600, StbTrueType.stbtt_ScaleForMappingEmToPixels(font, 1));
            Assert.Equal([400, 960, 870, 870, 900, 960, 580], " AaáạÁ°".Select(letter => Advance(font, letter)));
            Assert.Equal([-100, -140, -140, -100, 0, 0], "AaạÁá ".Select(letter => StbTrueType.stbtt_GetCodepointKernAdvance(font, 'T', letter)));
        }
    }

    [Fact]
    public void Letters_are_as_bold_as_the_pen_and_rings_have_a_hole()
    {
        _bench.Write("typeface/marrowbloom.strokes", Measures + Letters);
        _bench.Build(new TypefaceStep());

        // the bar of the T: from half a pen left of x = 0 to half a pen right of x = 64, with 11 units of room
        Assert.Equal((20, 1090 - 1000 - 90, 840, 1090 + 90), Box(Open("text"), 'T'));
        Assert.Equal((0, 1090 - 1000 - 110, 860, 1090 + 110), Box(Open("title"), 'T'));
        Assert.Equal((2, 1), (Contours(Open("title"), '°'), Contours(Open("title"), 'T')));
    }

    [Theory]
    [InlineData("[glyphs]\nA 96", 2)]
    [InlineData("[glyphs]\nA 96 11 M0 0\nA 96 11 M0 0", 3)]
    [InlineData("[glyphs]\nA wide 11 M0 0", 2)]
    [InlineData("[glyphs]\n// a remark\nA 96 11 what", 3)]
    [InlineData("[glyphs]\nÁ = A + acute", 2)]
    [InlineData("[marks]\nacute top M0 0V9\n[glyphs]\nA 96 11 M0 0V9\nÁ = A + acute", 5)]
    [InlineData("[glyphs]\nA 96 11 M0 0V9\n[kerning]\nA B 3", 4)]
    [InlineData("A 96 11 M0 0V9", 1)]
    public void A_broken_line_is_named(string text, int line)
    {
        _bench.Write("typeface/marrowbloom.strokes", text + "\n" + Measures);
        Assert.StartsWith($"typeface/marrowbloom.strokes({line}): error CONTENT: ", Assert.Single(_bench.Build(new TypefaceStep())), StringComparison.Ordinal);
    }

    private StbTrueType.stbtt_fontinfo Open(string cut) =>
        StbTrueType.CreateFont(_bench.Open().Data("typeface/" + cut)!, 0) ?? throw new InvalidDataException(cut);

    private static int Advance(StbTrueType.stbtt_fontinfo font, int letter)
    {
        int advance, left;
        StbTrueType.stbtt_GetCodepointHMetrics(font, letter, &advance, &left);
        return advance;
    }

    private static (int Left, int Bottom, int Right, int Top) Box(StbTrueType.stbtt_fontinfo font, int letter)
    {
        int left, bottom, right, top;
        StbTrueType.stbtt_GetCodepointBox(font, letter, &left, &bottom, &right, &top);
        return (left, bottom, right, top);
    }

    private static int Contours(StbTrueType.stbtt_fontinfo font, int letter)
    {
        StbTrueType.stbtt_vertex* points;
        var count = StbTrueType.stbtt_GetCodepointShape(font, letter, &points);
        var contours = 0;
        for (var i = 0; i < count; i++)
            if (points[i].type == StbTrueType.STBTT_vmove) contours++;
        StbTrueType.stbtt_FreeShape(font, points);
        return contours;
    }
}
