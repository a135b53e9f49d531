using System.Globalization;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>Episodes' chests and start times, as a cloud row could keep them. The player's row has neither.</summary>
public static class EpisodeChests
{
    private const int FirstLevelWithEpisodeReward = 40;

    /// <summary>The episodes' chests as the cloud's profile row keeps them.</summary>
    public static string GetEpisodeRewardStatus() =>
        UserProfile.LastUnlokedLevel >= FirstLevelWithEpisodeReward
            ? EpisodeReward.Stored(1).Pack(1)
            : EpisodeReward.NoneText;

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
        UserProfile.File["EpisodeStartTime"] = time;
        if (save)
            UserProfile.File.Save();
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
}
