using System.Text;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Services.Common;

/// <summary>The one client code for web requests, whether a network or this computer answers. Calls block.</summary>
/// <param name="handler">What answers; none: the network.</param>
public sealed class SiteClient(Func<HttpMessageHandler>? handler = null)
{
    /// <summary>A little less than the game waits, so that a silent host frees its worker in time.</summary>
    internal static readonly TimeSpan Timeout = TimeSpan.FromSeconds(Gateway.Patience - 2);

    private readonly Lazy<HttpClient> _far = new(() => new(handler?.Invoke() ?? NetworkHandler(isLoopback: false)));
    private readonly Lazy<HttpClient> _near = new(() => new(handler?.Invoke() ?? NetworkHandler(isLoopback: true)));

    /// <summary>Https, or http that does not leave this computer.</summary>
    public static bool IsSafe(Uri address) => address.UserInfo.Length == 0
        && (address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback));

    /// <summary>Sends a request to the site at this address, which ends in "/".</summary>
    public WebReply Send(Uri site, WebRequest request)
    {
        var path = request.Path.Length == 0
            ? ""
            : string.Join('/', Inputs.PartsOf(request.Path).Select(Uri.EscapeDataString));
        var query = request.Query.Count == 0 ? "" : "?" + Encode(request.Query);
        using var message = new HttpRequestMessage(
            new HttpMethod(request.Verb.ToString().ToUpperInvariant()), site.AbsoluteUri + path + query);
        if (request.Body is { } body)
            message.Content = new StringContent(body, Encoding.UTF8, "application/json");
        else if (request.Form.Count > 0)
            message.Content = new StringContent(Encode(request.Form), null, "application/x-www-form-urlencoded");
        foreach (var (name, value) in request.Headers)
        {
            if (value.Any(char.IsControl))
                throw new PortException($"the header {name} holds a line break");
            var headers = message.Headers.TryAddWithoutValidation(name, value) ? null : message.Content?.Headers;
            headers?.Remove(name);
            headers?.TryAddWithoutValidation(name, value);
        }

        return Send(message, request.MaxBytes);
    }

    public byte[] Get(Uri address, int maxBytes)
    {
        using var message = new HttpRequestMessage(HttpMethod.Get, address);
        var reply = Send(message, maxBytes);
        return reply.IsSuccess ? reply.Body : throw new PortException($"status {reply.Status}");
    }

    internal static HttpMessageHandler NetworkHandler(bool isLoopback) =>
        new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false, UseProxy = !isLoopback };

    internal static string Encode(IEnumerable<(string Name, string Value)> fields) => string.Join(
        '&', fields.Select(field => $"{Uri.EscapeDataString(field.Name)}={Uri.EscapeDataString(field.Value)}"));

    private WebReply Send(HttpRequestMessage message, int maxBytes)
    {
        if (!IsSafe(message.RequestUri!))
            throw new PortException("the address is neither https nor on this computer");
        using var patience = new CancellationTokenSource(Timeout);
        using var reply = (message.RequestUri!.IsLoopback ? _near : _far).Value
            .SendAsync(message, HttpCompletionOption.ResponseHeadersRead, patience.Token).GetAwaiter().GetResult();
        var body = Inputs.ReadAtMost(reply.Content.ReadAsStream(patience.Token), maxBytes, patience.Token);
        return new WebReply((int)reply.StatusCode, body.GetAwaiter().GetResult());
    }
}
