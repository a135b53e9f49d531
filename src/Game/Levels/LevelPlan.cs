using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Levels;

/// <summary>
/// Which levels are being played: those of the main map, or the series of the event whose theme runs.
/// </summary>
public sealed class LevelPlan : Singleton<LevelPlan>
{
    /// <summary>The series of the events. A theme that none claims is played from the special event's folder.</summary>
    public Place<ILevelSeries> Series { get; } = new();

    /// <summary>Where all levels come from in a designer's copy; none in a player's.</summary>
    public ILevelSource? Own { get; set; }

    /// <summary>The episodes that were downloaded, as they come.</summary>
    public IReadOnlyList<IRuntimeEpisode> RuntimeEpisodes { get; set; } = [];

    internal FormAlternation Alternation { get; } = new();

    /// <summary>None on the main map.</summary>
    public static ILevelSeries? Running => UserProfile.GetCurrentRunningSpecialTheme() is { Length: > 0 } theme
        ? Instance.Series.FirstOrDefault(series => series.Theme == theme) ?? new Plain(theme) : null;

    /// <summary>The level after which there is none.</summary>
    public static int LastLevel => Running?.LastLevel ?? UserProfile.TotalLevels;

    /// <summary>The last unlocked level of the map that is being played.</summary>
    public static int Newest => UserProfile.LastUnlockedOf(UserProfile.GetCurrentRunningSpecialTheme());

    /// <summary>A designer goes from any level to the next, unlocked or not, and beyond the end of the map.</summary>
    public static bool IsUnbounded => Instance.Own is not null;

    /// <summary>A downloaded episode's tables count only while the current level is a downloaded one.</summary>
    internal static bool IsInRuntimeEpisode => UserProfile.IsRuntimeEpisode(UserProfile.CurrentLevel);

    internal IRuntimeEpisode? RuntimeEpisode(int number) =>
        RuntimeEpisodes.FirstOrDefault(episode => episode.EpisodeNumber == number);

    private sealed record Plain(string Theme) : ILevelSeries
    {
        public int LastLevel => UserProfile.TotalSpecialEventLevles;

        public string PathOf(int level) => $"SpecialEvent/Level-{level}";

        public bool IsHard(int level) => false;
    }
}
