using System.Net;
using System.Text;

namespace Marrowbloom.Services.Tests.Remote;

/// <summary>A web host on a free port of this computer.</summary>
internal sealed class LoopbackSite : IDisposable
{
    private readonly HttpListener _listener = new();

    /// <param name="answer">Gets a request and its body. With a status of 302 the text is where it leads.</param>
    public LoopbackSite(Func<HttpListenerRequest, string, (int Status, string Text)> answer)
    {
        _listener.Prefixes.Add(Address);
        _listener.Start();
        new Thread(() => Serve(answer)) { IsBackground = true }.Start();
    }

    public string Address { get; } = $"http://127.0.0.1:{LoopbackCloud.FreePort()}/";

    public void Dispose() => _listener.Close();

    private void Serve(Func<HttpListenerRequest, string, (int Status, string Text)> answer)
    {
        try
        {
            while (_listener.GetContext() is var call)
            {
                var (status, text) = answer(call.Request, new StreamReader(call.Request.InputStream).ReadToEnd());
                call.Response.StatusCode = status;
                call.Response.RedirectLocation = status == 302 ? text : null;
                call.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: true);
            }
        }
        catch (Exception error) when (error is HttpListenerException or InvalidOperationException)
        {
            // it was closed
        }
    }
}
