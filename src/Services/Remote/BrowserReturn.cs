using System.Buffers.Text;
using System.Collections.Specialized;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Web;
using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Services.Remote;

/// <summary>
/// Waits on 127.0.0.1 for the browser to come back from one dialog. Only a request that carries this dialog's random
/// state counts, and the first one ends the wait.
/// </summary>
internal sealed class BrowserReturn : IDisposable
{
    private const int LongestRequest = 32 * 1024;

    private static readonly TimeSpan LongestRead = TimeSpan.FromSeconds(10);

    private readonly TcpListener _listener;
    private readonly string _page;
    private int _isOver;

    /// <param name="port">0: any that is free.</param>
    /// <param name="farewell">What the browser shows at the end.</param>
    /// <exception cref="SocketException">The port is taken.</exception>
    public BrowserReturn(int port, string farewell)
    {
        _page = "<!doctype html><meta charset=utf-8><title>Marrowbloom</title>"
            + $"<p style='font:24px sans-serif;text-align:center;margin:20vh 1em'>{WebUtility.HtmlEncode(farewell)}";
        _listener = new TcpListener(IPAddress.Loopback, port);
        _listener.Start();
        Address = $"http://{_listener.LocalEndpoint}/";
        _ = Task.Run(Listen);
    }

    public string Address { get; }

    public string State { get; } = RandomText();

    /// <summary>The query that the browser has brought; an empty one when the wait was ended before that.</summary>
    public Answer<NameValueCollection> Query { get; } = new();

    public static string RandomText() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    public void Dispose() => End([]);

    private static async Task<string> ReadTarget(Stream stream, CancellationToken cancel)
    {
        var head = new byte[LongestRequest];
        var size = 0;
        while (head.AsSpan(0, size).IndexOf("\r\n\r\n"u8) < 0
            && await stream.ReadAsync(head.AsMemory(size), cancel).ConfigureAwait(false) is var read and > 0)
            size += read;
        return Encoding.ASCII.GetString(head, 0, size).Split(' ', 3) is ["GET", var target, _] ? target : "";
    }

    private bool End(NameValueCollection query)
    {
        if (Interlocked.Exchange(ref _isOver, 1) == 1)
            return false;
        _listener.Dispose();
        Query.Give(Reply<NameValueCollection>.Of(query));
        return true;
    }

    private async Task Listen()
    {
        try
        {
            // browsers open connections that they never use, so none may hold up the next
            while (true)
                _ = Serve(await _listener.AcceptTcpClientAsync().ConfigureAwait(false));
        }
        catch (Exception error) when (error is SocketException or InvalidOperationException)
        {
            Dispose();
        }
    }

    private async Task Serve(TcpClient connection)
    {
        using var patience = new CancellationTokenSource(LongestRead);
        try
        {
            var stream = connection.GetStream();
            var target = await ReadTarget(stream, patience.Token).ConfigureAwait(false);
            var query = HttpUtility.ParseQueryString(target.Split('?', 2).ElementAtOrDefault(1) ?? "");
            var isOurs = CryptographicOperations.FixedTimeEquals(
                Encoding.UTF8.GetBytes(query["state"] ?? ""), Encoding.UTF8.GetBytes(State));
            var (status, page) = isOurs && End(query) ? ("200 OK", _page) : ("404 Not Found", "");
            var reply = $"HTTP/1.1 {status}\r\nContent-Type: text/html; charset=utf-8\r\nCache-Control: no-store\r\n"
                + $"Content-Length: {Encoding.UTF8.GetByteCount(page)}\r\nConnection: close\r\n\r\n{page}";
            await stream.WriteAsync(Encoding.UTF8.GetBytes(reply), patience.Token).ConfigureAwait(false);
        }
        catch (Exception error) when (error is IOException or OperationCanceledException)
        {
            // a caller that goes away has said nothing
        }
        finally
        {
            connection.Dispose();
        }
    }
}
