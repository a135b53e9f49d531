namespace Marrowbloom.Engine.Text;

/// <summary>Finds a font of this machine that holds a character which the game's own typeface lacks.</summary>
/// <param name="folders">Where to look; none: where systems keep their fonts.</param>
/// <param name="log">Told what can't be shown.</param>
internal sealed class SystemFonts(IReadOnlyList<string>? folders, Action<string> log)
{
    // fonts with Chinese characters are large files; smaller ones need not be opened
    private const long LeastLength = 1_000_000;

    private readonly List<Font> _open = [];
    private readonly HashSet<string> _missing = [];
    private Queue<string>? _files;

    /// <summary>Null if no font holds it; the log then tells once for each script.</summary>
    public Font? Find(int character)
    {
        foreach (var font in _open)
        {
            if (font.GlyphOf(character) != 0)
                return font;
        }

        _files ??= new Queue<string>(
            (folders ?? Folders()).SelectMany(Files)
                .OrderBy(Strangeness).ThenBy(Path.GetFileName, StringComparer.Ordinal));
        while (_files.TryDequeue(out var file))
        {
            if (Read(file) is not { } font)
                continue;
            _open.Add(font);
            if (font.GlyphOf(character) != 0)
                return font;
        }

        var script = TextWidths.IsKorean(character) ? "Korean"
            : TextWidths.IsWide(character) ? "Chinese and Japanese"
            : "all";
        if (_missing.Add(script))
            log($"No font on this machine shows {script} letters. "
                + "On Debian and Ubuntu: sudo apt install fonts-noto-cjk");
        return null;
    }

    private static IReadOnlyList<string> Folders()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return
        [
            Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
            Path.Combine(home, ".local/share/fonts"),
            "/usr/share/fonts",
            "/usr/local/share/fonts",
            "/Library/Fonts",
            "/System/Library/Fonts",
        ];
    }

    private static IEnumerable<string> Files(string folder)
    {
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return !Directory.Exists(folder) ? [] : new DirectoryInfo(folder).EnumerateFiles("*.?t?", options)
            .Where(static file => file.Length > LeastLength
                && file.Extension.ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
            .Select(static file => file.FullName);
    }

    // bold letters without serifs go best with the game's own
    private static int Strangeness(string file)
    {
        var name = Path.GetFileName(file);
        return (Has("Serif") || Has("Mono") || Has("Emoji") ? 4 : 0)
            + (Has("Sans") || Has("Gothic") ? 0 : 2)
            + (Has("Bold") ? 0 : 1);

        bool Has(string part) => name.Contains(part, StringComparison.OrdinalIgnoreCase);
    }

    private static Font? Read(string file)
    {
        try
        {
            return Font.Open(file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
