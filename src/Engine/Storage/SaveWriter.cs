using System.Threading;

namespace Marrowbloom.Engine.Storage;

/// <summary>
/// Writes saves on a thread of its own. Only the newest save of a name waits; one that the disk refuses waits on and is
/// tried again with the next.
/// </summary>
internal sealed class SaveWriter(SaveFolder folder, Action<Action> post, Action refused)
{
    // all under the lock of the first
    private readonly OrderedDictionary<string, FileChange> _waiting = [];
    private readonly List<(Action Then, bool OrRefused)> _whenSaved = [];
    private readonly List<string> _errors = [];
    private readonly HashSet<string> _refused = [];
    private bool _hasNews;
    private bool _isWriting;

    /// <summary>Starts no thread: the work is done by whoever waits for it, so that a run can be repeated.</summary>
    public bool IsByHand { get; set; }

    /// <summary>How many saves, and how many who want to hear of them, wait for the disk.</summary>
    public (int Saves, int Listeners) Waiting
    {
        get
        {
            lock (_waiting)
                return (_waiting.Count, _whenSaved.Count);
        }
    }

    /// <summary>Something that a player owns was refused and is not on the disk yet. Downloads don't count.</summary>
    public bool IsRefusing
    {
        get
        {
            lock (_waiting)
                return _refused.Any(PlayerFiles.IsPlainName);
        }
    }

    /// <summary>The save of this name that is not on the disk yet.</summary>
    public FileChange? Find(string name)
    {
        lock (_waiting)
            return _waiting.GetValueOrDefault(name);
    }

    public bool IsRefused(string name)
    {
        lock (_waiting)
            return _refused.Contains(name);
    }

    public void Add(IEnumerable<FileChange> changes, IEnumerable<(Action Then, bool OrRefused)> whenSaved)
    {
        lock (_waiting)
        {
            // a newer save holds all that the older one held, and so takes over its bond
            foreach (var change in changes)
                _waiting[change.Name] = change with { IsBound = change.IsBound || Find(change.Name)?.IsBound == true };
            _whenSaved.AddRange(whenSaved);
            _hasNews = _waiting.Count + _whenSaved.Count > 0;
            if (_isWriting || !_hasNews || IsByHand)
                return;
            _isWriting = true;
        }

#pragma warning disable RS0030 // enciphering and the disk take longer than a frame: the one work beside the game's
        new Thread(WriteAll) { IsBackground = true, Name = "saves" }.Start();
#pragma warning restore RS0030
    }

    /// <summary>Drops the waiting saves whose names begin so.</summary>
    public void Forget(string prefix)
    {
        lock (_waiting)
        {
            var names = _waiting.Keys.Where(name => name.StartsWith(prefix, StringComparison.Ordinal)).ToList();
            foreach (var name in names)
                _waiting.Remove(name);
        }
    }

    /// <summary>False: it took longer than that.</summary>
    public bool WaitUntilIdle(TimeSpan? atMost = null)
    {
        if (IsByHand)
            WriteAll();
        lock (_waiting)
        {
            while (_isWriting)
            {
                if (!Monitor.Wait(_waiting, atMost ?? Timeout.InfiniteTimeSpan))
                    return false;
            }
        }

        return true;
    }

    public void TellErrors(Action<string> log)
    {
        lock (_waiting)
        {
            _errors.ForEach(log);
            _errors.Clear();
        }
    }

    private void WriteAll()
    {
        while (TakeRound() is var (changes, listeners))
        {
            var bound = Array.FindAll(changes, change => change is { IsBound: true, Snapshot: not null });
            var isAllWritten = bound.Length == 0
                || TryWrite(bound, () => folder.WriteTogether(bound.Select(change => (change.Name, change.Snapshot!))));
            // nobody waits for a download: it can be fetched again
            foreach (var change in changes.Except(bound))
                isAllWritten &= TryWrite([change], () => Write(change)) || !PlayerFiles.IsPlainName(change.Name);
            lock (_waiting)
            {
                var heard = _whenSaved.Take(listeners).ToLookup(listener => isAllWritten || listener.OrRefused);
                _whenSaved.RemoveRange(0, listeners);
                _whenSaved.InsertRange(0, heard[false]);
                foreach (var (then, _) in heard[true])
                    post(then);
            }
        }
    }

    private (FileChange[] Changes, int Listeners)? TakeRound()
    {
        lock (_waiting)
        {
            _isWriting = _hasNews;
            _hasNews = false;
            Monitor.PulseAll(_waiting);
            return _isWriting ? ([.. _waiting.Values], _whenSaved.Count) : null;
        }
    }

    private void Write(FileChange change)
    {
        if (change.Snapshot is { } snapshot)
            folder[change.Name].Write(snapshot);
        else
            folder[change.Name].Delete();
    }

    private bool TryWrite(FileChange[] changes, Action write)
    {
        try
        {
            write();
        }
        catch (Exception error)
        {
            var names = string.Join(", ", changes.Select(change => change.Name));
            lock (_waiting)
            {
                // told once: the game tries on every few seconds
                if (!_refused.IsSupersetOf(changes.Select(change => change.Name)))
                    _errors.Add($"{names} could not be written: {error.Message}");
                _refused.UnionWith(changes.Select(change => change.Name));
            }

            if (IsRefusing)
                post(refused);
            return false;
        }

        lock (_waiting)
        {
            _refused.ExceptWith(changes.Select(change => change.Name));
            foreach (var change in changes.Where(change => ReferenceEquals(Find(change.Name), change)))
                _waiting.Remove(change.Name);
        }

        return true;
    }
}
