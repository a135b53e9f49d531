namespace Marrowbloom.Engine.Scene;

/// <summary>
/// Something that runs on behalf of an object or component: a task, timer, tween, subscription or hold.
/// It ends with its owner, at the latest; <see cref="EndsOnHide"/> tells whether hiding ends it too.
/// </summary>
public abstract class Work
{
    internal Work? Next;
    internal Work? Previous;

    protected Work(WorkOwner owner) => Owner = owner;

    public WorkOwner Owner { get; }

    public string? Key { get; internal init; }

    /// <summary>Ended in any way: done, stopped, or gone with its owner.</summary>
    public bool IsOver { get; private set; }

    internal abstract bool EndsOnHide { get; }

    /// <summary>Ends it without an end call.</summary>
    public void Stop()
    {
        if (End())
            OnStop();
    }

    /// <summary>It is over and its owner forgets it. False: it was over already.</summary>
    private protected bool End()
    {
        if (IsOver)
            return false;
        IsOver = true;
        Owner.Release(this);
        return true;
    }

    private protected virtual void OnStop()
    {
    }
}
