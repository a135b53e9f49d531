using Marrowbloom.ContentBuilder.Local;

namespace Marrowbloom.Engine.Tests.Content;

public sealed class LocalStepTests : IDisposable
{
    private const string Head = "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 8 8' width='8' height='8'>";

    private readonly ContentBench _bench = new();

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void A_picture_follows_the_art_that_it_shows_and_is_named_when_that_is_gone()
    {
        _bench.Write("local/objects/banner.svg", Head + "\n<g data-art='board/drop'/></svg>");
        var (red, blue) = (Draw("#FF0000"), Draw("#0000FF"));
        Assert.NotEqual(red, blue);

        File.Delete(Path.Combine(_bench.Source, "art/board/drop.svg"));
        Assert.Equal(
            "local/objects/banner.svg(2): error CONTENT: there is no drawing 'board/drop'",
            Assert.Single(_bench.Build(new LocalStep())));

        byte[] Draw(string colour)
        {
            _bench.Write("art/board/drop.svg", $"{Head}<rect width='8' height='8' fill='{colour}'/></svg>");
            Assert.Empty(_bench.Build(new LocalStep()));
            return File.ReadAllBytes(Path.Combine(_bench.Target, "local/objects/banner.png"));
        }
    }

    [Fact]
    public void A_broken_picture_is_named_with_its_line()
    {
        _bench.Write("local/objects/banner.svg", Head + "\n<g></svg>");
        Assert.StartsWith(
            "local/objects/banner.svg(2): error CONTENT: ", Assert.Single(_bench.Build(new LocalStep())));
    }
}
