using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Engine.Scene;

/// <summary>
/// What objects and components share: they run tasks, timers and number tweens that end when their owner does.
/// </summary>
public abstract class WorkOwner
{
    private Work? _first;
    private Work? _last;

    private protected WorkOwner(GameHost host) => Host = host;

    public GameHost Host { get; private protected set; }

    public abstract bool IsAlive { get; }

    /// <summary>On, with all its parents on.</summary>
    public abstract bool IsShown { get; }

    internal Work? FirstWork => _first;

    /// <summary>Where its tasks wait while it is hidden; none: hiding ends them.</summary>
    internal TaskRest? Rest { get; private protected set; }

    /// <summary>
    /// Starts a task and runs it to its first wait inside this call. On a hidden owner it does not start.
    /// </summary>
    public GameTask Run(IEnumerator<Wait> body, string? key = null)
    {
        var task = new GameTask(this, body) { Key = key };
        if (!IsShown && Rest is null)
        {
            Host.Log($"{this} is hidden: the task {body.GetType().Name} does not start");
            task.Stop();
            return task;
        }

        Adopt(task);
        task.Resume();
        return task;
    }

    /// <summary>Calls <paramref name="action"/> once after so many game seconds, never in this step.</summary>
    public GameTimer After(double seconds, Action action, string? key = null) =>
        StartTimer(new GameTimer(this, action, 0) { Key = key }, seconds);

    /// <summary>
    /// Calls <paramref name="action"/> after <paramref name="first"/> seconds and then on an even beat.
    /// </summary>
    public GameTimer Every(double first, double seconds, Action action, string? key = null) =>
        StartTimer(new GameTimer(this, action, Math.Max(seconds, 0.001)) { Key = key }, first);

    /// <summary>Calls once at a moment of game time, still in this step if it has passed already.</summary>
    internal GameTimer When(double time, Action action, string key)
    {
        var timer = new GameTimer(this, action, 0) { Key = key };
        Adopt(timer);
        if (!timer.IsOver)
            Host.Scheduler.AddDue(timer, time);
        return timer;
    }

    /// <summary>Runs a number from one value to another and writes it once a step.</summary>
    public Tween Count(double from, double to, double seconds, Action<double> write) =>
        Host.Tweens.Start(new NumberTween(this, from, to, seconds, write));

    /// <summary>Ends all tasks under this key.</summary>
    public void Stop(string key) => EndAll(static (work, key) => work is GameTask && work.Key == key, key);

    /// <summary>Ends all timers under this key.</summary>
    public void Cancel(string key) => EndAll(static (work, key) => work is GameTimer && work.Key == key, key);

    /// <summary>Ends all tasks of this owner.</summary>
    public void StopTasks() => EndAll(static (work, _) => work is GameTask, null);

    /// <summary>
    /// Keeps a work until it ends. Code may still run on an owner that is gone: what it begins ends at once.
    /// </summary>
    internal void Adopt(Work work)
    {
        if (!IsAlive)
        {
            work.Stop();
            return;
        }

        work.Previous = _last;
        if (_last is null)
            _first = work;
        else
            _last.Next = work;
        _last = work;
        Host.LiveWork++;
    }

    internal void Release(Work work)
    {
        if (work.Previous is null && _first != work)
            return;
        if (work.Previous is null)
            _first = work.Next;
        else
            work.Previous.Next = work.Next;
        if (work.Next is null)
            _last = work.Previous;
        else
            work.Next.Previous = work.Previous;
        work.Next = work.Previous = null;
        Host.LiveWork--;
    }

    private protected void EndWork(bool onlyWhatHidingEnds) =>
        EndAll(static (work, key) => key is null || work.EndsOnHide, onlyWhatHidingEnds ? "" : null);

    private void EndAll(Func<Work, string?, bool> which, string? key)
    {
        // ending one may end or start others, so the search begins anew each time
        for (var work = _first; work is not null;)
        {
            if (!which(work, key))
            {
                work = work.Next;
                continue;
            }

            work.Stop();
            work = _first;
        }
    }

    private GameTimer StartTimer(GameTimer timer, double seconds)
    {
        Adopt(timer);
        if (!timer.IsOver)
            timer.Start(seconds);
        return timer;
    }
}
