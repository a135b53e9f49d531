using System.Text;
using System.Threading;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Storage;

/// <summary>
/// What players keep, in enciphered files of the data folder; without a folder, in memory. Saves of one step are handed
/// over at its end and written on a thread of their own, so the game never waits for the disk. Names are plain ones.
/// </summary>
public sealed class PlayerFiles
{
    private const int Tries = 20;

    private readonly DataEncryptor _cipher;
    private readonly Action<string> _log;
    private readonly Action<Action> _post;
    private readonly SaveWriter? _writer;
    private readonly Dictionary<string, FileChange> _inMemory = [];

    // what this run has read or saved last of each file, in case the folder is taken away
    private readonly Dictionary<string, FileChange> _held = [];

    // Among others the paths of all downloads: each level looks for a newer form of itself there, and must not wait for a
    // drive that sleeps.
    private readonly HashSet<string> _downloads = [];
    private readonly OrderedDictionary<string, FileChange> _changed = [];
    private readonly List<(Action Then, bool OrRefused)> _whenSaved = [];
    private int _triesForEmpty = Tries;
    private bool _isStepBound;
    private bool _isLockedOut;

    internal PlayerFiles(string? folder, DataEncryptor cipher, Action<string> log, Action<Action> post)
    {
        _cipher = cipher;
        _log = log;
        _post = post;
        if (folder is null)
            return;
        Disk = new SaveFolder(folder, cipher);
        _writer = new SaveWriter(Disk, post, Refused.Emit);
        try
        {
            _downloads.UnionWith(Disk.Downloads());
            Disk.FinishCommit();
        }
        catch (Exception error) when (SaveFolder.IsRefusal(error))
        {
            log($"The last save is read where it lies: {error.Message}");
        }
    }

    /// <summary>
    /// The disk has refused something that the player owns. It is tried again with each further save, and by
    /// <see cref="Retry"/>.
    /// </summary>
    public Signal Refused { get; } = new();

    /// <summary>Something that the player owns waits because the disk has refused it.</summary>
    public bool IsRefusing => _writer?.IsRefusing ?? false;

    internal SaveFolder? Disk { get; }

    internal SaveWriter? Writer => _writer;

    /// <summary>How long a disk is waited for that gives no file, or only empty ones, or takes none.</summary>
    internal TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(3);

    /// <summary>Runs before a step's saves are handed over: the preferences join them.</summary>
    internal Action? Saving { get; set; }

    /// <summary>One name of a file or folder on every system: no path, no device, nothing hidden.</summary>
    public static bool IsPlainName(string name) =>
        name.Length is > 0 and <= 128 && name[0] != '.' && name[^1] is not ('.' or ' ')
        && !name.Any(sign => char.IsControl(sign) || "/\\:*?\"<>|".Contains(sign));

    public bool Has(string name) => HasAt(Plain(name));

    /// <summary>
    /// Reads the newest copy of a file that <paramref name="parse"/> accepts: a damaged one is set aside and the last
    /// good one is read. Null when there is none.
    /// </summary>
    /// <exception cref="FileLockedException">The file stays locked. From then on nothing is saved any more.</exception>
    public T? Read<T>(string name, Func<string, T> parse)
        where T : class
    {
        // a folder that is shared with other computers may show a file before it fills it
        while (_triesForEmpty > 0 && Disk?[Plain(name)].IsEmpty == true)
        {
            _triesForEmpty--;
            Rest();
        }

        for (var tries = 1; ; tries++)
        {
            try
            {
                return ReadAt(Plain(name), text =>
                {
                    var (result, bytes) = (parse(text), Encoding.UTF8.GetBytes(text));
                    _held.TryAdd(name, new(name, file => file.Write(Encoding.UTF8.GetString(bytes))));
                    return result;
                });
            }
            catch (FileLockedException)
            {
                _isLockedOut |= tries == Tries;
                if (_isLockedOut)
                    throw;
                Rest(); // a backup or a virus scanner holds it
            }
        }
    }

    /// <summary>
    /// Saves a file at the end of this step; of several saves in one step the last counts. The snapshot is written on
    /// another thread: it must hold only what changes no more.
    /// </summary>
    public void Save(string name, Action<TextWriter> snapshot) => ChangeAt(Plain(name), snapshot);

    public void Delete(string name) => ChangeAt(Plain(name), null);

    /// <summary>A folder for what was downloaded.</summary>
    public PlayerFolder Folder(string name, bool hidesFileNames = true) =>
        new(this, name, _cipher, _log) { HidesFileNames = hidesFileNames };

    /// <summary>
    /// All files and preferences that this step saves, before this call and after it, reach the disk together or not
    /// at all.
    /// </summary>
    public void SaveTogether() => _isStepBound = true;

    /// <summary>
    /// Calls back, in a later step, when all that was saved until the end of this one is on the disk.
    /// </summary>
    /// <param name="then">What to call.</param>
    /// <param name="orRefused">Also when the disk has refused some of it.</param>
    public void WhenSaved(Action then, bool orRefused = false) => _whenSaved.Add((then, orRefused));

    /// <summary>
    /// Whether the disk has refused the last try to write this file: a kill would take its changes back.
    /// </summary>
    public bool IsRefused(string name) => _writer?.IsRefused(name) ?? false;

    /// <summary>Tries once more what the disk has refused, without waiting for it.</summary>
    public void Retry() => HandOver(retry: true);

    /// <summary>
    /// Waits until all saves are on the disk, or were refused by it once more. A file that was taken away while the game
    /// runs is written again.
    /// </summary>
    /// <param name="isBrief">Waits for a moment only: what is not written by then follows by itself.</param>
    public void Flush(bool isBrief = false)
    {
        var atMost = isBrief ? Patience : Timeout.InfiniteTimeSpan;
        HandOver(retry: true);
        if (_writer?.WaitUntilIdle(atMost) == false)
            return;
        foreach (var file in _held.Values.Where(IsGone))
            _changed[file.Name] = file;
        _isStepBound = _changed.Count > 0;
        HandOver();
        _writer?.WaitUntilIdle(atMost);
        _writer?.TellErrors(_log);
    }

    /// <summary>Gives the changes of this step to the writer.</summary>
    internal void HandOver(bool retry = false)
    {
        if (_changed.Count > 0 || _whenSaved.Count > 0 || _isStepBound)
            Saving?.Invoke();
        else if (!retry)
            return;
        if (_writer is null)
        {
            foreach (var change in _changed.Values)
                _inMemory[change.Name] = change;
            _whenSaved.ForEach(listener => _post(listener.Then));
        }
        else if (!_isLockedOut)
        {
            foreach (var change in _changed.Values.Where(change => IsPlainName(change.Name)))
                _held[change.Name] = change;
            _writer.TellErrors(_log);
            _writer.Add(
                _changed.Values.Select(change => change with { IsBound = _isStepBound && IsPlainName(change.Name) }),
                _whenSaved);
        }

        _changed.Clear();
        _whenSaved.Clear();
        _isStepBound = false;
    }

    internal bool HasAt(string path) => Unwritten(path) is { } change
        ? change.Snapshot is not null
        : IsPlainName(path) ? Disk?[path].Exists ?? false : _downloads.Contains(path);

    internal T? ReadAt<T>(string path, Func<string, T> parse)
        where T : class
    {
        if (Unwritten(path) is not { } change)
            return Disk?[path].Read(parse, _log);
        if (change.Snapshot is null)
            return null;
        var text = new StringWriter();
        change.Snapshot(text);
        return parse(text.ToString());
    }

    internal void ChangeAt(string path, Action<TextWriter>? snapshot)
    {
        _changed[path] = new(path, snapshot);
        _ = snapshot is null ? _downloads.Remove(path) : _downloads.Add(path);
    }

    internal bool HasFolder(string folder) =>
        _changed.Values.Concat(_inMemory.Values).Any(change => change.Snapshot is not null && IsIn(folder, change.Name))
        || (Disk?.HasFolder(folder) ?? false);

    internal void DeleteFolder(string folder)
    {
        foreach (var path in _changed.Keys.Concat(_inMemory.Keys).Where(path => IsIn(folder, path)).ToList())
        {
            _changed.Remove(path);
            _inMemory.Remove(path);
        }

        _downloads.RemoveWhere(path => IsIn(folder, path));
        _writer?.Forget(folder + '/');
        _writer?.WaitUntilIdle();
        Disk?.DeleteFolder(folder);
    }

#pragma warning disable RS0030 // the game can't begin without its files
    private void Rest() => Thread.Sleep(Patience / Tries);
#pragma warning restore RS0030

    private bool IsGone(FileChange file) =>
        file.Snapshot is not null && Unwritten(file.Name) is null && Disk![file.Name].IsGone;

    private static bool IsIn(string folder, string path) => path.StartsWith(folder + '/', StringComparison.Ordinal);

    private static string Plain(string name) =>
        IsPlainName(name) ? name : throw new ArgumentException($"'{name}' is no plain name", nameof(name));

    private FileChange? Unwritten(string path) =>
        _changed.GetValueOrDefault(path) ?? _writer?.Find(path) ?? _inMemory.GetValueOrDefault(path);
}
