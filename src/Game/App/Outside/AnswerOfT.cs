using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Game.App.Outside;

/// <summary>
/// What every call to the outside returns at once. Its reply arrives exactly once, on the game's thread and in a later
/// step. A task waits with <c>yield return answer.Arrived</c>; other code uses <see cref="Then"/>.
/// </summary>
public sealed class Answer<T>
{
    private readonly GameHost _host = GameHost.Current;
    private Action<Reply<T>>? _listeners;
    private Reply<T>? _reply;

    public bool HasArrived => _reply is not null;

    public Wait Arrived => Wait.Until(() => HasArrived);

    public Reply<T> Reply => _reply ?? throw new InvalidOperationException("the reply has not arrived yet");

    /// <summary>Hands the reply to the game, from any thread. Only the first counts.</summary>
    public void Give(Reply<T> reply) => _host.Post(() => Arrive(reply));

    /// <summary>
    /// Calls back with the reply, unless the owner has been hidden by then: that would end its tasks, too.
    /// </summary>
    public void Then(WorkOwner owner, Action<Reply<T>> heard)
    {
        var arrived = new Signal<Reply<T>>();
        var listening = arrived.Subscribe(owner, heard);
        Watch(reply =>
        {
            arrived.Emit(reply);
            listening.Stop();
        });
    }

    /// <summary>Calls back with the reply whatever is shown then: for ports and for what stands between them.</summary>
    public void Watch(Action<Reply<T>> heard)
    {
        if (_reply is { } reply)
            _host.Post(() => heard(reply));
        else
            _listeners += heard;
    }

    /// <summary>The same answer with its value made into another; an error stays.</summary>
    public Answer<TOther> Map<TOther>(Func<T, TOther> change) => Check(value => Reply<TOther>.Of(change(value)));

    /// <summary>Does something with the value, if there is one; an error stays.</summary>
    public Answer<Done> Do(Action<T> use) => Map(value =>
    {
        use(value);
        return default(Done);
    });

    /// <summary>The same answer with its value judged: it becomes another value or an error.</summary>
    public Answer<TOther> Check<TOther>(Func<T, Reply<TOther>> judge)
    {
        var judged = new Answer<TOther>();
        Watch(reply => judged.Arrive(reply.Error is { } error ? Reply<TOther>.Failed(error) : judge(reply.Value)));
        return judged;
    }

    /// <summary>
    /// The same answer, but an error if a state has changed before it arrives: it would speak of what is gone.
    /// </summary>
    /// <param name="state">What the call is made for: the player, the login, the tournament.</param>
    /// <param name="otherwise">The error.</param>
    public Answer<T> While<TState>(Func<TState> state, string otherwise)
    {
        var before = state();
        return Check(value => Equals(before, state()) ? Reply<T>.Of(value) : Reply<T>.Failed(otherwise));
    }

    /// <summary>Makes a second call with the value of this one; an error of either is the error of both.</summary>
    public Answer<TOther> Next<TOther>(Func<T, Answer<TOther>> call)
    {
        var last = new Answer<TOther>();
        Watch(reply =>
        {
            if (reply.Error is { } error)
                last.Arrive(Reply<TOther>.Failed(error));
            else
                call(reply.Value).Watch(last.Arrive);
        });
        return last;
    }

    internal void Arrive(Reply<T> reply)
    {
        if (HasArrived)
            return;
        _reply = reply;
        var listeners = _listeners;
        _listeners = null;
        listeners?.Invoke(reply);
    }
}
