using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Testing;

/// <summary>
/// Stands around any side in a test, behind the game's gate: records the calls that get there, and delays, fails or
/// swallows those that <see cref="Rule"/> chooses.
/// </summary>
public sealed class Faults(IServices services) : IServices
{
    private GameObject _owner = null!;

    public List<Call> Calls { get; } = [];

    /// <summary>Asked for every call; none lets it through.</summary>
    public Func<Call, Fault?> Rule { get; set; } = static _ => null;

    public Ports Open(ServiceSide side, GameObject owner)
    {
        _owner = owner;
        var ports = services.Open(side, owner);
        var faulty = new FaultyPorts(this, ports, null);
        return ports with
        {
            Tables = ports.Tables is null ? null : faulty,
            Objects = ports.Objects is null ? null : faulty,
            Identity = ports.Identity is null ? null : faulty,
            Web = ports.Web is null ? null : faulty,
            Social = ports.Social is null ? null : faulty,
            Purchases = ports.Purchases is null ? null : faulty,
            FirstAdverts = ports.FirstAdverts is { } first ? new FaultyPorts(this, ports, first) : null,
            SecondAdverts = ports.SecondAdverts is { } second ? new FaultyPorts(this, ports, second) : null,
        };
    }

    internal Fault Record(string port, string operation, string target, IReadOnlyList<Row>? rows = null)
    {
        var call = new Call(Calls.Count, port, operation, target) { Rows = rows ?? [] };
        Calls.Add(call);
        return Rule(call) ?? Fault.None;
    }

    internal Answer<T> Pass<T>(Fault fault, Func<Answer<T>> call)
    {
        if (fault == Fault.None)
            return call();
        var answer = new Answer<T>();
        var failure = Reply<T>.Failed("the call was made to fail");
        After(fault.SecondsThere, () =>
        {
            if (fault.Lands)
                call().Watch(reply => SendBack(fault.Fails ? failure : reply));
            else
                SendBack(failure);
        });
        return answer;

        void SendBack(Reply<T> reply)
        {
            if (fault.Replies)
                After(fault.SecondsBack, () => answer.Give(reply));
        }
    }

    private void After(double seconds, Action action)
    {
        if (seconds > 0)
            _owner.After(seconds, action);
        else
            action();
    }
}
