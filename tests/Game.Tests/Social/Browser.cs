using System.Buffers.Text;
using System.Collections.Specialized;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Web;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Remote;

namespace Marrowbloom.Game.Tests.Social;

/// <summary>
/// Plays the player's browser and the network's server for the remote client: the dialogs are answered at once, and the
/// local side's Graph handler listens on a loopback port.
/// </summary>
internal sealed class Browser : IShell, IDisposable
{
    private const string Code = "one-time";

    private readonly TcpListener _server = new(IPAddress.Loopback, 0);
    private NameValueCollection _login = [];
    private Device _device = null!;

    public string Clipboard { get; set; } = "";

    /// <summary>Who logs in.</summary>
    public string Name { get; set; } = "";

    /// <summary>The player leaves the page alone.</summary>
    public bool IsIdle { get; set; }

    /// <summary>Seconds that a token lasts; 0: for ever, and nothing renews it.</summary>
    public int TokenLife { get; set; }

    /// <summary>A token that the network takes no longer.</summary>
    public string Ended { get; set; } = "";

    public List<string> Links { get; } = [];

    public List<string> Tokens { get; } = [];

    /// <summary>Calls the game's listener as a redirect would; none when nothing listens there.</summary>
    public static HttpStatusCode? Return(string link, string query, string? state = null)
    {
        var asked = HttpUtility.ParseQueryString(new Uri(link).Query);
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var request = new HttpRequestMessage(
            HttpMethod.Get, $"{asked["redirect_uri"]}?state={state ?? asked["state"]}&{query}");
        try
        {
            using var reply = client.Send(request);
            return reply.StatusCode;
        }
        catch (HttpRequestException)
        {
            return null;
        }
    }

    /// <summary>A device with the local cloud whose social port and pictures are those of the remote side.</summary>
    public Device MakeDevice(Device? beside = null)
    {
        _server.Start();
        new Thread(Serve) { IsBackground = true }.Start();
        var address = $"http://{_server.LocalEndpoint}";
        _device = new Device(beside) { Shell = this };
        _device.Settings.AddRange(
        [
            new("SocialAppId", "42"), new("SocialGraphUrl", address), new("SocialLoginUrl", $"{address}/login"),
            new("SocialDialogUrl", $"{address}/dialog"), new("PictureHosts", "127.0.0.1"),
        ]);
        _device.Rewire = (ports, _) =>
        {
            var remote = new RemoteSide(_device.Side.Context).Ports;
            return ports with { Social = remote.Social, Web = remote.Web };
        };
        return _device;
    }

    public bool OpenLink(string link)
    {
        Links.Add(link);
        var (path, query) = (new Uri(link).AbsolutePath, HttpUtility.ParseQueryString(new Uri(link).Query));
        _login = path == "/login" ? query : _login;
        if (!IsIdle)
            Return(link, path == "/login" ? $"code={Code}" : path == "/dialog/feed" ? "post_id=1" : Send(query));
        return true;
    }

    public void CloseWindow()
    {
    }

    public void Dispose() => _server.Dispose();

    private string Send(NameValueCollection query)
    {
        var reached = _device.Post()
            .Send(_device.Network().OwnerOf(Tokens[^1])!, query["data"]!, query["to"]!.Split(','));
        return "request=1" + string.Concat(reached.Select((id, index) => $"&to[{index}]={id}"));
    }

    private WebReply Answer(SiteRequest request)
    {
        if (request.Path != "oauth/access_token")
        {
            if (request.Headers.GetValueOrDefault("Authorization") == $"Bearer {Ended}")
                return new(401, []);
            return _device.Side.Sites.Where(site => site.Address == LocalSite.AddressOf("friends"))
                .Select(site => site.Answer(request)).FirstOrDefault(reply => reply is not null) ?? new(404, []);
        }

        if (request.Form["grant_type"] == "refresh_token")
            return request.Form["refresh_token"] == $"after {Tokens[^1]}" ? GiveToken() : new(400, []);

        var proof =
            Base64Url.EncodeToString(SHA256.HashData(Encoding.ASCII.GetBytes(request.Form["code_verifier"] ?? "")));
        if ((request.Form["code"], proof, request.Form["redirect_uri"])
            != (Code, _login["code_challenge"], _login["redirect_uri"]))
            return new(400, []);
        return GiveToken();
    }

    private WebReply GiveToken()
    {
        Tokens.Add(_device.Network().LogIn(Name));
        var more = TokenLife > 0 ? $", \"expires_in\": {TokenLife}, \"refresh_token\": \"after {Tokens[^1]}\"" : "";
        return new(200, Encoding.UTF8.GetBytes($$"""{"access_token":"{{Tokens[^1]}}"{{more}}}"""));
    }

    private void Serve()
    {
        try
        {
            while (true)
            {
                using var connection = _server.AcceptTcpClient();
                using var reader = new StreamReader(connection.GetStream());
                var line = reader.ReadLine()!.Split(' ');
                var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
                while (reader.ReadLine()?.Split(": ", 2) is [var name, var value])
                    headers[name] = value;
                var body = new char[StoredText.Whole(headers.GetValueOrDefault("Content-Length", ""))];
                reader.ReadBlock(body);
                var reply =
                    Answer(new(line[0], new Uri($"http://{_server.LocalEndpoint}{line[1]}"), headers, new(body)));
                var head =
                    $"HTTP/1.1 {reply.Status} -\r\nContent-Length: {reply.Body.Length}\r\nConnection: close\r\n\r\n";
                connection.GetStream().Write([.. Encoding.ASCII.GetBytes(head), .. reply.Body]);
            }
        }
        catch (Exception error) when (error is SocketException or InvalidOperationException)
        {
            // the test is over
        }
    }
}
