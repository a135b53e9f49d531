using System.Net;
using System.Net.Sockets;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Local.Rankings;

namespace Marrowbloom.Game.Tests.Tournaments;

/// <summary>Puts the local prize service behind a real HTTP server on this computer.</summary>
internal sealed class LoopbackPrizes(Func<LocalSide> side) : IDisposable
{
    private readonly HttpListener _listener = new();

    public int Requests { get; private set; }

    public void Join(Device device)
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        var address = $"http://{probe.LocalEndpoint}/";
        probe.Stop();
        _listener.Prefixes.Add(address);
        _listener.Start();
        new Thread(Serve) { IsBackground = true }.Start();
        var former = device.Rewire!;
        device.Rewire = (ports, owner) =>
            former(ports, owner) with { Web = new Detour(ports.Web!, new(address), side()) };
    }

    public void Dispose() => _listener.Close();

    private void Serve()
    {
        try
        {
            while (_listener.GetContext() is { Request: var request, Response: var response })
            {
                Requests++;
                var reply = side().Sites.OfType<PrizeSite>().Single().Answer(new(
                    request.HttpMethod,
                    request.Url!,
                    request.Headers.AllKeys.ToDictionary(
                        name => name!, name => request.Headers[name]!, StringComparer.OrdinalIgnoreCase),
                    new StreamReader(request.InputStream).ReadToEnd()))!;
                response.StatusCode = reply.Status;
                response.Close(reply.Body, willBlock: true);
            }
        }
        catch (Exception error) when (error is HttpListenerException or InvalidOperationException)
        {
            // it was closed
        }
    }

    private sealed class Detour(IWeb web, Uri address, LocalSide side) : IWeb
    {
        private readonly SiteClient _client = new();

        public Answer<WebReply> Send(Game.App.Outside.Web.WebRequest request) =>
            request.Site == Site.Prizes ? side.Worker.Run(() => _client.Send(address, request)) : web.Send(request);

        public Answer<byte[]> Fetch(Uri picture, int maxBytes) => web.Fetch(picture, maxBytes);
    }
}
