using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Common;

/// <summary>What a new cloud is filled with: the files below content/local.</summary>
public sealed class PackagedCloud(string? folder = null)
{
    private string Folder => folder ??= Path.Combine(ContentFolder.Find(), "local");

    /// <summary>The text of each file of "tables" that is named after a table.</summary>
    public IEnumerable<(Table Table, string Text)> Seeds =>
        from table in Tables.All
        let text = Text($"tables/{table.Name}.tsv")
        where text is not null
        select (table, text);

    /// <summary>A file below content/local; none when it is missing.</summary>
    public string? Text(string path) =>
        File.Exists(Path.Combine(Folder, path)) ? File.ReadAllText(Path.Combine(Folder, path)) : null;

    /// <summary>Where a bucket's packaged objects lie: under its live name, for both backends.</summary>
    public string ObjectsOf(string bucket)
    {
        var live = Location.BucketsOf(GameUser.Local).Zip(Location.BucketsOf(GameUser.Live))
            .FirstOrDefault(names => names.First == bucket).Second;
        return Path.Combine(Folder, "objects", live ?? bucket);
    }

    /// <summary>The keys of all files below a folder.</summary>
    public static IEnumerable<string> KeysIn(string folder) => !Directory.Exists(folder) ? [] : Directory
        .EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true }) // without hidden ones
        .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'));
}
