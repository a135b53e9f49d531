namespace Marrowbloom.Game.Events.Trophies;

/// <summary>The three trophies: which streak earns them, and their pictures.</summary>
public static class TrophyRules
{
    public const int LongestStreak = 5;

    public static readonly IReadOnlyList<Trophy> Cups = [Trophy.Bronze, Trophy.Silver, Trophy.Gold];

    /// <summary>One win earns bronze, three silver and five gold.</summary>
    public static Trophy TrophyOf(int streak) => (Trophy)((Math.Clamp(streak, 0, LongestStreak) + 1) / 2);

    public static int WinsNeeded(this Trophy trophy) => 2 * (int)trophy - 1;

    public static string Cup(this Trophy trophy) => trophy switch
    {
        Trophy.Gold => "icons/trophy-gold",
        Trophy.Silver => "icons/trophy-silver",
        _ => "icons/trophy-bronze",
    };
}
