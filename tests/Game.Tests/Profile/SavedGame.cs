using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Profile;

/// <summary>A player's data folder and the games that are started on it, one after the other.</summary>
internal sealed class SavedGame : IDisposable
{
    /// <summary>How long a started game has run when <see cref="Start"/> returns it.</summary>
    public const double Settled = 3;

    private readonly List<GameHost> _hosts = [];

    public string Folder { get; } = Directory.CreateTempSubdirectory("profile").FullName;

    public DateTime Utc { get; private set; } = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Starts the game so many seconds after the last one ended, and runs it until the profile has settled.
    /// </summary>
    public GameHost Start(double secondsLater = 0, double runs = Settled)
    {
        EndWriting();
        Utc = Utc.AddSeconds(secondsLater);
        var host = new GameHost(new HostOptions { DataFolder = Folder, StartUtc = Utc });
        _hosts.Add(host);
        Managers.Make(host);
        host.Run(runs);
        return host;
    }

    public void Quit(GameHost host)
    {
        host.Quit();
        Utc = host.Clock.Utc;
    }

    public void Write(string file, string text) => File.WriteAllText(Path.Combine(Folder, file), text);

    public void Dispose()
    {
        EndWriting();
        Directory.Delete(Folder, recursive: true);
    }

    private void EndWriting() => _hosts.ForEach(host => host.Files.Flush());
}
