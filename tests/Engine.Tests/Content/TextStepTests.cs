using Marrowbloom.ContentBuilder.Texts;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Tests.Content;

public sealed class TextStepTests : IDisposable
{
    private const string English = """
        <strings>
          <string name="hello">Hello &amp; welcome, </string>
          <string name="left">### of ## left</string>
        </strings>
        """;

    private readonly ContentBench _bench = new();

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void Each_language_is_read_by_id()
    {
        _bench.Write("texts/EN.xml", English).Write("texts/KO.xml", """
            <strings><string name="left">## 중 ###개</string>
            <string name="hello">안녕 </string></strings>
            """);
        Assert.Empty(_bench.Build(new TextStep()));

        var (english, korean) = (Open("en"), Open("KO"));
        Assert.Equal("Hello & welcome, ", english.Find("hello"));
        Assert.Equal("## 중 ###개", korean.Find("left"));
        Assert.Null(korean.Find("Left"));
        Assert.Equal(["hello", "left"], korean.Ids);

        StringTable Open(string language) => StringTable.Read(_bench.Open().Text($"texts/{language}")!);
    }

    [Theory]
    [InlineData("", 2, "'left' is missing")]
    [InlineData("<string name='left'>### ##</string><string name='more'>x</string>", 3, "English has no 'more'")]
    [InlineData("<string name='left'>### left</string>", 3, "'left' must have English's places for numbers: ## ###")]
    [InlineData("<string name='left'>### ##:##</string>", 3, "English's places")]
    [InlineData("<string name='left'> </string>", 3, "'left' is empty")]
    [InlineData("<string name='hello'>Hi</string>", 3, "'hello' stands above already")]
    [InlineData("<string>Hi</string>", 3, "a text is written")]
    [InlineData("<string name='left'>###\n##</string>", 3, "'left' must stand on one line")]
    [InlineData("<string name='left'>### & ##</string>", 3, "")]
    public void A_language_that_differs_from_English_is_named_with_its_line(string text, int line, string fault)
    {
        _bench.Write("texts/EN.xml", English)
            .Write("texts/DE.xml", $"<strings>\n<string name='hello'>Hallo, </string>\n{text}\n</strings>");
        var error = Assert.Single(_bench.Build(new TextStep()));
        Assert.StartsWith($"texts/DE.xml({line}): error CONTENT: ", error);
        Assert.Contains(fault, error);
    }
}
