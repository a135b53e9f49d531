using System.Globalization;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Profile;

/// <summary>Rewards of every kind, and what is kept of episodes.</summary>
public sealed partial class UserProfile
{
    private const int FirstLevelWithEpisodeReward = 40;

    private static readonly (int Picture, int AfterLevel)[] StoryBoards = [(4, 31), (5, 61), (2, 81), (3, 161)];

    /// <summary>Pays one line of a reward.</summary>
    /// <param name="rewardId">What is given.</param>
    /// <param name="rewardValue">How many; for infinite lives, hours.</param>
    /// <param name="isFromDailyReward">The daily rewards count infinite lives in half hours.</param>
    public static void UpdateCollectedRewards(GameRewardType rewardId, int rewardValue, bool isFromDailyReward = false)
    {
        switch (rewardId)
        {
            case GameRewardType.InfiniteLife:
                LifeController.Instance.StartInfiniteTimer(rewardValue * (isFromDailyReward ? 1800.0 : 3600.0));
                return;
            case GameRewardType.Coin:
                AddCoins(rewardValue, shouldUpdateAWS: true, CoinType.Free);
                return;
            case >= GameRewardType.Hammer and <= GameRewardType.Bomb:
                AddPowers((int)rewardId, rewardValue);
                break;
        }

        UpdateFreePowersInLevel(rewardValue, alsoInEvents: true);
    }

    /// <summary>The episodes' chests as the cloud's profile row keeps them.</summary>
    public static string GetEpisodeRewardStatus() =>
        LastUnlokedLevel >= FirstLevelWithEpisodeReward ? EpisodeReward.Stored(1).Pack(1) : EpisodeReward.NoneText;

    /// <summary>Merges the cloud's chests with ours, up to the first entry that can't be read.</summary>
    /// <param name="cloudStatus">The text of the cloud's row.</param>
    /// <param name="localStatus">The text of <see cref="GetEpisodeRewardStatus"/>.</param>
    /// <param name="isUserChanged">The row is another player's: nothing of ours counts.</param>
    /// <param name="episodeTime">That player's start times.</param>
    public static void SetEpisodeRewardPrefs(
        string cloudStatus, string localStatus, bool isUserChanged, string episodeTime)
    {
        var cloud = EpisodeReward.Unpack(cloudStatus);
        var local = isUserChanged ? [] : EpisodeReward.Unpack(localStatus);
        if (isUserChanged && cloud.Length == 0)
            EpisodeReward.NotSet.Store(1);
        for (var i = 0; i < Math.Max(cloud.Length, local.Length); i++)
        {
            var merged = i >= local.Length ? cloud[i]
                : i >= cloud.Length ? local[i]
                : EpisodeReward.Merge(cloud[i], local[i]);
            if (merged is not { } reward)
                break;
            reward.Store(i + 1);
        }

        if (isUserChanged)
            SetEpisodeStartTimePrefs(episodeTime);
    }

    public static void ResetEpisodeRewardPrefs()
    {
        EpisodePreferences.Reward(1).Delete();
        EpisodePreferences.RewardType(1).Delete();
        EpisodePreferences.StartTime(1).Delete();
    }

    /// <summary>The episodes' start times as the cloud's profile row keeps them.</summary>
    public static string GetEpisodeStartTime() => $"1_{EpisodePreferences.StartTime(1).Value}";

    /// <summary>Takes over a text of <see cref="GetEpisodeStartTime"/>, up to the first entry without a time.</summary>
    public static void SetEpisodeStartTimePrefs(string startTimes)
    {
        foreach (var (i, entry) in startTimes.Split(';').Index())
        {
            if (entry.Split('_') is not [_, var time, ..])
                return;
            EpisodePreferences.StartTime(i + 1).Value = time;
        }
    }

    public static void UpdateEpisodeTime(string time, bool save = true)
    {
        EpisodePreferences.StartTime(1).Value = time;
        Instance._user["EpisodeStartTime"] = time;
        if (save)
            Instance._user.Save();
    }

    /// <summary>Reads a moment that was stored as one long number.</summary>
    public static DateTime ConvertBinaryToDateTime(string time, DateTime defaultValue)
    {
        if (!long.TryParse(time, CultureInfo.InvariantCulture, out var binary) || binary == 0)
            return defaultValue;
        try
        {
            return DateTime.FromBinary(binary);
        }
        catch (ArgumentException)
        {
            return defaultValue;
        }
    }

    /// <summary>Marks the pictures of the story that the player has reached.</summary>
    public static void SetStoryBoardPrefs()
    {
        foreach (var (picture, afterLevel) in StoryBoards)
            EpisodePreferences.StoryBoard(picture).Value = LastUnlokedLevel > afterLevel ? 1 : 0;
    }
}
