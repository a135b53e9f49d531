namespace Marrowbloom.Engine.Storage;

/// <summary>
/// The data folder on the disk. Several of its files can change as one: each is staged beside its newest copy, and one
/// empty file then commits them all. Whatever is cut when, the next start reads all of them new or all of them old.
/// </summary>
internal sealed class SaveFolder(string path, DataEncryptor cipher)
{
    private readonly string _commit = Path.Combine(path, "Committed");

    public DataEncryptor Cipher => cipher;

    /// <summary>How new copies are opened: tests cut their streams short.</summary>
    public Func<string, FileStream> Create { get; set; } = File.Create;

    /// <summary>Hears of each file that is about to be made, replaced or removed: tests refuse, or cut here.</summary>
    public Action<string> BeforeChange { get; set; } = static _ => { };

    /// <summary>The staged copies count, although not all of them have taken their places yet.</summary>
    public bool IsCommitted => File.Exists(_commit);

    public SafeFile this[string name] => new(Path.Combine(path, name), this);

    public static bool IsRefusal(Exception error) => error is IOException or UnauthorizedAccessException;

    public void WriteTogether(IEnumerable<(string Name, Action<TextWriter> Text)> files)
    {
        Directory.CreateDirectory(path);
        FinishCommit();
        foreach (var abandoned in StagedCopies())
            File.Delete(abandoned);
        foreach (var (name, text) in files)
            this[name].Stage(text);
        BeforeChange(_commit);
        using (var commit = File.Create(_commit))
            commit.Flush(flushToDisk: true);
        FinishCommit();
    }

    /// <summary>Moves what was committed into its places.</summary>
    public void FinishCommit()
    {
        if (!IsCommitted)
            return;
        foreach (var staged in StagedCopies())
            this[Path.GetFileNameWithoutExtension(staged)].TakeStaged();
        BeforeChange(_commit);
        File.Delete(_commit);
    }

    /// <summary>The paths of all files that lie in a folder of their own.</summary>
    public IEnumerable<string> Downloads() => !Directory.Exists(path) ? [] : Directory.GetDirectories(path)
        .SelectMany(Directory.GetFiles)
        .Select(copy => SafeFile.NameOf($"{Path.GetFileName(Path.GetDirectoryName(copy))}/{Path.GetFileName(copy)}"));

    public bool HasFolder(string name) => Directory.Exists(Path.Combine(path, name));

    public void DeleteFolder(string name)
    {
        if (HasFolder(name))
            Directory.Delete(Path.Combine(path, name), recursive: true);
    }

    private string[] StagedCopies() => Directory.GetFiles(path, "*" + SafeFile.StagedEnding);
}
