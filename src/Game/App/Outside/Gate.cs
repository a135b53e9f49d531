using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Purchases;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Social;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Game.App.Outside;

/// <summary>
/// Stands before a side's ports: holds back what may not leave, turns an exception into an error and ends a silence.
/// </summary>
internal sealed class Gate(WorkOwner owner, Ports ports) : ITables, IObjects, IIdentity, IWeb, ISocial, IPurchases
{
    private const string Closed = "the way to the outside is closed";

    public string Cached => Gateway.IsAllowed ? ports.Identity?.Cached ?? "" : "";

    public SocialState State => (Gateway.IsAllowed ? ports.Social?.State : null) ?? LoggedOut;

    private static SocialState LoggedOut { get; } = new();

    public Answer<Row?> Load(Table table, Key key) => Pass(ports.Tables, port => port.Load(table, key));

    public Answer<Done> Save(Table table, Row row) => Pass(ports.Tables, port => port.Save(table, row));

    public Answer<Done> Put(Table table, IReadOnlyList<Row> rows) => Pass(ports.Tables, port => port.Put(table, rows));

    public Answer<Done> Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null) =>
        Pass(ports.Tables, port => port.Update(table, key, changes, onlyIf));

    public Answer<Page> Query(Query query, Key? after = null) => Pass(ports.Tables, port => port.Query(query, after));

    public Answer<Page> Scan(Table table, IReadOnlyList<Test> filter, Key? after = null) =>
        Pass(ports.Tables, port => port.Scan(table, filter, after));

    public Answer<Done> Secure() => Pass(ports.Tables, port => port.Secure());

    public Answer<Names> List(Location where, string prefix, string? after = null) =>
        Pass(ports.Objects, port => port.List(where, prefix, after));

    public Answer<byte[]> Get(Location where, string name, int maxBytes) =>
        Pass(ports.Objects, port => port.Get(where, name, maxBytes));

    public Answer<string> Fetch() => Pass(ports.Identity, port => port.Fetch());

    public void Clear() => Tell(Gateway.IsAllowed ? ports.Identity : null, port => port.Clear());

    public Answer<string> Hash(string password) => Pass(ports.Identity, port => port.Hash(password));

    public Answer<bool> Matches(string password, string hash) =>
        Pass(ports.Identity, port => port.Matches(password, hash));

    public Answer<WebReply> Send(WebRequest request) =>
        !request.IsCreators ? Pass(ports.Web, port => port.Send(request))
        : Constants.WithCreator ? Guard(ports.Web, port => port.Send(request))
        : Answer.Error<WebReply>(Closed);

    public Answer<byte[]> Fetch(Uri picture, int maxBytes) => Pass(ports.Web, port => port.Fetch(picture, maxBytes));

    public Answer<Done> Initialise() => Pass(ports.Social, port => port.Initialise());

    public Answer<Done> LogIn(IReadOnlyList<string> permissions) =>
        Pass(ports.Social, port => port.LogIn(permissions), waitsForPlayer: true);

    public void LogOut() => Tell(Gateway.IsAllowed ? ports.Social : null, port => port.LogOut());

    public Answer<string> Graph(Verb verb, string path) => Pass(ports.Social, port => port.Graph(verb, path));

    public Answer<IReadOnlyList<string>> Request(AppRequest request) =>
        Pass(ports.Social, port => port.Request(request), waitsForPlayer: true);

    public Answer<bool> Share(Post post) => Pass(ports.Social, port => port.Share(post), waitsForPlayer: true);

    public Answer<AppLink?> DeferredLink() => Pass(ports.Social, port => port.DeferredLink());

    public void LogEvent(string name, Row? values = null) =>
        Tell(Gateway.IsOpen ? ports.Social : null, port => port.LogEvent(name, values));

    public Answer<IReadOnlyList<Receipt>> Initialise(IReadOnlyList<Product> products) =>
        Guard(ports.Purchases, port => port.Initialise(products));

    public Answer<Receipt?> Buy(string productId) =>
        Guard(ports.Purchases, port => port.Buy(productId), waitsForPlayer: true);

    public void Finish(Receipt receipt) => Tell(ports.Purchases, port => port.Finish(receipt));

    /// <summary>Makes a call that needs no consent.</summary>
    internal Answer<T> Guard<TPort, T>(TPort? port, Func<TPort, Answer<T>> call, bool waitsForPlayer = false)
    {
        if (port is null)
            return Answer.Error<T>($"nothing answers {typeof(TPort).Name}");
        Answer<T> answer;
        try
        {
            answer = call(port);
        }
        catch (Exception error)
        {
            owner.Host.Log($"{typeof(TPort).Name}: {error}");
            return Answer.Error<T>(error.Message);
        }

        if (!waitsForPlayer)
        {
            var silence = owner.After(Gateway.Patience, () => answer.Arrive(Reply<T>.Failed("no reply in time")));
            answer.Watch(_ => silence.Stop());
        }

        return answer;
    }

    internal void Tell<TPort>(TPort? port, Action<TPort> call)
    {
        try
        {
            if (port is not null)
                call(port);
        }
        catch (Exception error)
        {
            owner.Host.Log($"{typeof(TPort).Name}: {error}");
        }
    }

    private Answer<T> Pass<TPort, T>(TPort? port, Func<TPort, Answer<T>> call, bool waitsForPlayer = false) =>
        Gateway.IsOpen ? Guard(port, call, waitsForPlayer) : Answer.Error<T>(Closed);
}
