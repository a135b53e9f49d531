namespace Marrowbloom.Engine.Storage;

/// <summary>
/// Keeps a folder of player files for one running game: two would overwrite each other's saves. The hold ends with the
/// program, however that ends.
/// </summary>
public static class FolderHold
{
    private const string FileName = "Running";

    /// <summary>False while another game holds the folder.</summary>
    /// <param name="folder">The folder; made if it isn't there.</param>
    /// <param name="hold">What to dispose of at the end; none where the folder takes no files at all.</param>
    public static bool TryTake(string folder, out IDisposable? hold)
    {
        hold = null;
        var file = Path.Combine(folder, FileName);
        try
        {
            Directory.CreateDirectory(folder);
            // only for reading, so that on a read-only disk nothing but another game can refuse it
            hold = new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            return true;
        }
        catch (IOException) when (File.Exists(file))
        {
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }
}
