using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Profile;

/// <summary>Rewards of every kind, and what is kept of episodes.</summary>
public sealed partial class UserProfile
{
    private static readonly (int Picture, int AfterLevel)[] StoryBoards = [(4, 31), (5, 61), (2, 81), (3, 161)];

    /// <summary>Pays one line of a reward.</summary>
    /// <param name="rewardId">What is given.</param>
    /// <param name="rewardValue">How many; for infinite lives, hours.</param>
    /// <param name="isFromDailyReward">The daily rewards count infinite lives in half hours.</param>
    public static void UpdateCollectedRewards(GameRewardType rewardId, int rewardValue, bool isFromDailyReward = false)
    {
        if (isFromDailyReward && rewardId == GameRewardType.InfiniteLife)
            LifeController.Instance.StartInfiniteTimer(rewardValue * 1800.0);
        else if (RewardKind.Of(rewardId).Pay is { } pay)
            pay(rewardValue);
        else
            UpdateFreePowersInLevel(rewardValue, alsoInEvents: true);
    }

    public static void ResetEpisodeRewardPrefs()
    {
        EpisodePreferences.Reward(1).Delete();
        EpisodePreferences.RewardType(1).Delete();
        EpisodePreferences.StartTime(1).Delete();
    }

    /// <summary>Marks the pictures of the story that the player has reached.</summary>
    public static void SetStoryBoardPrefs()
    {
        foreach (var (picture, afterLevel) in StoryBoards)
            EpisodePreferences.StoryBoard(picture).Value = LastUnlokedLevel > afterLevel;
    }
}
