namespace Marrowbloom.Engine.Storage;

/// <summary>
/// A folder of downloaded files within the data folder. Its name and those of its files are enciphered, here and
/// nowhere else. What it holds can be fetched again, so a file that can't be opened counts as missing.
/// </summary>
public sealed class PlayerFolder
{
    private readonly PlayerFiles _files;
    private readonly DataEncryptor _cipher;
    private readonly Action<string> _log;
    private readonly string _folder;

    internal PlayerFolder(PlayerFiles files, string name, DataEncryptor cipher, Action<string> log)
    {
        _files = files;
        _cipher = cipher;
        _log = log;
        _folder = cipher.GetEncryptedString(name);
    }

    /// <summary>Off for files whose names the game makes up itself.</summary>
    internal bool HidesFileNames { get; init; }

    public bool Exists => _files.HasFolder(_folder);

    public bool Has(string name) => _files.HasAt(PathOf(name));

    /// <inheritdoc cref="PlayerFiles.IsRefused"/>
    public bool IsRefused(string name) => _files.IsRefused(PathOf(name));

    public string? Read(string name)
    {
        try
        {
            // PERF: most levels have no downloaded form, and looking is far cheaper than failing to open
            return Has(name) ? _files.ReadAt(PathOf(name), text => text) : null;
        }
        catch (FileLockedException error)
        {
            _log($"{name} can't be opened: {error.InnerException?.Message}");
            return null;
        }
    }

    public void Save(string name, string text) => _files.ChangeAt(PathOf(name), file => file.Write(text));

    public void Delete(string name) => _files.ChangeAt(PathOf(name), null);

    /// <summary>Removes the folder with all that is in it, at once.</summary>
    public void DeleteAll()
    {
        try
        {
            _files.DeleteFolder(_folder);
        }
        catch (Exception error) when (SaveFolder.IsRefusal(error))
        {
            _log($"A folder of downloads could not be removed: {error.Message}");
        }
    }

    private string PathOf(string name) =>
        $"{_folder}/{(!HidesFileNames && PlayerFiles.IsPlainName(name) ? name : _cipher.GetEncryptedString(name))}";
}
