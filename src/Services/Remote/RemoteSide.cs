using Marrowbloom.Game.App.Outside;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Remote;

/// <summary>
/// Real services at the addresses of the settings. Their clients are made at the first call, on a worker. A desktop has
/// no phone store and no advert network.
/// </summary>
internal sealed class RemoteSide
{
    public RemoteSide(SideContext context)
    {
        var sites = new NetworkSites(context);
        var pool = new IdentityPool(context, sites.Client);
        var identity = new IdentityPort(context, context.Network, pool.Name, pool.GetId);
        var cloud = new RemoteCloud(context, () => new PoolCredentials(pool, identity));
        var dialogs = new BrowserDialogs(context, sites.Client);
        Ports = new Ports
        {
            Tables = new TablesPort(context.Network, cloud.Tables),
            Objects = new ObjectsPort(context.Network, cloud.Objects),
            Identity = identity,
            Web = new WebPort(context, sites),
            HasSite = sites.IsSet,
            Social = BrowserDialogs.AreSet(context)
                ? new SocialPort(context, context.Network, sites.Client, () => dialogs.Graph, dialogs)
                : null,
        };
    }

    public Ports Ports { get; }
}
