using System.Threading;

namespace Marrowbloom.Engine.Storage;

/// <summary>
/// What players keep, in enciphered files of the data folder; without a folder, in memory. Saves of one step are handed
/// over at its end and written in their order, on a thread of their own, so the game never waits for the disk.
/// </summary>
public sealed class PlayerFiles
{
    private readonly string? _folder;
    private readonly DataEncryptor _cipher;
    private readonly Action<string> _log;
    private readonly Dictionary<string, Action<TextWriter>> _inMemory = [];
    private readonly List<Change> _changed = [];

    // shared with the writer, under the lock of the queue
    private readonly Queue<Change> _queue = [];
    private readonly List<Change> _failed = [];
    private readonly List<string> _errors = [];
    private bool _isWriting;

    internal PlayerFiles(string? folder, DataEncryptor cipher, Action<string> log)
    {
        _folder = folder;
        _cipher = cipher;
        _log = log;
    }

    /// <summary>How new files are opened: tests cut their streams short.</summary>
    internal Func<string, FileStream> Create { get; init; } = File.Create;

    public bool Has(string name)
    {
        Flush();
        return _folder == null ? _inMemory.ContainsKey(name) : FileOf(name).Exists;
    }

    /// <summary>
    /// Reads the newest copy of a file that <paramref name="parse"/> accepts: a damaged one is set aside and the last
    /// good one is read. Null when there is none.
    /// </summary>
    public T? Read<T>(string name, Func<string, T> parse)
        where T : class
    {
        Flush();
        if (_folder != null)
            return FileOf(name).Read(parse);
        if (!_inMemory.TryGetValue(name, out var write))
            return null;
        var text = new StringWriter();
        write(text);
        return parse(text.ToString());
    }

    /// <summary>
    /// Saves a file at the end of this step; of several saves in one step the last counts. The snapshot is written on
    /// another thread: it must hold only what changes no more.
    /// </summary>
    public void Save(string name, Action<TextWriter> snapshot)
    {
        _changed.RemoveAll(change => change.Name == name);
        _changed.Add(new Change(name, snapshot));
    }

    public void Delete(string name)
    {
        Flush();
        lock (_queue)
            _failed.RemoveAll(change => change.Name == name);
        _inMemory.Remove(name);
        if (_folder != null)
            FileOf(name).Delete();
    }

    /// <summary>Waits until all saves are on the disk.</summary>
    public void Flush()
    {
        HandOver(retry: true);
        lock (_queue)
        {
            while (_isWriting)
                Monitor.Wait(_queue);
            LogErrors();
        }
    }

    /// <summary>Gives the changes of this step to the writer, after those that it could not write before.</summary>
    internal void HandOver(bool retry = false)
    {
        if (_changed.Count == 0 && !retry)
            return;
        if (_folder == null)
        {
            foreach (var change in _changed)
                _inMemory[change.Name] = change.Snapshot;
            _changed.Clear();
            return;
        }

        lock (_queue)
        {
            LogErrors();
            foreach (var change in _failed)
                _queue.Enqueue(change);
            _failed.Clear();
            foreach (var change in _changed)
                _queue.Enqueue(change);
            _changed.Clear();
            if (_isWriting || _queue.Count == 0)
                return;
            _isWriting = true;
        }

#pragma warning disable RS0030 // enciphering and the disk take longer than a frame: saving is the one work beside the game's
        new Thread(WriteQueue) { IsBackground = true, Name = "saves" }.Start();
#pragma warning restore RS0030
    }

    private void WriteQueue()
    {
        while (true)
        {
            Change change;
            lock (_queue)
            {
                if (_queue.Count == 0)
                {
                    _isWriting = false;
                    Monitor.PulseAll(_queue);
                    return;
                }

                change = _queue.Dequeue();
                _failed.RemoveAll(older => older.Name == change.Name);
            }

            try
            {
                FileOf(change.Name).Write(change.Snapshot);
            }
            catch (Exception error)
            {
                // a full disk or a locked file: the next save tries again
                lock (_queue)
                {
                    _failed.Add(change);
                    _errors.Add($"{change.Name} could not be written: {error.Message}");
                }
            }
        }
    }

    private void LogErrors()
    {
        _errors.ForEach(_log);
        _errors.Clear();
    }

    private SafeFile FileOf(string name) => new(Path.Combine(_folder!, name), _cipher, _log) { Create = Create };

    private readonly record struct Change(string Name, Action<TextWriter> Snapshot);
}
