using System.Text;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Everything the game loads, by its path without extension and without regard to case, as in <c>board/piece-1</c>.
/// What was downloaded hides what was packaged. What is missing is null and told to the log once, so that no rule hangs
/// on a picture.
/// </summary>
public sealed class AssetStore
{
    private readonly string[] _folders;
    private readonly Action<string> _log;
    private readonly Dictionary<string, string> _files = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, AtlasPage> _pages = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<AssetPack> _packs = [];
    private readonly HashSet<string> _missing = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="packaged">The folder that came with the game, see <see cref="ContentFolder"/>.</param>
    /// <param name="downloaded">The folder for files that came later; it need not exist yet.</param>
    /// <param name="log">Learns of what is missing or broken.</param>
    public AssetStore(string packaged, string? downloaded, Action<string> log)
    {
        _folders = downloaded == null ? [packaged] : [packaged, downloaded];
        _log = log;
        Refresh();
    }

    public IEnumerable<AtlasPage> Pages => _pages.Values;

    /// <summary>
    /// Looks at the folders anew, after a download. Pages that are already textures stay as they are.
    /// </summary>
    public void Refresh()
    {
        _files.Clear();
        _pages.Clear();
        _sprites.Clear();
        _packs.Clear();
        _missing.Clear();
        foreach (var folder in _folders.Where(Directory.Exists))
        {
            var options = new EnumerationOptions { RecurseSubdirectories = true }; // leaves hidden files out
            foreach (var file in Directory.EnumerateFiles(folder, "*", options).Order(StringComparer.Ordinal))
                _files[Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')] = file;
        }
        foreach (var (path, file) in _files)
        {
            if (path.StartsWith("art/index/", StringComparison.OrdinalIgnoreCase))
                ReadIndex(file);
            else if (file.EndsWith(AssetPack.Extension, StringComparison.Ordinal))
                _packs.Add(new(path + "/", file, _log));
        }
    }

    /// <summary>Whether there is a file of this path, for what may well be missing.</summary>
    public bool Has(string path) => _files.ContainsKey(path) || PackOf(path) != null;

    public Sprite? Sprite(string path) => _sprites.GetValueOrDefault(path) ?? Missing<Sprite>("picture", path);

    /// <summary>
    /// For what decorates and is measured by its picture: where that is missing, one with nothing to be seen.
    /// </summary>
    public Sprite SpriteOrBlank(string path) => Sprite(path) ?? Assets.Sprite.Blank;

    public byte[]? Data(string path) =>
        _files.TryGetValue(path, out var file) ? File.ReadAllBytes(file)
        : PackOf(path)?.Data(path) ?? Missing<byte[]>("file", path);

    public string? Text(string path) =>
        _files.TryGetValue(path, out var file) ? File.ReadAllText(file, Encoding.UTF8)
        : PackOf(path)?.Data(path) is { } data ? Encoding.UTF8.GetString(data) : Missing<string>("text", path);

    /// <summary>Reads the pixels of a page ahead, so that a loading screen can go on page by page.</summary>
    public void Preload(string page)
    {
        if (_pages.TryGetValue(page, out var found))
            found.Preload();
        else
            Missing<AtlasPage>("picture page", page);
    }

    private AssetPack? PackOf(string path)
    {
        foreach (var pack in _packs)
        {
            if (pack.Has(path))
                return pack;
        }
        return null;
    }

    private void ReadIndex(string file)
    {
        try
        {
            foreach (var sprite in AtlasIndex.Read(File.ReadAllText(file), OpenPage))
                _sprites[sprite.Name] = sprite;
        }
        catch (Exception fault) when (fault is IOException or FormatException)
        {
            _log($"The picture list '{file}' can't be read: {fault.Message}");
        }
    }

    private AtlasPage OpenPage(string name, int width, int height) =>
        _pages[name] = new(name, width, height, _files.GetValueOrDefault("art/" + name, ""), _log);

    private T? Missing<T>(string kind, string path) where T : class
    {
        lock (_missing) // games on several threads may share the store
        {
            if (_missing.Add($"{kind} {path}"))
                _log($"There is no {kind} '{path}'.");
        }
        return null;
    }
}
