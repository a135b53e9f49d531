using System.Globalization;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>The chest at the end of an episode, as the preferences and the cloud's profile row keep it.</summary>
/// <param name="Status">-1: not set, 0: not given, 1: given.</param>
/// <param name="Type">What is in it; -1: not set.</param>
internal readonly record struct EpisodeReward(int Status, int Type)
{
    /// <summary>The text of a player without any.</summary>
    public const string NoneText = "NA";

    public static readonly EpisodeReward NotSet = new(-1, -1);

    /// <summary>The entries of a text such as "1_1_3;2_0_5", with null for each that can't be read.</summary>
    public static EpisodeReward?[] Unpack(string text) => text == NoneText ? [] : [.. text.Split(';').Select(Read)];

    /// <summary>What was given on either side stays given; the cloud says what it was.</summary>
    public static EpisodeReward? Merge(EpisodeReward? cloud, EpisodeReward? local) => (cloud, local) switch
    {
        (null, _) or (_, null) => null,
        ({ Status: 1 }, _) or (_, { Status: 1 }) => cloud.Value with { Status = 1 },
        ({ Status: 0 }, _) or (_, { Status: 0 }) => cloud.Value with { Status = 0 },
        _ => cloud.Value with { Status = -1 },
    };

    public static EpisodeReward Stored(int episode) =>
        new(EpisodePreferences.Reward(episode).Value, EpisodePreferences.RewardType(episode).Value);

    public void Store(int episode)
    {
        EpisodePreferences.Reward(episode).Value = Status;
        EpisodePreferences.RewardType(episode).Value = Type;
    }

    public string Pack(int episode) => string.Create(CultureInfo.InvariantCulture, $"{episode}_{Status}_{Type}");

    private static EpisodeReward? Read(string entry) =>
        entry.Split('_') is [_, var first, var second, ..]
        && int.TryParse(first, CultureInfo.InvariantCulture, out var status)
        && int.TryParse(second, CultureInfo.InvariantCulture, out var type)
            ? new(status, type)
            : null;
}
