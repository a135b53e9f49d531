namespace Marrowbloom.Services.Common;

/// <summary>Writes files that only the user can read. On Windows the user's folders see to that.</summary>
internal static class PrivateFile
{
    private const UnixFileMode OwnersOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Takes a file from all other users, or begins an empty one that is the user's alone.</summary>
    public static void Claim(string path)
    {
        if (OperatingSystem.IsWindows())
            return;
        // one that exists is not opened: closing it would end the locks that this program holds on it
        if (File.Exists(path))
            File.SetUnixFileMode(path, OwnersOnly);
        else
            new FileStream(path, Options(FileMode.OpenOrCreate)).Dispose();
    }

    /// <summary>The file appears whole or not at all. False: it was there, and was not to be replaced.</summary>
    public static bool Write(string path, ReadOnlySpan<byte> bytes, bool replace)
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(path)!).FullName;
        var coming = Path.Combine(folder, $".{Guid.NewGuid():N}");
        try
        {
            using (var file = new FileStream(coming, Options(FileMode.CreateNew)))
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

    private static FileStreamOptions Options(FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = FileShare.ReadWrite };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnersOnly;
        return options;
    }
}
