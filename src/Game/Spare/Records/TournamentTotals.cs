using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>Sums over a level tournament that its windows count in their own way.</summary>
public static class TournamentTotals
{
    /// <summary>The highest level that is unlocked in a loaded tournament.</summary>
    public static int GetThemeLastLevel(string theme) =>
        UserProfile.ThemelevelDetails.Where(level => level.Theme == theme).Select(level => level.LevelNo)
            .DefaultIfEmpty(1).Max();

    /// <summary>The blasts collected in the tournament of five levels; -1 before it has begun.</summary>
    public static int GetTotalBlastEventScoreOfLevelFiveEvent() =>
        SumOf(ProfilePreferences.LevelFiveBlasts, absent: -1);

    public static int GetTotalStarEventScoreOfLevelFiveEvent() => SumOf(ProfilePreferences.LevelFiveStars, absent: -1);

    public static int GetTotalGameOnBlastEventScoreOfLevelFiveEvent() =>
        SumOf(ProfilePreferences.LevelFivePrizeBlasts, absent: 0);

    private static int SumOf(Preference<string> counts, int absent) =>
        counts.IsSet ? counts.Value.Split('-').Total(StoredText.Whole) : absent;
}
