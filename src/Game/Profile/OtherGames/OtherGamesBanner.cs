using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.OtherGames;

/// <summary>One of our other games, which the map may recommend.</summary>
public sealed class OtherGamesBanner : IStoredRecord<OtherGamesBanner>
{
    public int ID { get; set; }

    public string GameName { get; set; } = "";

    public string PackageName { get; set; } = "";

    public string IosAppId { get; set; } = "";

    public string IconName { get; set; } = "";

    /// <summary>The names of its pictures, joined by ",".</summary>
    public string BannerName { get; set; } = "";

    public string OtherGamePriority { get; set; } = "";

    OtherGamesBanner IStoredRecord<OtherGamesBanner>.Copy() => (OtherGamesBanner)MemberwiseClone();

    // the list is only ever written whole, and may name a game twice
    bool IStoredRecord<OtherGamesBanner>.IsSameAs(OtherGamesBanner other) => false;
}
