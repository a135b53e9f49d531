using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Purchases;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Social;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Game.App.Outside;

/// <summary>
/// All that lies outside the game, as seven ports, and the one gate before them: without consent, with the cloud switch
/// off or offline, the first five answer an error and send nothing.
/// </summary>
public sealed class Gateway : Singleton<Gateway>
{
    /// <summary>Seconds of silence after which a call has failed, unless it waits for the player.</summary>
    public const double Patience = 20;

    private ServiceSide _side;
    private Ports _ports = new();
    private Gate _gate = null!;

    public static ServiceSide Side => Instance._side;

    public static ITables Tables => Instance._gate;

    public static IObjects Objects => Instance._gate;

    public static IIdentity Identity => Instance._gate;

    public static IWeb Web => Instance._gate;

    public static ISocial Social => Instance._gate;

    public static IPurchases Purchases => Instance._gate;

    public static bool HasStore => Instance._ports.Purchases is not null;

    /// <summary>Whether the side has a friends' network to connect with.</summary>
    public static bool HasSocial => Instance._ports.Social is not null;

    public static bool HasAdverts => Instance._ports is not { FirstAdverts: null, SecondAdverts: null };

    /// <summary>Whether there is a prize service, or whatever else the site is.</summary>
    public static bool HasSite(Site site) => Instance._ports.HasSite(site);

    /// <summary>Whether the side can be reached: this computer always can.</summary>
    public static bool IsOnline => Side == ServiceSide.Local || Instance.Host.Device.IsOnline;

    /// <summary>
    /// Whether the player and the settings allow the cloud. A dismissed consent window is no consent.
    /// </summary>
    public static bool IsAllowed =>
        Side != ServiceSide.None && Consent.IsAnswered && Constants.IsAgeAbove13 && Constants.AWSSync;

    /// <summary>Whether a call would pass the gate now.</summary>
    public static bool IsOpen => IsAllowed && IsOnline;

    public static IAdverts Adverts(AdNetwork network) => new GuardedAdverts(
        Instance._gate, network == AdNetwork.First ? Instance._ports.FirstAdverts : Instance._ports.SecondAdverts);

    /// <summary>The line that the side wants a form to show, in the player's language; none: nothing to say.</summary>
    public static string? Notice(NoticeKind kind) => Instance._ports.Notice(kind);

    /// <summary>Reads a value of the setting Services; none for one that is unknown.</summary>
    public static ServiceSide? SideNamed(string name) => name.Trim().ToUpperInvariant() switch
    {
        "NONE" => ServiceSide.None,
        "LOCAL" => ServiceSide.Local,
        "REMOTE" => ServiceSide.Remote,
        _ => null,
    };

    internal static Ports SidePorts => Instance._ports;

    protected override void OnWake()
    {
        if (Host.Find<IServices>() is { } services)
        {
            var name = KeyManager.Instance.GetFieldValue("Services", "none");
            if (SideNamed(name) is { } side)
                _side = side;
            else
                Host.Log($"The setting Services is '{name}', not none, local or remote: the game runs without any.");
            _ports = services.Open(_side, Object);
        }

        if (_side == ServiceSide.None)
            Constants.AWSSync = false;
        _gate = new Gate(this, _ports);
    }
}
