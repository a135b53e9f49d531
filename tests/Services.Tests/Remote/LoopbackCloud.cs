using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Amazon.Runtime;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Remote;
using Marrowbloom.Services.Tests.Remote;

[assembly: AssemblyFixture(typeof(LoopbackCloud))]

namespace Marrowbloom.Services.Tests.Remote;

/// <summary>
/// A cloud for the real clients, on loopback: dynalite for the tables, s3rver for the objects, and a handler of our own
/// as the identity pool. Started by the first test that asks for it.
/// </summary>
public sealed class LoopbackCloud : IDisposable
{
    /// <summary>Key and secret alike: the only ones that s3rver takes.</summary>
    public const string Key = "S3RVER";

    private readonly List<Process> _servers = [];
    private readonly Lazy<VerificationDetails[]> _settings;
    private readonly TempFolder _objects = new();
    private LoopbackSite? _pool;

    public LoopbackCloud() => _settings = new(Start);

    /// <summary>Points a game at this cloud; skips the test where the servers are not installed.</summary>
    public VerificationDetails[] Settings
    {
        get
        {
            Assert.SkipUnless(
                Directory.Exists(Modules), "needs node, and 'npm ci --ignore-scripts' in tests/Services.Tests/servers");
            return _settings.Value;
        }
    }

    public static string Root { get; } = Path.GetFullPath("../../../..", AppContext.BaseDirectory);

    private static string Modules => Path.Combine(Root, "tests/Services.Tests/servers/node_modules");

    public static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    /// <summary>
    /// The cloud as an operator has it. Ask before a game is made: it takes this thread for a host of its own.
    /// </summary>
    public ICloud Operate() => Operate(Settings);

    public void Dispose()
    {
        foreach (var server in _servers)
        {
            server.Kill();
            server.WaitForExit();
            server.Dispose();
        }

        _pool?.Dispose();
        _objects.Dispose();
    }

    /// <summary>Answers as the identity pool.</summary>
    internal static (int Status, string Text) PlayPool(HttpListenerRequest request, string body)
    {
        var asked = JsonNode.Parse(body)!;
        var expiry = DateTimeOffset.UtcNow.AddHours(1).ToUnixTimeSeconds();
        return request.ContentType != "application/x-amz-json-1.1" ? (415, "") : request.Headers["X-Amz-Target"] switch
        {
            "AWSCognitoIdentityService.GetId" when asked["IdentityPoolId"] is not null =>
                (200, $$"""{"IdentityId":"us-east-1:{{Guid.NewGuid()}}"}"""),
            "AWSCognitoIdentityService.GetCredentialsForIdentity" when asked["IdentityId"] is not null => (200, $$"""
                {"Credentials":{"AccessKeyId":"{{Key}}","SecretKey":"{{Key}}",
                  "SessionToken":"t","Expiration":{{expiry}}.5} }
                """),
            _ => (400, ""),
        };
    }

    private static RemoteCloud Operate(VerificationDetails[] settings) => new(
        new SideContext(new GameObject(new GameHost().Root), new KeyManager(settings), isInline: true),
        () => new BasicAWSCredentials(Key, Key));

    private VerificationDetails[] Start()
    {
        _pool = new LoopbackSite(PlayPool);
        var (tables, objects) = (FreePort(), FreePort());
        Run("dynalite/cli.js", "--host", "127.0.0.1", "--port", $"{tables}", "--createTableMs", "0");
        Run("s3rver/bin/s3rver.js", "-d", _objects.Path, "-a", "127.0.0.1", "-p", $"{objects}", "--silent");
        Assert.True(SpinWait.SpinUntil(() => Listens(tables) && Listens(objects), TimeSpan.FromMinutes(1)));
        VerificationDetails[] settings =
        [
            new("Services", "remote"),
            new("IdentityPoolTest", $"us-east-1:{Guid.Empty}"),
            new("IdentityUrl", _pool.Address),
            new("TablesUrl", $"http://127.0.0.1:{tables}"),
            new("ObjectsUrl", $"http://127.0.0.1:{objects}"),
            new("BucketPrefix", "our-"),
        ];
        Assert.Equal(42 + 3, Operate(settings).Create().Count());
        return settings;
    }

    private void Run(string script, params string[] arguments) => _servers.Add(Process.Start(
        new ProcessStartInfo("node", ["--no-deprecation", Path.Combine(Modules, script), .. arguments])
        {
            RedirectStandardOutput = true,
        })!);

    private static bool Listens(int port)
    {
        try
        {
            new TcpClient("127.0.0.1", port).Dispose();
            return true;
        }
        catch (SocketException)
        {
            Thread.Sleep(50);
            return false;
        }
    }
}
