using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Remote;

namespace Marrowbloom.Services;

/// <summary>
/// What the program, the workbench or a test provides to its host as <see cref="IServices"/>. Without folders all is
/// kept in memory, for every game that is given this same object.
/// </summary>
public sealed class GameServices : IServices, IDisposable
{
    private Database? _database;

    /// <summary>Where this copy of the game keeps its secrets.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Where the local side lives; several copies of the game may share it.</summary>
    public string? LocalFolder { get; init; }

    /// <summary>
    /// Whether a call is done within the call, as it always is headless: for a tool that steps its host.
    /// </summary>
    public bool IsInline { get; init; }

    /// <summary>From a seed, the local side makes up the same ids again.</summary>
    public Ids Ids { get; init; } = new(seed: null);

    /// <summary>The local side of the game that began last, for who looks behind its ports.</summary>
    public LocalSide? Local { get; private set; }

    public Ports Open(ServiceSide side, GameObject owner)
    {
        var context = new SideContext(owner, KeyManager.Instance, IsInline) { Secrets = new(DataFolder), Ids = Ids };
        return side switch
        {
            ServiceSide.Local => OpenLocal(context).Ports,
            ServiceSide.Remote => new RemoteSide(context).Ports,
            _ => new Ports { Web = new WebPort(context, new NetworkSites(context)) },
        };
    }

    /// <summary>Opens the local side without a game around it.</summary>
    public LocalSide OpenLocal(SideContext context) =>
        Local = new LocalSide(context, _database ??= new Database(LocalFolder), LocalFolder);

    public void Dispose() => _database?.Dispose();
}
