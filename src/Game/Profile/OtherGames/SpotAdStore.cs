using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.OtherGames;

/// <summary>The list of our other games, and the file that keeps it for starts without a network.</summary>
internal sealed class SpotAdStore
{
    private static readonly IReadOnlyList<Field<OtherGamesBanner>> Fields =
    [
        new("ID", r => r.ID, (r, v) => r.ID = v),
        new("GameName", r => r.GameName, (r, v) => r.GameName = v),
        new("PackageName", r => r.PackageName, (r, v) => r.PackageName = v),
        new("IosAppId", r => r.IosAppId, (r, v) => r.IosAppId = v),
        new("IconName", r => r.IconName, (r, v) => r.IconName = v),
        new("BannerName", r => r.BannerName, (r, v) => r.BannerName = v),
        new("OtherGamePriority", r => r.OtherGamePriority, (r, v) => r.OtherGamePriority = v),
    ];

    private readonly RecordFile<OtherGamesBanner> _file =
        new(new PlayerFile("SpotAdData.xml", "SpotAdData"), "Games", Fields);

    public SpotAdStore() => _file.Open();

    public IReadOnlyList<OtherGamesBanner> Games { get; private set; } = [];

    public bool HasStoredGames => _file.Records.Any();

    public void Load() => Games = [.. _file.Records.Where(game => game.ID != 0)];

    public void Replace(IEnumerable<OtherGamesBanner> games)
    {
        Games = [.. games];
        _file.Replace(Games);
    }
}
