namespace Marrowbloom.Game.Levels;

/// <summary>
/// Levels come in sections of 30. Eleven are drawn; from the twelfth on, the second to the eleventh come again, each
/// time in another season.
/// </summary>
public static class Episodes
{
    public const int Levels = 30;
    public const int Drawn = 11;

    /// <summary>The section of a level, from 1.</summary>
    public static int SectionOf(int level) => (level - 1) / Levels + 1;

    /// <summary>The drawn section that a section looks like on the map.</summary>
    public static int DrawnAs(int section) => section <= Drawn ? section : (section - 2) % (Drawn - 1) + 2;

    /// <summary>The last season stays, however far the map grows.</summary>
    public static Season SeasonOf(int section) =>
        (Season)Math.Clamp((section - 2) / (Drawn - 1), (int)Season.Spring, (int)Season.Feast);
}
