namespace Marrowbloom.Engine.Tasks;

/// <summary>
/// Holds the tasks of a component that rests while it is hidden, and knows for how long it has: their waits get longer
/// by just that, so they go on in the order and at the distances that they had.
/// </summary>
internal sealed class TaskRest
{
    private readonly List<GameTask> _held = [];
    private double? _since;

    /// <summary>Game seconds of all rests that are over.</summary>
    public double Total { get; private set; }

    public void Begin(double now) => _since = now;

    public void Hold(GameTask task) => _held.Add(task);

    public void End(double now)
    {
        Total += now - (_since ?? now);
        _since = null;
        _held.ForEach(static task => task.Release());
        _held.Clear();
    }
}
