using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tasks;

/// <summary>
/// Wakes waiting tasks and timers of one host: first what is due by the clock, by due time and then age; then the tasks
/// that wait for the next step or for a test, oldest first.
/// </summary>
internal sealed class Scheduler(GameClock clock)
{
    // due means: this close to the due time, so that sums of steps count as the time they stand for
    internal const double Tolerance = 0.0001;

    private readonly PriorityQueue<Work, (double Due, long Age)> _timed = new();
    private readonly List<(GameTask Task, long Step)> _stepped = [];
    private long _age;
    private long _step;
    private double? _moment;

    /// <summary>When the next timer or timed wait is due; infinity when there is none.</summary>
    public double NextDue => _timed.TryPeek(out _, out var next) ? next.Due : double.PositiveInfinity;

    /// <summary>Whether a task must be looked at in the very next step.</summary>
    public bool WaitsForStep => _stepped.Count > 0;

    /// <summary>
    /// What waits and movements count from: the moment at which the running call was due, not the step that came after
    /// it. So they add up at any frame rate.
    /// </summary>
    public double Moment
    {
        get => _moment ?? clock.Game;
        set => _moment = value;
    }

    public void EndMoment() => _moment = null;

    public double AddTimed(Work work, double seconds)
    {
        // never due in the step that begins it
        var due = Math.Max(Moment + seconds, clock.Game + Tolerance * 1.5);
        AddDue(work, due);
        return due;
    }

    // rounded, so that moments reached by different sums are one moment, and age decides at any time of the clock
    public void AddDue(Work work, double due) => _timed.Enqueue(work, (Math.Round(due, 6), _age++));

    public void AddStepped(GameTask task) => _stepped.Add((task, _step));

    public void BeginStep() => _step++;

    public void Wake()
    {
        try
        {
            WakeTimed();
        }
        finally
        {
            EndMoment();
        }

        WakeStepped();
    }

    private void WakeTimed()
    {
        while (_timed.TryPeek(out var work, out var next) && next.Due <= clock.Game + Tolerance)
        {
            _timed.Dequeue();
            Moment = next.Due;
            if (work is GameTask task)
                task.Resume();
            else
                ((GameTimer)work).Fire();
        }
    }

    private void WakeStepped()
    {
        var kept = 0;
        for (var i = 0; i < _stepped.Count; i++)
        {
            var (task, step) = _stepped[i];
            if (task.IsOver)
                continue;
            if (step == _step || !task.IsReady())
                _stepped[kept++] = _stepped[i];
            else
                task.Resume();
        }

        _stepped.RemoveRange(kept, _stepped.Count - kept);
    }
}
