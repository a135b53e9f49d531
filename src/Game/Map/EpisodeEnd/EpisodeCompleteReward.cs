/*
 * Holds the table of chests by episode, and answers how long a chest can still be had and which
 * one is due on completion. The start time and the finished hours are kept in EpisodePreferences,
 * not here. EpisodeRewardManager raises the finished hours when a chest's time is up, and
 * GetRewardsOnEpisodeCompletion reads them to pass over that chest.
 */
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Map.EpisodeEnd;

/// <summary>The chests of each episode, and their times, which run from the first look at them.</summary>
/// <param name="rewardData">The chests by episode.</param>
public sealed class EpisodeCompleteReward(IReadOnlyDictionary<int, RewardTimerDetails[]> rewardData)
{
    public static readonly EpisodeCompleteReward Packaged = new(new Dictionary<int, RewardTimerDetails[]>
    {
        [1] =
        [
            new(72, TreasureType.Gold, Coins(100), Power(1, 2), Power(3, 2), Power(7, 1), Power(8, 1)),
            new(120, TreasureType.Silver, Coins(50), Power(1, 1), Power(8, 1)),
            new(0, TreasureType.Wood, Coins(20)),
        ],
    });

    public static TimeSpan GetRemainingTimeForEpisode(int episode, int totalHours)
    {
        var (stored, now) = (EpisodePreferences.StartTime(episode), GameHost.Current.Clock.Utc);
        // Asking has an effect: where no start can be read, now is stored as the start, so that
        // call returns the full hours.
        if (MomentKind.Past.Read(stored.Value) is not { } start)
            stored.Value = StoredMoment.Write(start = now);
        var left = TimeSpan.FromHours(totalHours) - (now - start);
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    public IReadOnlyList<RewardTimerDetails> GetRewardsForEpisode(int episode) =>
        rewardData.GetValueOrDefault(episode) ?? [];

    /// <summary>The chest that is due to a player who completes the episode now.</summary>
    public RewardTimerDetails? GetRewardsOnEpisodeCompletion(int episode)
    {
        var (chests, finished) = (GetRewardsForEpisode(episode), EpisodePreferences.FinishedHours(episode).Value);
        // The order of the table decides: 0 finished hours give the 72-hour chest, 72 the 120-hour
        // one, and 120 the chest without a limit.
        return chests.FirstOrDefault(chest => chest.Hours > Math.Max(0, finished))
            ?? chests.FirstOrDefault(chest => chest.Hours == 0);
    }

    private static RewardDetails Coins(int count) => new(GameRewardType.Coin, count);

    private static RewardDetails Power(int id, int count) => new((GameRewardType)id, count);
}
