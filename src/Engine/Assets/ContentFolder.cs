namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Where the game's content lies: beside the published program, or in the build's output while developing.
/// </summary>
public static class ContentFolder
{
    public static string Find() => Find(AppContext.BaseDirectory);

    internal static string Find(string start)
    {
        var published = Path.Combine(start, "content");
        if (Directory.Exists(published))
            return published;
        for (var folder = new DirectoryInfo(start); folder != null; folder = folder.Parent)
        {
            var built = Path.Combine(folder.FullName, "artifacts", "content");
            if (Directory.Exists(built))
                return built;
        }
        throw new DirectoryNotFoundException($"The game's content is missing: expected it in {published}.");
    }
}
