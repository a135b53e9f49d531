using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Profile.Rewards;

/// <summary>What the profile remembers of each episode, counted from 1. The main map is one long episode.</summary>
public static class EpisodePreferences
{
    /// <summary>The chest at its end: -1 not set, 0 not given, 1 given.</summary>
    public static Preference<int> Reward(int episode) => new($"EpisdoeCompleteReward_{episode}", -1);

    public static Preference<int> RewardType(int episode) => new($"EpisdoeCompleteReward_{episode}_RewardType", -1);

    public static Preference<string> StartTime(int episode) => new($"Episode_{episode}_StartTime", "0");

    /// <summary>The hours of the last chest whose time was seen to run out.</summary>
    public static Preference<int> FinishedHours(int episode) => new($"Episode_{episode}_FinishedHours", -1);

    /// <summary>True when the player has come far enough for this picture of the story.</summary>
    public static Preference<bool> StoryBoard(int picture) => new($"storyBoard{picture}_display", false);
}
