using Marrowbloom.ContentBuilder;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Tests.Content;

/// <summary>A content folder written by the test and the pack that is built from it.</summary>
internal sealed class ContentBench : IDisposable
{
    public string Root { get; } = Directory.CreateTempSubdirectory("marrowbloom-content-").FullName;

    public string Source => Path.Combine(Root, "content");

    public string Target => Path.Combine(Root, "pack");

    public List<string> Log { get; } = [];

    public ContentBench Write(string path, string text)
    {
        var file = Path.Combine(Source, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return this;
    }

    /// <summary>Builds the pack and returns the errors, with paths as the test wrote them.</summary>
    public IReadOnlyList<string> Build(params IContentStep[] steps) =>
        [.. new PackBuild(Source, Target, steps).Run().Select(error => error.Replace(Source + Path.DirectorySeparatorChar, ""))];

    public AssetStore Open(string? downloaded = null) => new(Target, downloaded, Log.Add);

    public void Dispose() => Directory.Delete(Root, true);
}
