using Marrowbloom.ContentBuilder;

namespace Marrowbloom.Engine.Tests.Content;

public sealed class PackBuildTests : IDisposable
{
    private readonly ContentBench _bench = new();

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void A_step_runs_only_when_its_sources_changed_or_its_files_are_gone()
    {
        var (poems, rhymes) = (new CopyStep("poems"), new CopyStep("rhymes"));
        _bench.Write("poems/a.txt", "one").Write("poems/b.txt", "two").Write("rhymes/c.txt", "three");

        Build();
        Build();
        Assert.Equal((1, 1), (poems.Runs, rhymes.Runs));

        _bench.Write("poems/a.txt", "four");
        File.Delete(Path.Combine(_bench.Source, "poems/b.txt"));
        Build();
        Assert.Equal((2, 1), (poems.Runs, rhymes.Runs));
        Assert.Equal("four", _bench.Open().Text("poems/a"));
        Assert.Null(_bench.Open().Text("poems/b"));

        File.Delete(Path.Combine(_bench.Target, "rhymes/c.txt"));
        Build();
        Assert.Equal((2, 2), (poems.Runs, rhymes.Runs));

        void Build() => Assert.Empty(_bench.Build(poems, rhymes));
    }

    [Fact]
    public void A_broken_source_leaves_the_last_good_files_and_is_named_again_until_it_is_mended()
    {
        _bench.Write("poems/a.txt", "one");
        _bench.Build(new CopyStep("poems"));

        _bench.Write("poems/a.txt", "broken").Write("poems/b.txt", "new");
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal("poems/a.txt(1): error CONTENT: broken", Assert.Single(_bench.Build(new CopyStep("poems"))));
            Assert.Equal("one", _bench.Open().Text("poems/a"));
            Assert.Null(_bench.Open().Text("poems/b"));
        }

        _bench.Write("poems/a.txt", "mended");
        Assert.Empty(_bench.Build(new CopyStep("poems")));
        Assert.Equal("mended", _bench.Open().Text("poems/a"));
    }

    [Fact]
    public void Files_that_would_hide_one_another_are_refused()
    {
        _bench.Write("poems/a.txt", "one").Write("poems/A.md", "two");
        Assert.Contains("written twice: poems/A.md (by poems), poems/a.txt (by poems)", Assert.Single(_bench.Build(new CopyStep("poems"))));
        Assert.Null(_bench.Open().Text("poems/a"));
    }

    [Fact]
    public void A_build_that_was_cut_off_leaves_nothing_behind()
    {
        _bench.Write("poems/a.txt", "one").Write("poems/b.txt", "two").Write("rhymes/c.txt", "three");
        var obstacle = Directory.CreateDirectory(Path.Combine(_bench.Target, "poems/b.txt")).FullName;
        Assert.ThrowsAny<Exception>(() => _bench.Build(new CopyStep("poems"), new CopyStep("rhymes")));
        Assert.Equal("one", _bench.Open().Text("poems/a"));

        Directory.Delete(obstacle);
        File.Delete(Path.Combine(_bench.Source, "poems/a.txt"));
        File.Delete(Path.Combine(_bench.Source, "rhymes/c.txt"));
        Assert.Empty(_bench.Build(new CopyStep("poems"), new CopyStep("rhymes")));
        Assert.Equal((null, "two"), (_bench.Open().Text("poems/a"), _bench.Open().Text("poems/b")));
    }

    [Fact]
    public void A_file_that_another_step_makes_from_now_on_stays()
    {
        _bench.Write("poems/a.txt", "one").Write("rhymes/b.txt", "two");
        Assert.Empty(_bench.Build(new CopyStep("first", "poems"), new CopyStep("second", "rhymes")));
        Assert.Empty(_bench.Build(new CopyStep("first", "rhymes"), new CopyStep("second", "poems")));
        Assert.Equal(("one", "two"), (_bench.Open().Text("poems/a"), _bench.Open().Text("rhymes/b")));

        // also where the build that hands it over is cut off in between
        IContentStep[] swapped = [new CopyStep("first", "poems"), new CopyStep("second", "rhymes")];
        var obstacle = Path.Combine(_bench.Target, "rhymes/b.txt");
        File.Delete(obstacle);
        Directory.CreateDirectory(obstacle);
        Assert.ThrowsAny<Exception>(() => _bench.Build(swapped));
        Directory.Delete(obstacle);
        Assert.Empty(_bench.Build(swapped));
        Assert.Equal(("one", "two"), (_bench.Open().Text("poems/a"), _bench.Open().Text("rhymes/b")));
    }

    private sealed class CopyStep(string name, string? folder = null) : IContentStep
    {
        private readonly string _folder = folder ?? name;

        public int Runs { get; private set; }

        public string Name => name;

        public IReadOnlyList<string> Sources => [_folder];

        public void Build(string source, string target, ContentReport report)
        {
            Runs++;
            Directory.CreateDirectory(Path.Combine(target, _folder));
            foreach (var file in Directory.GetFiles(Path.Combine(source, _folder)))
            {
                File.Copy(file, Path.Combine(target, _folder, Path.GetFileName(file)));
                if (File.ReadAllText(file) == "broken") report.Error(file, 1, "broken");
            }
        }
    }
}
