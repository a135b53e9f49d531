using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Services.Tests;

/// <summary>The game's managers on a headless host with services, and a player who has consented.</summary>
internal sealed class ServedGame : IDisposable
{
    public ServedGame(GameServices? services = null, HostOptions? options = null, params VerificationDetails[] settings)
    {
        Services = services ?? new GameServices();
        Faults = new Faults(Services);
        Host = new GameHost((options ?? new HostOptions()) with { Log = Log.Add });
        Host.Provide<IServices>(Faults);
        GameStart.Prepare(Host, [.. settings, .. KeyManager.PackagedFields(Host.Assets)]);
        // not through Consent, whose news would start a sync
        SamplePlayer.TellAge();
        Constants.IsAgeAbove13 = true;
    }

    public GameHost Host { get; }

    public GameServices Services { get; }

    public Faults Faults { get; }

    public List<string> Log { get; } = [];

    public Reply<T> ReplyTo<T>(Answer<T> answer)
    {
        Assert.True(Host.RunUntil(() => answer.HasArrived), "no reply came");
        return answer.Reply;
    }

    /// <summary>The value of a call that must go well.</summary>
    public T Await<T>(Answer<T> answer) => ReplyTo(answer).Value;

    public void Dispose()
    {
        Host.Quit();
        Services.Dispose();
    }
}
