using System.IO.Compression;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Many small files in one zip archive that stands for a folder: "Xmls/Levels.zip" holds what lies in "Xmls/Levels/".
/// It is opened when first asked, and only the file that is wanted is unpacked.
/// </summary>
internal sealed class AssetPack(string folder, string file, Action<string> log)
{
    public const string Extension = ".zip";

    private readonly object _lock = new(); // games on several threads may share the store
    private Dictionary<string, ZipArchiveEntry>? _entries;

    public bool Has(string path) => Find(path) != null;

    public byte[]? Data(string path)
    {
        if (Find(path) is not { } entry)
            return null;
        lock (_lock)
        {
            try
            {
                var data = new byte[entry.Length];
                using var stream = entry.Open();
                stream.ReadExactly(data);
                return data;
            }
            catch (Exception fault) when (fault is IOException or InvalidDataException)
            {
                log($"'{path}' can't be unpacked: {fault.Message}");
                return null;
            }
        }
    }

    private ZipArchiveEntry? Find(string path)
    {
        if (!path.StartsWith(folder, StringComparison.OrdinalIgnoreCase))
            return null;
        lock (_lock)
            return (_entries ??= Open()).GetValueOrDefault(path[folder.Length..]);
    }

    // held in memory, so that no open file stands in the way of a build or an update
    private Dictionary<string, ZipArchiveEntry> Open()
    {
        var entries = new Dictionary<string, ZipArchiveEntry>(StringComparer.OrdinalIgnoreCase);
        try
        {
            foreach (var entry in new ZipArchive(new MemoryStream(File.ReadAllBytes(file))).Entries)
                entries[Path.ChangeExtension(entry.FullName, null)] = entry;
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            log($"The pack '{file}' can't be read: {fault.Message}");
        }
        return entries;
    }
}
