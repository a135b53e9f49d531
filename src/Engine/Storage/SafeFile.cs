namespace Marrowbloom.Engine.Storage;

/// <summary>
/// One enciphered file that survives a cut at any moment. A save goes into a new file first; only when that is on the
/// disk does it take the place of the newest copy, which is kept as the former one.
/// </summary>
internal sealed class SafeFile(string path, SaveFolder folder)
{
    public const string StagedEnding = ".next";

    // many times the records of a player who has won every level and played daily for years
    private const long LargestFile = 64 << 20;

    private const string ComingEnding = ".new";
    private const string FormerEnding = ".old";

    private readonly string _coming = path + ComingEnding;
    private readonly string _former = path + FormerEnding;
    private readonly string _staged = path + StagedEnding;

    public bool Exists => IsStageValid || File.Exists(path) || File.Exists(_coming) || File.Exists(_former);

    /// <summary>Its newest copy is not there.</summary>
    public bool IsGone => !IsStageValid && !File.Exists(path);

    /// <summary>Its newest copy holds nothing, which no save ever wrote.</summary>
    public bool IsEmpty => !IsStageValid && new FileInfo(path) is { Exists: true, Length: 0 };

    private bool IsStageValid => File.Exists(_staged) && folder.IsCommitted;

    /// <summary>The file that this is a copy of.</summary>
    public static string NameOf(string copy) =>
        Path.GetExtension(copy) is ComingEnding or FormerEnding ? Path.ChangeExtension(copy, null) : copy;

    public void Write(Action<TextWriter> text)
    {
        if (IsStageValid)
            TakeStaged();
        WriteCopy(_coming, text);
        Take(_coming);
    }

    /// <summary>Writes a copy that counts only when the folder has committed it, with those of other files.</summary>
    public void Stage(Action<TextWriter> text) => WriteCopy(_staged, text);

    public void TakeStaged() => Take(_staged);

    /// <summary>
    /// The newest copy that <paramref name="parse"/> accepts; a damaged one is set aside. Null without any.
    /// </summary>
    /// <exception cref="FileLockedException">A copy can't be opened: an older one must not take its place.</exception>
    public T? Read<T>(Func<string, T> parse, Action<string> log)
        where T : class
    {
        // the coming copy is whole only if the game was cut between the two moves of a save
        string[] copies = IsStageValid ? [_staged, path, _former] : [path, _coming, _former];
        foreach (var copy in copies)
        {
            try
            {
                if (ReadBytes(copy) is not { } bytes)
                    continue;
                var result = parse(folder.Cipher.Decrypt(bytes));
                if (copy == _coming)
                    TryMove(_coming, path);
                return result;
            }
            catch (Exception error) when (error is not FileLockedException)
            {
                log($"{Path.GetFileName(copy)} is damaged and {SetAside(copy)}: {error.Message}");
            }
        }

        return null;
    }

    public void Delete()
    {
        foreach (var copy in (string[])[_former, _coming, path, _staged])
        {
            if (File.Exists(copy))
                File.Delete(copy);
        }
    }

    private void WriteCopy(string copy, Action<TextWriter> text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        folder.BeforeChange(copy);
        using var file = folder.Create(copy);
        folder.Cipher.EncryptTo(file, text);
        file.Flush(flushToDisk: true);
    }

    private void Take(string copy)
    {
        if (File.Exists(path))
            Move(path, _former);
        Move(copy, path);
    }

    private void Move(string from, string to)
    {
        folder.BeforeChange(to);
        File.Move(from, to, overwrite: true);
    }

    private bool TryMove(string from, string to)
    {
        try
        {
            Move(from, to);
            return true;
        }
        catch (Exception error) when (SaveFolder.IsRefusal(error))
        {
            return false;
        }
    }

    private static byte[]? ReadBytes(string copy)
    {
        try
        {
            using var file = File.OpenRead(copy);
            if (file.Length > LargestFile)
                throw new InvalidDataException($"no save has {file.Length} bytes");
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return bytes;
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
        catch (Exception error) when (SaveFolder.IsRefusal(error))
        {
            throw new FileLockedException(Path.GetFileName(copy), error);
        }
    }

    private string SetAside(string copy)
    {
        var number = 1;
        while (File.Exists($"{copy}.damaged{number}"))
            number++;
        var aside = $"{copy}.damaged{number}";
        return TryMove(copy, aside) ? $"was set aside as {Path.GetFileName(aside)}" : "could not be set aside";
    }
}
