using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Amazon.Runtime;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Remote;
using Marrowbloom.Services.Tests.Remote;

[assembly: AssemblyFixture(typeof(LoopbackCloud))]

namespace Marrowbloom.Services.Tests.Remote;

/// <summary>A cloud for the real clients, on loopback. Started by the first test that asks for it.</summary>
public sealed class LoopbackCloud : IDisposable
{
    /// <summary>Key and secret alike: the only ones that s3rver takes.</summary>
    public const string Key = "S3RVER";

    private readonly Lazy<VerificationDetails[]> _settings;
    private readonly TempFolder _objects = new();
    private Process? _servers;

    public LoopbackCloud() => _settings = new(Start);

    /// <summary>Points a game at this cloud; skips the test where the servers are not installed.</summary>
    public VerificationDetails[] Settings
    {
        get
        {
            Assert.SkipUnless(
                Directory.Exists(Path.Combine(Folder, "node_modules")),
                "needs node, and 'npm ci --ignore-scripts' in tests/Services.Tests/servers");
            return _settings.Value;
        }
    }

    public static string Root { get; } = Path.GetFullPath("../../../..", AppContext.BaseDirectory);

    private static string Folder => Path.Combine(Root, "tests/Services.Tests/servers");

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
        _servers?.Kill();
        _servers?.WaitForExit();
        _servers?.Dispose();
        _objects.Dispose();
    }

    private static RemoteCloud Operate(VerificationDetails[] settings) => new(
        new SideContext(new GameObject(new GameHost().Root), new KeyManager(settings), isInline: true),
        () => new BasicAWSCredentials(Key, Key));

    private VerificationDetails[] Start()
    {
        _servers = Process.Start(new ProcessStartInfo(
            "node", ["--no-deprecation", "cloud.js", "0", "0", "0", _objects.Path])
        {
            WorkingDirectory = Folder,
            RedirectStandardOutput = true,
        })!;
        VerificationDetails[] settings =
        [
            new("Services", "remote"),
            new("IdentityPoolTest", $"us-east-1:{Guid.Empty}"),
            new("BucketPrefix", "our-"),
            .. ReadAddresses(_servers.StandardOutput),
        ];
        Assert.Equal(42 + 3, Operate(settings).Create().Count());
        return settings;
    }

    /// <summary>The servers take any free ports, and tell them when all of them listen.</summary>
    private static IEnumerable<VerificationDetails> ReadAddresses(StreamReader output)
    {
        output.ReadLine(); // a heading
        for (var server = 0; server < 3; server++)
        {
            var setting = output.ReadLine()?.Split('\t') ?? throw new IOException("the servers do not start");
            yield return new(setting[0], setting[1]);
        }
    }
}
