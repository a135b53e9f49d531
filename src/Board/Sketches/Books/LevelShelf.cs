using System.Globalization;
using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Sketches.Books;

/// <summary>
/// Where the sources of all levels lie. The content build reads them, the workbench also writes them.
/// </summary>
/// <param name="folder">The folder <c>content/levels</c>.</param>
public sealed class LevelShelf(string folder)
{
    /// <summary>
    /// Levels that a person drew, one file each, named by the number. They take the place of grown ones.
    /// </summary>
    public IEnumerable<string> DrawnFiles => Files("drawn");

    /// <summary>One book a section of the map.</summary>
    public IEnumerable<string> GrownBooks => Files("grown");

    /// <summary>One book for each map of an event, named as its folder among the packaged levels.</summary>
    public IEnumerable<string> EventBooks => Files("events");

    public string DrawnFile(int number) => Path.Combine(folder, "drawn", NameOf(number));

    public string GrownBook(int section) => Path.Combine(folder, "grown", $"section-{section:00}.txt");

    public string EventBook(string name) => Path.Combine(folder, "events", $"{name}.txt");

    public string Design(string name) => Path.Combine(folder, "designs", $"{name}.txt");

    /// <exception cref="LevelRefusedException">
    /// The file is not named as <see cref="DrawnFile"/> has it, and so would not be found by its number.
    /// </exception>
    public static DrawnLevel ReadDrawn(string file) =>
        int.TryParse(Path.GetFileNameWithoutExtension(file), CultureInfo.InvariantCulture, out var number)
            && Path.GetFileName(file) == NameOf(number)
            ? new(number, File.ReadAllText(file).ReplaceLineEndings("\n"))
            : throw new LevelRefusedException("a level's file is named by its number, as in 007.txt");

    private static string NameOf(int number) => $"{number:000}.txt";

    private IEnumerable<string> Files(string shelf) => Path.Combine(folder, shelf) is var path && Directory.Exists(path)
        ? Directory.GetFiles(path, "*.txt").Order(StringComparer.Ordinal) : [];
}
