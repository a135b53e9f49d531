/*
 * Runs the quest reward window and the reward timer on a test device whose time each test moves
 * forward by hand. xUnit builds the class anew for each case, so every case gets its own settled
 * device, which Dispose ends.
 */
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Spare.Parts;
using Marrowbloom.Game.Store.Quests;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Store;

public sealed class QuestRewardTests : IDisposable
{
    private readonly Device _device = new Device().Start().Settle();

    public void Dispose() => _device.Dispose();

    /// <summary>
    /// With no delay the 20 coins are there at the check after 11 seconds. With writes 12 seconds
    /// late the balance is still the old one then, and both cases agree by 15.
    /// </summary>
    [Theory]
    [InlineData(0, 20)]
    [InlineData(12, 0)]
    public void Every_line_is_paid_and_coins_that_the_cloud_takes_late_are_paid_again(double delay, int meanwhile)
    {
        var (coins, hammers) = (UserProfile.CoinBalance, UserProfile.GetPowerCount(1));
        _device.Faults.Rule = call => call.IsWrite ? Fault.Delay(delay) : null;
        StackManager.Instance.SpawnUIScreen<QuestRewardSuccess>(
            quest => quest.Rewards = [new(GameRewardType.Coin, 20), new(GameRewardType.Hammer, 2)]);
        _device.Host.Run(11);
        Assert.Equal(coins + meanwhile, UserProfile.CoinBalance);
        _device.Host.Run(4);
        Assert.Equal((coins + 20, hammers + 2), (UserProfile.CoinBalance, UserProfile.GetPowerCount(1)));
        Assert.Equal((QuestRewardSuccess.ScreenName, true), (_device.Top, _device.Host.Gate.IsOpen));
    }

    /// <summary>
    /// The timer lasts 3600 seconds. After 3570 the next run finds 30 left, which the 32 seconds
    /// below use up; after 3660 nothing is left to run.
    /// </summary>
    [Theory]
    [InlineData(59.5 * 60, true)]
    [InlineData(61 * 60, false)]
    public void A_reward_s_timer_goes_on_from_its_claim_in_the_next_run(double secondsLater, bool runs)
    {
        Timer().OnCliamPresss();
        _device.Start(secondsLater: secondsLater);
        var timer = Timer();
        Assert.Equal(runs, timer.IsTimerRunning);
        _device.Host.Run(32, 0.05);
        Assert.False(timer.IsTimerRunning);

        RewardTimerController Timer() =>
            _device.Host.Root.Add(new RewardTimerController("Chest", TimeSpan.FromHours(1)));
    }
}
