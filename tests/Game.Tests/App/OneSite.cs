using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Game.Tests.App;

/// <summary>Services that are nothing but a web host, whose pages a test gives by their paths; null: not found.</summary>
internal sealed class OneSite(Func<string, byte[]?> page) : IServices, IWeb
{
    public Ports Open(ServiceSide side, GameObject owner) => new() { Web = this };

    public Answer<WebReply> Send(WebRequest request) =>
        Answer.Of(page(request.Path) is { } body ? new WebReply(200, body) : new WebReply(404, []));

    public Answer<byte[]> Fetch(Uri picture, int maxBytes) => Answer.Error<byte[]>("no pictures");
}
