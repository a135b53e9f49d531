using System.Globalization;
using System.Text.RegularExpressions;

namespace Marrowbloom.Engine.Desktop;

/// <summary>
/// The log that a player can send along with a question: the newest lines in one small file, without addresses, keys or
/// the player's name. Any thread may write.
/// </summary>
/// <param name="path">Its file. A disk that refuses it costs only the line.</param>
public sealed partial class LogFile(string path)
{
    public const int MostBytes = 64 * 1024;

    private const int LongestMessage = 4000;

    // far longer than a disk takes that is awake
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.5);

    private readonly Lock _lock = new();
    private readonly string _home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
    private Task _written = Task.CompletedTask;

    public void Write(string message)
    {
        var time = DateTime.UtcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        var line = $"{time} {Clean(message[..Math.Min(message.Length, LongestMessage)])}\n";
        Task former, written;
        lock (_lock)
        {
            former = _written;
            written = _written = former.ContinueWith(_ => Append(line), TaskScheduler.Default);
        }

        // it may be the last line before the end, but a network drive that sleeps must not hold up the game
        if (former.IsCompleted)
            written.Wait(Patience);
    }

    private void Append(string line)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            var former = File.Exists(path) ? new FileInfo(path).Length : 0;
            if (former + 4 * line.Length > MostBytes)
                KeepNewest();
            File.AppendAllText(path, line);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }

    private void KeepNewest()
    {
        var text = File.ReadAllText(path);
        var half = text[Math.Max(0, text.Length - MostBytes / 4)..];
        File.WriteAllText(path, half[(half.IndexOf('\n') + 1)..]);
    }

    private string Clean(string message)
    {
        if (_home.Length > 1)
            message = message.Replace(_home, "~", StringComparison.OrdinalIgnoreCase);
        return Key().Replace(Address().Replace(message, "(address)"), "(key)");
    }

    // links, mail addresses, numbers of computers, and names of computers with a port or a usual ending
    [GeneratedRegex("""
        [a-zA-Z][a-zA-Z0-9+.-]*://[^\s"'<>]+ | [^\s@"'<>:=(]+@[^\s@"'<>)]+ | \b\d{1,3}(\.\d{1,3}){3}(:\d+)?\b
        | (?<![\w:])([0-9a-fA-F]{0,4}:){3,7}[0-9a-fA-F]{0,4}(?![\w:])
        | \b([a-zA-Z0-9-]+\.)+[a-zA-Z]{2,}:\d+\b | \b([a-z0-9-]+\.)+(com|net|org|io)\b
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Address();

    // a long run of letters and digits: an id, a token, a password's hash
    [GeneratedRegex(@"(?=[\w+=-]*\d)(?=[\w+=-]*[a-zA-Z])[\w+=-]{20,}")]
    private static partial Regex Key();
}
