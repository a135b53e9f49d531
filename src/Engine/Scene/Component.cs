using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Engine.Scene;

/// <summary>
/// Behaviour on an object. Hooks, in the order of a life: <see cref="OnWake"/> once, <see cref="OnShow"/>,
/// <see cref="OnFirstFrame"/> once in the step after, <see cref="OnFrame"/> if asked for, <see cref="OnHide"/>,
/// <see cref="OnDestroy"/>. It has no switch of its own: it is shown when its object is.
/// </summary>
public abstract class Component : WorkOwner
{
    private GameObject? _object;
    private SoundSource? _sound;
    private bool _isWoken;
    private bool _isShown;

    protected Component()
        : base(GameHost.Current)
    {
    }

    public GameObject Object => _object ?? throw new InvalidOperationException($"{GetType().Name} is on no object yet");

    public sealed override bool IsAlive => _object is not null && !IsRemoved && _object.IsAlive;

    public sealed override bool IsShown => _isShown;

    /// <summary>Asks for <see cref="OnFrame"/> in every step while shown.</summary>
    protected internal virtual bool WantsFrames => false;

    /// <summary>
    /// Hiding does not end its tasks: they stand still, with any that start meanwhile, until it shows again. For what
    /// must not be left half done.
    /// </summary>
    protected virtual bool RestsWhenHidden => false;

    /// <summary>
    /// The component's own sound, which stops when the object is hidden. Effects that play out start on the host.
    /// </summary>
    protected SoundSource Sound => _sound ??= new SoundSource(Host.Sound);

    internal bool IsRemoved { get; private set; }

    internal bool HadFirstFrame { get; private set; }

    internal bool IsQueuedForFirstFrame { get; set; }

    public override string ToString() => $"{GetType().Name} on {_object}";

    /// <summary>Takes the component off its object, which ends what it runs.</summary>
    public void Remove() => _object?.Remove(this);

    protected virtual void OnWake()
    {
    }

    protected virtual void OnShow()
    {
    }

    protected virtual void OnFirstFrame()
    {
    }

    protected virtual void OnFrame(double seconds)
    {
    }

    protected virtual void OnHide()
    {
    }

    protected virtual void OnDestroy()
    {
    }

    /// <summary>Listens to a signal until the object is hidden: call it in <see cref="OnShow"/>.</summary>
    protected void Listen(Signal signal, Action heard) => signal.Subscribe(this, heard);

    /// <summary>Listens to a signal until the object is hidden: call it in <see cref="OnShow"/>.</summary>
    protected void Listen<T>(Signal<T> signal, Action<T> heard) => signal.Subscribe(this, heard);

    internal void Attach(GameObject owner) => (_object, Host) = (owner, owner.Host);

    internal void Show()
    {
        if (_isShown || IsRemoved)
            return;
        _isShown = true;
        Rest?.End(Host.Clock.Game);
        if (!_isWoken)
        {
            _isWoken = true;
            Rest = RestsWhenHidden ? new() : null;
            Guard(OnWake);
            if (!_isShown)
                return;
        }

        Host.Hooks.Shown(this);
        Guard(OnShow);
    }

    internal void Hide()
    {
        if (!_isShown)
            return;
        _isShown = false;
        Rest?.Begin(Host.Clock.Game);
        Host.Hooks.Hidden(this);
        Guard(OnHide);
        _sound?.Stop();
        EndWork(onlyWhatHidingEnds: true);
    }

    internal void Destroy()
    {
        if (IsRemoved)
            return;
        Hide();
        IsRemoved = true;
        if (_isWoken)
            Guard(OnDestroy);
        EndAllWork();
    }

    internal void EndAllWork()
    {
        _sound?.Stop();
        EndWork(onlyWhatHidingEnds: false);
    }

    internal void FirstFrame()
    {
        HadFirstFrame = true;
        Guard(OnFirstFrame);
    }

    internal void Frame(double seconds)
    {
        try
        {
            OnFrame(seconds);
        }
        catch (Exception error) when (Host.Absorbs(error, this))
        {
        }
    }

    private void Guard(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception error) when (Host.Absorbs(error, this))
        {
        }
    }
}
