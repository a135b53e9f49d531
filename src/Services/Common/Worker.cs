using System.Diagnostics;
using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Services.Common;

/// <summary>
/// Does the work of calls off the game's thread, begun in the order they came. Without threads it does it within the
/// call, and only the reply waits.
/// </summary>
public sealed class Worker(int mostThreads)
{
    private static readonly TimeSpan LastWait = TimeSpan.FromSeconds(1);

    private readonly Queue<Action> _jobs = [];
    private int _threads;

    /// <summary>To be called on the game's thread. Whatever the work throws becomes the reply's error.</summary>
    public Answer<T> Run<T>(Func<T> work)
    {
        var answer = new Answer<T>();
        var asked = Stopwatch.GetTimestamp();
        // the game has been told by then that the call failed: it must not happen after all
        Begin(() => answer.Give(Stopwatch.GetElapsedTime(asked).TotalSeconds < Gateway.Patience
            ? Attempt(work)
            : Reply<T>.Failed("the call waited too long for its turn")));
        return answer;
    }

    public Answer<Done> Run(Action work) => Run(() =>
    {
        work();
        return default(Done);
    });

    /// <summary>Gives what is under way a moment to end, when the game quits.</summary>
    internal void Finish()
    {
        lock (_jobs)
        {
            if (_threads > 0)
                Monitor.Wait(_jobs, LastWait);
        }
    }

    private static Reply<T> Attempt<T>(Func<T> work)
    {
        try
        {
            return Reply<T>.Of(work());
        }
        catch (Exception error)
        {
            return Reply<T>.Failed(error is PortException ? error.Message : $"{error.GetType().Name}: {error.Message}");
        }
    }

    private void Begin(Action job)
    {
        if (mostThreads == 0)
        {
            job();
            return;
        }

        lock (_jobs)
        {
            _jobs.Enqueue(job);
            if (_threads == mostThreads)
                return;
            _threads++;
        }

        new Thread(Work) { IsBackground = true, Name = "services" }.Start();
    }

    private void Work()
    {
        while (NextJob() is { } job)
            job();
    }

    private Action? NextJob()
    {
        lock (_jobs)
        {
            if (_jobs.TryDequeue(out var job))
                return job;
            if (--_threads == 0)
                Monitor.PulseAll(_jobs);
            return null;
        }
    }
}
