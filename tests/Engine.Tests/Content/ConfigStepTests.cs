using Marrowbloom.ContentBuilder.Config;

namespace Marrowbloom.Engine.Tests.Content;

public sealed class ConfigStepTests : IDisposable
{
    private readonly ContentBench _bench = new();

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void Data_files_are_found_by_their_path()
    {
        _bench.Write("config/Store/Packs.xml", "<packs/>").Write("config/ranks.tsv", "rank\tcoins\n1\t50\n");
        Assert.Empty(_bench.Build(new ConfigStep()));
        Assert.Equal("<packs/>", _bench.Open().Text("config/store/packs"));
        Assert.Equal("rank\tcoins\n1\t50\n", _bench.Open().Text("config/ranks"));
    }

    [Fact]
    public void Two_files_that_the_game_could_not_tell_apart_are_refused()
    {
        _bench.Write("config/shop.xml", "<shop/>").Write("config/Shop.xml", "<shop/>");
        Assert.Contains("config/Shop.xml", Assert.Single(_bench.Build(new ConfigStep())));
    }

    [Theory]
    [InlineData("a.xml", "<a>\n<b></a>", "config/a.xml(2)")]
    [InlineData("a.json", "{\n\"a\": 1,\n}", "config/a.json(3)")]
    [InlineData("a.tsv", "a\tb\n1\t2\n3\n", "config/a.tsv(3)")]
    [InlineData("a.csv", "1,2", "config/a.csv")]
    public void A_file_that_the_game_could_not_read_is_named(string name, string text, string place)
    {
        _bench.Write("config/" + name, text);
        Assert.StartsWith($"{place}: error CONTENT: ", Assert.Single(_bench.Build(new ConfigStep())));
    }
}
