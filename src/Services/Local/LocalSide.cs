using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local.Calendar;
using Marrowbloom.Services.Local.Friends;
using Marrowbloom.Services.Local.HouseAdverts;
using Marrowbloom.Services.Local.Mail;
using Marrowbloom.Services.Local.Rankings;
using Marrowbloom.Services.Local.Residents;
using Marrowbloom.Services.Local.Scripts;
using Marrowbloom.Services.Local.Till;

namespace Marrowbloom.Services.Local;

/// <summary>The services on this computer, put together from their features.</summary>
public sealed class LocalSide
{
    /// <summary>What stands before the ":" of an id.</summary>
    public const string Region = "local-1";

    private readonly LocalFeature[] _features =
    [
        new ResidentsFeature(),
        new CalendarFeature(),
        new RankingsFeature(),
        new ScriptsFeature(),
        new MailFeature(),
        new FriendsFeature(),
        new TillFeature(),
        new HouseFeature(),
    ];

    internal LocalSide(SideContext context, Database database, string? folder)
    {
        Context = context;
        Worker = context.NewWorker(threads: 1);
        Cloud = new LocalCloud(context, database, folder, new PackagedCloud());
        var sites = new LocalSites(Worker, Sites);
        Client = sites.Client;
        Ports = new Ports
        {
            Tables = new TablesPort(Worker, Cloud.Tables, database.Secure),
            Objects = new ObjectsPort(Worker, Cloud.Objects),
            Identity = new IdentityPort(context, Worker, Region, () => $"{Region}:{context.Ids.NewGuid()}"),
            Web = new WebPort(context, sites),
            Notice = Notice,
            AddWindows = stack => Array.ForEach(_features, feature => feature.AddWindows(stack)),
            Samples = _features.SelectMany(feature => feature.Samples),
        };
        foreach (var feature in _features)
            feature.Join(this);
    }

    public SideContext Context { get; }

    /// <summary>The one thread on which all that is stored is read and written.</summary>
    public Worker Worker { get; }

    public LocalCloud Cloud { get; }

    public List<LocalSite> Sites { get; } = [];

    /// <summary>Reaches the <see cref="Sites"/> by their addresses, for a port that is a web client.</summary>
    public SiteClient Client { get; }

    /// <summary>A feature that brings a port puts it in: <c>side.Ports = side.Ports with { ... }</c>.</summary>
    public Ports Ports { get; set; }

    private string Notice(NoticeKind kind) => kind switch
    {
        NoticeKind.Mail => Texts.Get("txt_local_mail", Mailbox.FolderOf(Cloud) ?? "LocalServices/mail"),
        NoticeKind.Rivals => Texts.Get("txt_local_rivals"),
        _ => Texts.Get("txt_local_message"),
    };
}
