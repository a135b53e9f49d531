namespace Marrowbloom.Engine.Storage;

/// <summary>
/// One enciphered file that survives a cut at any moment. A save goes into a new file first; only when that is on the
/// disk does it take the place of the newest copy, which is kept as the former one.
/// </summary>
internal sealed class SafeFile(string path, DataEncryptor cipher, Action<string> log)
{
    private readonly string _coming = path + ".new";
    private readonly string _former = path + ".old";

    /// <summary>How the new file is opened: tests cut its stream short.</summary>
    internal Func<string, FileStream> Create { get; init; } = File.Create;

    public bool Exists => File.Exists(path) || File.Exists(_coming) || File.Exists(_former);

    public void Write(Action<TextWriter> text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var file = Create(_coming))
        {
            cipher.EncryptTo(file, text);
            file.Flush(flushToDisk: true);
        }

        if (File.Exists(path))
            File.Move(path, _former, overwrite: true);
        File.Move(_coming, path);
    }

    /// <summary>
    /// The newest copy that <paramref name="parse"/> accepts; a damaged one is set aside. Null without any.
    /// </summary>
    public T? Read<T>(Func<string, T> parse)
        where T : class
    {
        if (TryRead(path, parse, out var result))
            return result;
        // whole only if the game was cut between the two moves of a save
        if (TryRead(_coming, parse, out result))
            File.Move(_coming, path);
        else
            TryRead(_former, parse, out result);
        return result;
    }

    public void Delete()
    {
        File.Delete(_former);
        File.Delete(_coming);
        File.Delete(path);
    }

    private bool TryRead<T>(string copy, Func<string, T> parse, out T? result)
        where T : class
    {
        result = null;
        if (!File.Exists(copy))
            return false;
        try
        {
            result = parse(cipher.Decrypt(File.ReadAllBytes(copy)));
            return true;
        }
        catch (Exception error)
        {
            log($"{Path.GetFileName(copy)} is damaged and was set aside as {SetAside(copy)}: {error.Message}");
            return false;
        }
    }

    private static string SetAside(string copy)
    {
        var number = 1;
        while (File.Exists($"{copy}.damaged{number}"))
            number++;
        File.Move(copy, $"{copy}.damaged{number}");
        return $"{Path.GetFileName(copy)}.damaged{number}";
    }
}
