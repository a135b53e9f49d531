using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Services.Common;

/// <summary>Either side's web hosts as the game calls them. The creator's are on the network on every side.</summary>
internal sealed class WebPort(SideContext context, ISites sites) : IWeb
{
    private readonly ISites _creators = sites as NetworkSites ?? new NetworkSites(context);

    public Answer<WebReply> Send(WebRequest request)
    {
        var to = request.IsCreators ? _creators : sites;
        return to.Worker.Run(() => to.Client.Send(to.AddressOf(request.Site), request));
    }

    public Answer<byte[]> Fetch(Uri picture, int maxBytes) => sites.Worker.Run(() =>
        picture.IsAbsoluteUri && sites.HasPictures(picture.Host)
            ? sites.Client.Get(picture, maxBytes)
            : throw new PortException("pictures are not taken from that host"));
}
