using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Game.Profile.Rewards;

/// <summary>
/// Rewards as tables and preferences write them: "Coin_25,Bomb_1", and several such lists joined by ";".
/// </summary>
public static class RewardList
{
    /// <summary>
    /// One list. An item without a count or of an unknown kind is left out; an unreadable count is 1.
    /// </summary>
    public static IReadOnlyList<RewardDetails> GetRewardsList(string text) =>
    [
        .. from item in text.Split(',')
           let pieces = item.Split('_')
           let kind = StoredText.Named<GameRewardType>(pieces[0])
           where pieces.Length > 1 && kind is not null
           select new RewardDetails(kind.Value, Math.Max(0, StoredText.WholeOr(pieces[1], 1))),
    ];

    /// <summary>The list with this index among several; an empty one if there are fewer.</summary>
    public static IReadOnlyList<RewardDetails> Group(string text, int index) =>
        GetRewardsList(text.Split(';').ElementAtOrDefault(index) ?? "");

    /// <summary>Pays all lines. Call it inside <see cref="Grants.Once"/>, before anything is shown.</summary>
    public static void Pay(IEnumerable<RewardDetails> rewards)
    {
        foreach (var (kind, amount) in rewards)
            UserProfile.UpdateCollectedRewards(kind, amount);
    }

    /// <summary>
    /// Returns what makes up for the time from now on: a window that shows these rewards calls it when it closes.
    /// </summary>
    public static Action Hold(IEnumerable<RewardDetails> rewards)
    {
        var clock = GameHost.Current.Clock;
        var since = clock.Utc;
        return () => MakeUpFor(rewards, (clock.Utc - since).TotalSeconds);
    }

    /// <summary>Infinite lives that were paid before the player could use them don't run out meanwhile.</summary>
    /// <param name="rewards">What was paid.</param>
    /// <param name="seconds">So long ago.</param>
    public static void MakeUpFor(IEnumerable<RewardDetails> rewards, double seconds)
    {
        var hours = rewards.Where(reward => reward.Id == GameRewardType.InfiniteLife).Sum(reward => reward.Value);
        if (hours > 0)
            LifeController.Instance.StartInfiniteTimer(Math.Min(seconds, hours * 3600.0));
    }
}
