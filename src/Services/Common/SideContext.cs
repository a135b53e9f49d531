using System.Collections.Concurrent;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Services.Common;

/// <summary>What a side is given of the running game. Settings and log may be used from any thread.</summary>
public sealed class SideContext(GameObject owner, KeyManager settings, bool isInline)
{
    private readonly ConcurrentDictionary<string, bool> _logged = [];

    /// <summary>Lives as long as the game: for the side's timers and windows.</summary>
    public GameObject Owner => owner;

    public GameHost Host => owner.Host;

    public Secrets Secrets { get; init; } = new(folder: null);

    public Ids Ids { get; init; } = new(seed: null);

    public GameUser Backend => Setting("Backend") == "live" ? GameUser.Live : GameUser.Local;

    /// <summary>Does the calls that go over a network, several at a time.</summary>
    public Worker Network => field ??= NewWorker(threads: 4);

    private bool IsInline => isInline || Host.IsHeadless;

    public string Setting(string name) => settings.GetFieldValue(name, "");

    /// <exception cref="PortException">The setting is missing.</exception>
    public string Needed(string name) =>
        Setting(name) is { Length: > 0 } value ? value : throw Fault($"The setting {name} is missing.");

    /// <summary>The address that a setting holds, ending in "/". A bare host means https.</summary>
    /// <exception cref="PortException">It is missing, or neither https nor http to this computer.</exception>
    public Uri Address(string name)
    {
        var text = Needed(name).TrimEnd('/') + "/";
        if (!text.Contains("://", StringComparison.Ordinal))
            text = $"https://{text}";
        return Uri.TryCreate(text, UriKind.Absolute, out var address) && SiteClient.IsSafe(address)
            ? address
            : throw Fault($"The setting {name} must be an https address, or http to this computer.");
    }

    /// <summary>What is wrong with a setting stays wrong: every call fails, and the log hears of it once.</summary>
    public PortException Fault(string message)
    {
        if (_logged.TryAdd(message, true))
            Log(message);
        return new PortException(message);
    }

    public void Log(string message)
    {
        if (IsInline)
            Host.Log(message);
        else
            Host.Post(() => Host.Log(message));
    }

    internal Worker NewWorker(int threads)
    {
        var worker = new Worker(IsInline ? 0 : threads);
        Host.Quitting.Connect(owner, worker.Finish);
        return worker;
    }
}
