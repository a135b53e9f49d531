using Marrowbloom.Board.Sketches.Books;

namespace Marrowbloom.Workbench.Judging;

/// <summary>The project's own sources, for the verbs that write levels.</summary>
internal static class Sources
{
    public static LevelShelf Levels()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "Marrowbloom.slnx")))
                return new(Path.Combine(folder.FullName, "content", "levels"));
        }
        throw new UsageException("this works only within the project's folder");
    }

    public static List<DrawnLevel> Read(string book) =>
        File.Exists(book) ? LevelBook.Read(File.ReadAllText(book)) : [];

    /// <summary>Puts a level into its book, in the place of the old one.</summary>
    public static void Write(string book, DrawnLevel level)
    {
        var levels = Read(book).Where(other => other.Number != level.Number).Append(level).OrderBy(one => one.Number);
        Directory.CreateDirectory(Path.GetDirectoryName(book)!);
        File.WriteAllText(book, LevelBook.Write(levels));
    }
}
