namespace Marrowbloom.Game.App.Outside;

/// <summary>What answers the ports: the setting Services.</summary>
public enum ServiceSide
{
    /// <summary>Nothing: no cloud, no store, no adverts.</summary>
    None,

    /// <summary>This computer, which needs no network.</summary>
    Local,

    /// <summary>Real services, at the addresses of the settings.</summary>
    Remote,
}
