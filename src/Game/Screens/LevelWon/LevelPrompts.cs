using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.LevelWon;

/// <summary>
/// The levels after which players are asked something, and the few where a rating takes the place of sharing.
/// </summary>
internal static class LevelPrompts
{
    internal static readonly int[] Rating =
    [
        10, 29, 55, 85, 132, 180, 231, 276, 341, 396, 461, 522, 578, 641, 704, 735, 756, 816, 878, 939, 1000, 1059,
        1118, 1178, 1238, 1298, 1358,
    ];

    private const int RatingStep = 20;

    private static readonly int[] RateButton =
    [
        17, 40, 63, 105, 160, 205, 253, 304, 366, 430, 490, 549, 609, 671, 794, 849, 910, 971, 1030, 1089, 1151, 1212,
        1270, 1332,
    ];

    private static readonly int[] Social = [15, 43, 70, 112];

    public static bool AsksForRating(int level) =>
        IsRatingLevel(level, Tuned("rate_popup_freq_lc") ?? [.. Rating, UserProfile.TotalLevels])
        || Downloaded(episode => episode.RatePopup, level);

    public static bool HasRateButton(int level) =>
        (Tuned("rate_btn_freq_lc") ?? RateButton).Contains(level) || Downloaded(episode => episode.RateButton, level);

    public static bool AsksForFriends(int level) =>
        (Tuned("fb_popup_freq_lc") ?? Social).Contains(level) || Downloaded(episode => episode.FbLogin, level);

    /// <summary>After the end of the list every twentieth level asks, and the last one.</summary>
    internal static bool IsRatingLevel(int level, int[] listed) => listed.Contains(level)
        || (level > listed[^1] && ((level - listed[^1]) % RatingStep == 0 || level == UserProfile.TotalLevels));

    /// <summary>Reads levels with commas between them. What is no number stands for no level.</summary>
    internal static int[] Read(string text) => Array.ConvertAll(text.Split(','), part => StoredText.WholeOr(part, 0));

    // a remote service, once it has answered, replaces the built-in list
    private static int[]? Tuned(string key) =>
        RemoteConfig.Instance.IsServiceReady ? Read(RemoteConfig.Instance.GetStringValue(key, "")) : null;

    private static bool Downloaded(Func<RuntimeEpisodeDetails, IReadOnlyList<int>> levels, int level) =>
        UpdateManager.Instance.EpisodeDetails.Any(episode => levels(episode).Contains(level));
}
