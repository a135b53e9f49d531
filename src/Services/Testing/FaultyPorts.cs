using System.Runtime.CompilerServices;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Purchases;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Social;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Services.Testing;

/// <summary>Leads every call of a side's ports through its <see cref="Faults"/>.</summary>
internal sealed class FaultyPorts(Faults faults, Ports ports, IAdverts? network)
    : ITables, IObjects, IIdentity, IWeb, ISocial, IPurchases, IAdverts
{
    public string Cached => ports.Identity!.Cached;

    public SocialState State => ports.Social!.State;

    public Answer<Row?> Load(Table table, Key key) => OnTable(table, [table.RowOf(key)], port => port.Load(table, key));

    public Answer<Done> Save(Table table, Row row) => OnTable(table, [row], port => port.Save(table, row));

    public Answer<Done> Put(Table table, IReadOnlyList<Row> rows) =>
        OnTable(table, rows, port => port.Put(table, rows));

    public Answer<Done> Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null)
    {
        var named = table.RowOf(key);
        foreach (var change in changes.Where(change => change.Kind != ChangeKind.Remove))
            named[change.Name] = change.Value;
        return OnTable(table, [named], port => port.Update(table, key, changes, onlyIf));
    }

    public Answer<Page> Query(Query query, Key? after = null) =>
        OnTable(query.Table, [new Row { [query.HashKey.Name] = query.Hash }], port => port.Query(query, after));

    public Answer<Page> Scan(Table table, IReadOnlyList<Test> filter, Key? after = null) =>
        OnTable(table, [], port => port.Scan(table, filter, after));

    public Answer<Done> Secure() => Pass("Tables", "", () => ports.Tables!.Secure());

    public Answer<Names> List(Location where, string prefix, string? after = null) =>
        Pass("Objects", where.KeyOf(prefix), () => ports.Objects!.List(where, prefix, after));

    public Answer<byte[]> Get(Location where, string name, int maxBytes) =>
        Pass("Objects", where.KeyOf(name), () => ports.Objects!.Get(where, name, maxBytes));

    public Answer<string> Fetch() => Pass("Identity", "", ports.Identity!.Fetch);

    public void Clear() => Tell("Identity", "", ports.Identity!.Clear);

    public Answer<string> Hash(string password) => Pass("Identity", "", () => ports.Identity!.Hash(password));

    public Answer<bool> Matches(string password, string hash) =>
        Pass("Identity", "", () => ports.Identity!.Matches(password, hash));

    public Answer<WebReply> Send(WebRequest request) => Pass("Web", request.Path, () => ports.Web!.Send(request));

    public Answer<byte[]> Fetch(Uri picture, int maxBytes) =>
        Pass("Web", picture.OriginalString, () => ports.Web!.Fetch(picture, maxBytes));

    public Answer<Done> Initialise() => Pass("Social", "", ports.Social!.Initialise);

    public Answer<Done> LogIn(IReadOnlyList<string> permissions) =>
        Pass("Social", "", () => ports.Social!.LogIn(permissions));

    public void LogOut() => Tell("Social", "", ports.Social!.LogOut);

    public Answer<string> Graph(Verb verb, string path) => Pass("Social", path, () => ports.Social!.Graph(verb, path));

    public Answer<IReadOnlyList<string>> Request(AppRequest request) =>
        Pass("Social", request.Data, () => ports.Social!.Request(request));

    public Answer<bool> Share(Post post) => Pass("Social", post.Title, () => ports.Social!.Share(post));

    public Answer<AppLink?> DeferredLink() => Pass("Social", "", ports.Social!.DeferredLink);

    public void LogEvent(string name, Row? values = null) =>
        Tell("Social", name, () => ports.Social!.LogEvent(name, values));

    public Answer<IReadOnlyList<Receipt>> Initialise(IReadOnlyList<Product> products) =>
        Pass("Purchases", "", () => ports.Purchases!.Initialise(products));

    public Answer<Receipt?> Buy(string productId) =>
        Pass("Purchases", productId, () => ports.Purchases!.Buy(productId));

    public void Finish(Receipt receipt) => Tell("Purchases", receipt.ProductId, () => ports.Purchases!.Finish(receipt));

    public Answer<Done> Load(AdKind kind, string unit) => Pass("Adverts", unit, () => network!.Load(kind, unit));

    public Answer<AdEnd> Show(AdKind kind, string unit, Action appeared) =>
        Pass("Adverts", unit, () => network!.Show(kind, unit, appeared));

    public IDisposable Banner(BannerPlace place, BannerSize size, string unit) =>
        faults.Record("Adverts", nameof(Banner), unit).Lands ? network!.Banner(place, size, unit) : Stream.Null;

    private Answer<T> OnTable<T>(
        Table table, IReadOnlyList<Row> rows, Func<ITables, Answer<T>> call, [CallerMemberName] string operation =
            "") =>
        faults.Pass(
            faults.Record("Tables", operation, table.Name, [.. rows.Select(row => new Row(row))]),
            () => call(ports.Tables!));

    private Answer<T> Pass<T>(
        string port, string target, Func<Answer<T>> call, [CallerMemberName] string operation = "") =>
        faults.Pass(faults.Record(port, operation, target), call);

    private void Tell(string port, string target, Action call, [CallerMemberName] string operation = "")
    {
        if (faults.Record(port, operation, target).Lands)
            call();
    }
}
