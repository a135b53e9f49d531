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
            <strings><string name="left" ScaleFactor="1.25">## 중 ###개</string>
            <string name="hello">안녕 </string></strings>
            """);
        Assert.Empty(_bench.Build(new TextStep()));

        var (english, korean) = (Open("en"), Open("KO"));
        Assert.Equal("Hello & welcome, ", english.Find("hello"));
        Assert.Equal("## 중 ###개", korean.Find("left"));
        Assert.Null(korean.Find("Left"));
        Assert.Equal((1.25f, 1f), (korean.ScaleFactor("left"), korean.ScaleFactor("hello")));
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
    [InlineData("<string name='left' ScaleFactor='1,1'>### ##</string>", 3, "no number above 0")]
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

    [Fact]
    public void The_texts_of_an_area_join_their_languages()
    {
        _bench.Write("texts/EN.xml", English).Write("texts/DE.xml", English)
            .Write("texts/areas/store.txt", "// the shop\n[buy] A button\nEN Buy ### & go\nDE   ### kaufen\n\n");
        Assert.Empty(_bench.Build(new TextStep()));

        var german = StringTable.Read(_bench.Open().Text("texts/DE")!);
        Assert.Equal(["hello", "left", "buy"], german.Ids);
        Assert.Equal("### kaufen", german.Find("buy"));
    }

    [Theory]
    [InlineData("[buy] note\nEN Buy", 1, "'buy' is missing in DE")]
    [InlineData("[hello] note\nEN Hi\nDE Hi", 1, "'hello' stands in DE.xml already")]
    [InlineData("[buy] note\nEN Buy\nDE Kauf\nXX Buy", 4, "there is no language XX")]
    [InlineData("[buy] note\nEN Buy\nDE Kauf\nDE Kauf", 4, "'buy' stands above already")]
    [InlineData("[buy] note\nEN Buy ###\nDE Kauf", 3, "English's places")]
    [InlineData("[buy] note\nEN Buy\nDE", 3, "'buy' is empty")]
    [InlineData("[buy] note\nEN Buy\nDE \uFFFDbung", 3, "'buy' is not written in UTF-8")]
    [InlineData("[buy]", 1, "a text is written")]
    public void A_fault_in_the_file_of_an_area_is_named_with_its_line(string text, int line, string fault)
    {
        _bench.Write("texts/EN.xml", English).Write("texts/DE.xml", English).Write("texts/areas/store.txt", text);
        var error = Assert.Single(_bench.Build(new TextStep()));
        Assert.StartsWith($"texts/areas/store.txt({line}): error CONTENT: ", error);
        Assert.Contains(fault, error);
    }
}
