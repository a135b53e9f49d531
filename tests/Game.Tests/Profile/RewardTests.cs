using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Spare.Records;
using Marrowbloom.Game.Start;
using static System.FormattableString;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class RewardTests
{
    private readonly GameHost _host = new();

    public RewardTests() => GameStart.Prepare(_host);

    [Theory]
    [InlineData(GameRewardType.Hammer, false, 2, 0, 0, 2)]
    [InlineData(GameRewardType.Bomb, false, 2, 0, 0, 2)]
    [InlineData(GameRewardType.Coin, false, 0, 2, 0, 0)]
    [InlineData(GameRewardType.InfiniteLife, true, 0, 0, 3600, 0)]
    [InlineData(GameRewardType.InfiniteLife, false, 0, 0, 7200, 0)]
    [InlineData(GameRewardType.OnFire, false, 0, 0, 0, 2)]
    public void A_reward_of_two_pays_by_its_kind(
        GameRewardType kind, bool isDaily, int boosters, int coins, int seconds, int counted)
    {
        UserProfile.TellRunningTheme(() => UserProfile.LevelFiveTheme);
        UserProfile.UpdateCollectedRewards(kind, 2, isDaily);

        var lives = LifeController.Instance;
        Assert.Equal(boosters, UserProfile.GetPowerCount((int)kind));
        Assert.Equal(boosters, UserProfile.PowerDetails.Sum(power => power.PowerCount));
        Assert.Equal(coins, UserProfile.CoinBalance);
        Assert.Equal(seconds, lives.IsInfiniteTimer ? (lives.RefillTimer - _host.Clock.Utc).TotalSeconds : 0);
        Assert.Equal(counted, UserProfile.GetLevelData(1)!.FreePowers);
    }

    [Theory]
    [InlineData("1_1_3", "1_0_5", false, "1 3, -1 -1")]
    [InlineData("1_0_3", "1_-1_5", false, "0 3, -1 -1")]
    [InlineData("1_-1_3", "1_-1_5", false, "-1 3, -1 -1")]
    [InlineData("1_0_3;2_1_4", "1_1_5", false, "1 3, 1 4")]
    [InlineData("1_0_3", "1_0_5;2_1_6", false, "0 3, 1 6")]
    [InlineData("NA", "1_1_5", false, "1 5, -1 -1")]
    [InlineData("1_x_3;2_1_4", "1_1_5", false, "0 9, -1 -1")]
    [InlineData("1_0_3", "1_1_5", true, "0 3, -1 -1")]
    [InlineData("NA", "1_1_5", true, "-1 -1, -1 -1")]
    public void The_chests_of_cloud_and_device_are_merged(string cloud, string local, bool isOther, string stored)
    {
        (EpisodePreferences.Reward(1).Value, EpisodePreferences.RewardType(1).Value) = (0, 9);
        EpisodeChests.SetEpisodeRewardPrefs(cloud, local, isOther, "1_77");

        Assert.Equal(stored, $"{Chest(1)}, {Chest(2)}");
        Assert.Equal(isOther ? "1_77" : "1_0", EpisodeChests.GetEpisodeStartTime());

        static string Chest(int n) =>
            Invariant($"{EpisodePreferences.Reward(n).Value} {EpisodePreferences.RewardType(n).Value}");
    }

    [Theory]
    [InlineData(39, "NA", "0010")]
    [InlineData(40, "1_-1_-1", "0010")]
    [InlineData(100, "1_-1_-1", "1011")]
    public void Chest_and_story_follow_the_level(int level, string chest, string pictures)
    {
        UserProfile.LastUnlokedLevel = level;
        UserProfile.SetStoryBoardPrefs();

        Assert.Equal(chest, EpisodeChests.GetEpisodeRewardStatus());
        Assert.Equal(
            pictures,
            string.Concat(Enumerable.Range(2, 4).Select(n => EpisodePreferences.StoryBoard(n).Value ? 1 : 0)));
    }

    [Theory]
    [InlineData("5250000000000000000", 2023)]
    [InlineData("0", 1)]
    [InlineData("soon", 1)]
    [InlineData("4000000000000000000", 1)]
    public void An_episodes_start_is_kept_as_one_number_and_nonsense_reads_as_the_default(string time, int year)
    {
        EpisodeChests.UpdateEpisodeTime(time);
        Assert.Equal($"1_{time}", EpisodeChests.GetEpisodeStartTime());
        Assert.Equal(year, EpisodeChests.ConvertBinaryToDateTime(time, DateTime.MinValue).Year);
    }

    [Fact]
    public void The_rewards_of_a_day_are_paid_from_a_sequence_and_from_a_chest_alike()
    {
        var rewards = RewardList.GetRewardsList("Coin_5,10_3,Hammer_1");
        var sequence = new RewardSequence(1, [new(Day: 1, rewards)]);
        var chests = new DailyRewardsList(1, new[] { TreasureType.Wood }.ToDictionary(chest => chest, _ => rewards));
        var (coins, hammers) = (UserProfile.CoinBalance, UserProfile.GetPowerCount(1));
        RewardList.Pay([.. sequence.DayRewardDetails[0].Rewards, .. chests.RewardDetails[TreasureType.Wood]]);
        Assert.Equal((coins + 10, hammers + 2), (UserProfile.CoinBalance, UserProfile.GetPowerCount(1)));
    }
}
