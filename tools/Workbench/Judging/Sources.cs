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
}
