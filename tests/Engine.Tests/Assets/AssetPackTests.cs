using System.IO.Compression;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Tests.Assets;

public sealed class AssetPackTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("marrowbloom-pack-").FullName;
    private readonly List<string> _log = [];

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void A_pack_stands_for_its_folder_and_a_loose_file_goes_before_it()
    {
        var levels = Directory.CreateDirectory(Path.Combine(_folder, "Levels")).FullName;
        File.WriteAllText(Path.Combine(levels, "One.xml"), "packed");
        File.WriteAllText(Path.Combine(levels, "Two.xml"), "packed");
        ZipFile.CreateFromDirectory(levels, levels + ".zip");
        File.Delete(Path.Combine(levels, "One.xml"));
        File.WriteAllText(Path.Combine(levels, "Two.xml"), "loose");

        var store = new AssetStore(_folder, null, _log.Add);
        Assert.Equal(
            ("packed", "loose", false),
            (store.Text("levels/ONE"), store.Text("Levels/Two"), store.Has("Levels/Three")));
        Assert.Empty(_log);
    }

    [Fact]
    public void A_broken_pack_is_empty_and_told_once()
    {
        File.WriteAllText(Path.Combine(_folder, "Levels.zip"), "no archive");
        var store = new AssetStore(_folder, null, _log.Add);

        Assert.False(store.Has("Levels/One") || store.Has("Levels/Two"));
        Assert.Contains("Levels.zip", Assert.Single(_log));
    }
}
