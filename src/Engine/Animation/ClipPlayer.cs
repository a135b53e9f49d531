using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Animation;

/// <summary>
/// Plays clips on its object. Showing starts the idle clip, hiding ends what plays. Rules never wait for a clip,
/// screens may.
/// </summary>
public sealed class ClipPlayer<T> : Posed
    where T : GameObject
{
    private const string Timers = "clip";

    private double _start;
    private Action? _done;

    /// <summary>What plays while nothing else does.</summary>
    public Clip<T>? Idle { get; init; }

    public Clip<T>? Current { get; private set; }

    /// <summary>How fast clips run. At a change the current one goes on from where it is.</summary>
    public double Speed
    {
        get;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegativeOrZero(value);
            var played = (Host.Clock.Game - _start) * field;
            field = value;
            Begin(Current, Host.Clock.Game - played / value, _done, played);
        }
    } = 1;

    private T Thing => (T)Object;

    /// <summary>
    /// Starts a clip in place of the current one; <paramref name="done"/> is called if it runs to its end. False if it
    /// does not fit now: such a request is dropped.
    /// </summary>
    public bool Play(Clip<T> clip, Action? done = null)
    {
        if (!IsShown || Current is { IsFirm: true })
            return false;
        Begin(clip, Host.Scheduler.Moment, done);
        return true;
    }

    protected override void OnShow()
    {
        base.OnShow();
        Begin(Idle, Host.Scheduler.Moment, null);
    }

    protected override void OnHide()
    {
        base.OnHide();
        Begin(null, 0, null);
    }

    internal override void Pose()
    {
        if (Current is not { } clip)
            return;
        var time = (Host.Clock.Game - _start) * Speed;
        try
        {
            clip.Pose(Thing, clip.Loops ? time % clip.Seconds : Math.Min(time, clip.Seconds));
        }
        catch (Exception error) when (Host.Absorbs(error, this))
        {
            Begin(null, 0, null);
        }
    }

    private void Begin(Clip<T>? clip, double start, Action? done, double played = -1)
    {
        Cancel(Timers);
        (Current, _start, _done) = (clip, start, done);
        Object.IsScenery = clip is { Loops: true };
        if (clip is null || (clip.Loops && clip.Events.Count == 0))
            return;
        foreach (var (at, call) in clip.Events)
        {
            if (at > played)
                When(start + at / Speed, () => Call(call), Timers);
        }

        When(start + clip.Seconds / Speed, End, Timers);
    }

    private void Call(Action<T> call)
    {
        Pose();
        call(Thing);
    }

    private void End()
    {
        Pose();
        if (Current is not { } clip)
            return;
        var done = _done;
        Begin(clip.Loops ? clip : clip.Next ?? Idle, _start + clip.Seconds / Speed, clip.Loops ? done : null);
        if (!clip.Loops)
            done?.Invoke();
    }
}
