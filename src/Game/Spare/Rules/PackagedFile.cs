using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Spare.Rules;

/// <summary>Documents that came with the game.</summary>
public static class PackagedFile
{
    /// <summary>Copies one into a folder of the data folder, as plain text that a person can edit.</summary>
    /// <returns>Whether the file is there now.</returns>
    public static bool CopyXMLToPersistantPath(string sourcePath, string directoryName, string fileName, bool overright)
    {
        var host = GameHost.Current;
        if (host.DataFolder is null || !PlayerFiles.IsPlainName(directoryName) || !PlayerFiles.IsPlainName(fileName)
            || host.Assets.Text(sourcePath) is not { } text)
            return false;
        try
        {
            var folder = Directory.CreateDirectory(Path.Combine(host.DataFolder, directoryName));
            var file = Path.Combine(folder.FullName, fileName);
            if (overright || !File.Exists(file))
                File.WriteAllText(file, text);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            host.Log($"'{sourcePath}' was not copied: {fault.Message}");
            return false;
        }
    }
}
