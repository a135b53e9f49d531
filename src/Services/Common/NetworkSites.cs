using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Services.Common;

/// <summary>The sites on the network, at the addresses of their settings.</summary>
internal sealed class NetworkSites(SideContext context) : ISites
{
    public Worker Worker => context.Network;

    public SiteClient Client { get; } = new();

    public Uri AddressOf(Site site) => context.Address(SettingOf(site));

    public bool IsSet(Site site) => context.Setting(SettingOf(site)).Length > 0;

    public bool HasPictures(string host) => context.Needed("PictureHosts")
        .Split(',', StringSplitOptions.TrimEntries).Contains(host, StringComparer.OrdinalIgnoreCase);

    private static string SettingOf(Site site) => site switch
    {
        Site.Maker => "WebHost",
        Site.Images => "ImageHost",
        Site.Prizes => "PrizeHost",
        Site.CreatorLevels => "LevelLocation",
        Site.CreatorSecondLevels => "remoteLocation",
        _ => "Soundpath",
    };
}
