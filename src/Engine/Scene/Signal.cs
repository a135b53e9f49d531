namespace Marrowbloom.Engine.Scene;

/// <summary>News without a value. Subscribers are called in the order they came.</summary>
public sealed class Signal
{
    private readonly Signal<bool> _signal = new();

    public void Emit() => _signal.Emit(true);

    /// <summary>Listens until the returned subscription is stopped or its owner hides.</summary>
    public Work Subscribe(WorkOwner owner, Action heard) => _signal.Subscribe(owner, _ => heard());

    /// <summary>
    /// Listens for as long as the owner lives, shown or hidden: for what is wired once, when a thing is built.
    /// </summary>
    public Work Connect(WorkOwner owner, Action heard) => _signal.Connect(owner, _ => heard());
}

/// <summary>
/// News with a value. Subscribers are called in the order they came; one removed during the call is skipped, one
/// added waits for the next call.
/// </summary>
public sealed class Signal<T>
{
    private readonly List<Subscription> _subscriptions = [];
    private int _calls;

    public void Emit(T value)
    {
        _calls++;
        try
        {
            for (int i = 0, count = _subscriptions.Count; i < count; i++)
                _subscriptions[i].Hear(value);
        }
        finally
        {
            if (--_calls == 0)
                _subscriptions.RemoveAll(static subscription => subscription.IsOver);
        }
    }

    /// <summary>Listens until the returned subscription is stopped or its owner hides.</summary>
    public Work Subscribe(WorkOwner owner, Action<T> heard) => Add(owner, heard, endsOnHide: true);

    /// <summary>
    /// Listens for as long as the owner lives, shown or hidden: for what is wired once, when a thing is built.
    /// </summary>
    public Work Connect(WorkOwner owner, Action<T> heard) => Add(owner, heard, endsOnHide: false);

    private Subscription Add(WorkOwner owner, Action<T> heard, bool endsOnHide)
    {
        var subscription = new Subscription(this, owner, heard, endsOnHide);
        _subscriptions.Add(subscription);
        owner.Adopt(subscription);
        if (endsOnHide && !owner.IsShown && !subscription.IsOver)
        {
            owner.Host.Log($"{owner} is hidden and hears nothing: subscribe in OnShow");
            subscription.Stop();
        }

        return subscription;
    }

    private sealed class Subscription(Signal<T> signal, WorkOwner owner, Action<T> heard, bool endsOnHide) : Work(owner)
    {
        internal override bool EndsOnHide => endsOnHide;

        private protected override void OnStop()
        {
            if (signal._calls == 0)
                signal._subscriptions.Remove(this);
        }

        internal void Hear(T value)
        {
            if (IsOver)
                return;
            try
            {
                heard(value);
            }
            catch (Exception error) when (Owner.Host.Absorbs(error, Owner))
            {
            }
        }
    }
}
