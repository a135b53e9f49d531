using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>What a window lets the player tell their friends.</summary>
/// <param name="From">Names the window in the record of the share: "LevelComplete", "DailyReward".</param>
/// <param name="Title">The post's heading, in the player's language.</param>
/// <param name="Message">Its text.</param>
public sealed record SharedNews(string From, string Title, string Message)
{
    public const string DailyRewardPicture = "daily_reward_banner_0.jpg";

    /// <summary>A file among the share pictures; none: one of those of a won level.</summary>
    public string? Picture { get; init; }

    /// <summary>
    /// The prize of an event or a ranking: the makers keep no record of its share, and offline nobody is asked to
    /// connect.
    /// </summary>
    public bool IsOfPrize { get; init; }

    /// <summary>Whether the makers' record is also made of a share that was begun and not completed.</summary>
    public bool IsGivingUpRecorded { get; init; } = true;

    public static SharedNews OfWonLevel(int level) =>
        new("LevelComplete", Texts.Get("txtShareLevelTitle", level), Texts.Get("txtShareLevelMsg", level));
}
