using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.LevelWon;

/// <summary>The levels after which players are asked something, and the few where a rating takes the place of sharing.</summary>
internal static class LevelPrompts
{
    private static readonly int[] Rating =
    [
        10, 29, 55, 85, 132, 180, 231, 276, 341, 396, 461, 522, 578, 641, 704, 735, 756, 816, 878, 939, 1000, 1059, 1118, 1178,
        1238, 1298, 1358,
    ];

    private static readonly int[] RateButton =
    [
        17, 40, 63, 105, 160, 205, 253, 304, 366, 430, 490, 549, 609, 671, 794, 849, 910, 971, 1030, 1089, 1151, 1212, 1270, 1332,
    ];

    private static readonly int[] Social = [15, 43, 70, 112];

    public static bool AsksForRating(int level) =>
        Rating.Contains(level) || level == UserProfile.TotalLevels || Downloaded(episode => episode.RatePopup, level);

    public static bool HasRateButton(int level) =>
        RateButton.Contains(level) || Downloaded(episode => episode.RateButton, level);

    public static bool AsksForFriends(int level) =>
        Social.Contains(level) || Downloaded(episode => episode.FbLogin, level);

    private static bool Downloaded(Func<RuntimeEpisodeDetails, IReadOnlyList<int>> levels, int level) =>
        UpdateManager.Instance.EpisodeDetails.Any(episode => levels(episode).Contains(level));
}
