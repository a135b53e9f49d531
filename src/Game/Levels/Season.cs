namespace Marrowbloom.Game.Levels;

/// <summary>
/// How the drawn sections look in one of their rounds up the map, and the gardens behind their levels with them.
/// </summary>
public enum Season
{
    Spring,
    Summer,
    Autumn,
    Frost,
    Winter,
    Blossom,
    Lanterns,
    Feast,
}

public static class SeasonNames
{
    private static readonly string[] Endings =
        ["", .. Enum.GetNames<Season>().Skip(1).Select(static name => "-" + name.ToLowerInvariant())];

    /// <summary>What a season has drawn anew: "map/3" is "map/3-autumn" then. In spring all is plain.</summary>
    public static string Of(this Season season, string asset) => asset + Endings[(int)season];
}
