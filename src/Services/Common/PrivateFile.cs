namespace Marrowbloom.Services.Common;

/// <summary>Writes files that only the user can read. On Windows the user's folders see to that.</summary>
internal static class PrivateFile
{
    /// <summary>The file appears whole or not at all. False: it was there, and was not to be replaced.</summary>
    public static bool Write(string path, ReadOnlySpan<byte> bytes, bool replace)
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(path)!).FullName;
        var coming = Path.Combine(folder, $".{Guid.NewGuid():N}");
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(coming, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }

            File.Move(coming, path, replace);
            return true;
        }
        catch (IOException) when (!replace && File.Exists(path))
        {
            return false;
        }
        finally
        {
            File.Delete(coming);
        }
    }
}
