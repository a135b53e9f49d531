using System.Net;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local;

/// <summary>Takes requests to the local sites: no socket is opened.</summary>
internal sealed class LocalSites(Worker worker, IReadOnlyList<LocalSite> sites) : ISites
{
    public Worker Worker => worker;

    public SiteClient Client { get; } = new(() => new Handler(sites));

    public Uri AddressOf(Site site) => LocalSite.AddressOf(LocalSite.NameOf(site));

    public bool HasPictures(string host) => host.EndsWith(LocalSite.Domain, StringComparison.Ordinal);

    private sealed class Handler(IReadOnlyList<LocalSite> sites) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage message, CancellationToken cancel)
        {
            var request = new SiteRequest(
                message.Method.Method,
                message.RequestUri!,
                message.Headers.NonValidated.ToDictionary(
                    header => header.Key, header => header.Value.ToString(), StringComparer.OrdinalIgnoreCase),
                message.Content is { } content ? await content.ReadAsStringAsync(cancel).ConfigureAwait(false) : "");
            var reply = sites.Where(site => site.Address.Host == request.Address.Host)
                .Select(site => site.Answer(request)).FirstOrDefault(reply => reply is not null) ?? new(404, []);
            return new((HttpStatusCode)reply.Status) { Content = new ByteArrayContent(reply.Body) };
        }
    }
}
