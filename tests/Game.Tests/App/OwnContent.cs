using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Game.Tests.App;

/// <summary>The packaged content with one file that a test writes itself.</summary>
internal sealed class OwnContent : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;

    public OwnContent(string path, string text)
    {
        var file = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        Assets = new AssetStore(ContentFolder.Find(), _folder, _ => { });
    }

    public AssetStore Assets { get; }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
