using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Daily;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Profile;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tests.Social;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Game.Tests.Store;

public sealed class DailyBoxTests : IDisposable
{
    private readonly Device _device = new();

    private GameHost Host => _device.Host;

    public void Dispose() => _device.Dispose();

    [Fact]
    public void The_first_box_gives_half_an_hour_and_the_others_show_the_other_kinds()
    {
        Arrive(6);
        Host.TapPicture("icons/daily-2-closed");
        Host.Run(1.15);
        Assert.False(LifeController.Instance.IsInfiniteTimer);
        Host.Run(0.2);
        Assert.True(LifeController.Instance.IsInfiniteTimer);
        Host.Run(1.5);
        Assert.All(DailyRewardManager.Kinds, kind => Assert.Equal(1, Host.Count(RewardPictures.Of(kind))));
        Host.Run(1.6);
        Assert.False(Host.Gate.IsOpen);
        Host.Run(0.25);
        Host.TapText("Great");
        Host.Run(1);
        Assert.Equal(("EpisodeScreen", true), (_device.Top, Host.Gate.IsOpen));
        Assert.Equal(5, DailyRewardManager.Pool.Count);

        Host.Frame(29 * 60);
        Assert.True(LifeController.Instance.IsInfiniteTimer);
        Host.Frame(60);
        Assert.False(LifeController.Instance.IsInfiniteTimer);
    }

    [Theory]
    [InlineData(1000, 1000)]
    [InlineData(2560, 1080)]
    public void The_prize_keeps_its_size_when_the_window_was_another_meanwhile(int width, int height)
    {
        Arrive(6);
        Host.Resize(width, height);
        Host.Run(3);
        Host.TapPicture("icons/daily-2-closed");
        Host.Run(6);
        var size = Size();
        Host.Resize(540, 960);
        Host.Run(3);
        Host.Resize(width, height);
        Host.Run(3);
        Assert.Equal(1, Size() / size, 0.001f);

        float Size() => StackManager.Instance.PeekScreen()!.Object.All<TextButton>().Last().WorldMatrix.M11;
    }

    [Theory]
    [InlineData(5, 30, "EpisodeScreen")]
    [InlineData(20, 10, "EpisodeScreen")]
    [InlineData(20, 30, "DailyRewards")]
    public void It_comes_from_level_6_on_and_not_to_children(int level, int age, string top)
    {
        Arrive(level, age);
        Assert.Equal(top, _device.Top);
    }

    [Theory]
    [InlineData(1.0, "DailyRewards")]
    [InlineData(1.4, "EpisodeScreen")]
    public void A_box_that_is_cut_short_comes_again_only_if_it_has_not_paid(double seconds, string top)
    {
        Arrive(6);
        Host.TapPicture("icons/daily-9-closed");
        Host.Run(seconds);
        _device.Start().Settle().OpenMap();
        Assert.Equal((top, top == "EpisodeScreen"), (_device.Top, LifeController.Instance.IsInfiniteTimer));
    }

    [Fact]
    public void Killed_at_any_write_a_day_pays_once()
    {
        for (var (changes, hasCut) = (0, true); hasCut; changes++)
        {
            using var device = new Device().Start();
            var reward = new RewardDetails(GameRewardType.Hammer, 1);
            var hammers = UserProfile.GetPowerCount(1);
            device.Host.Run(2, 0.05);
            var cuts = new Cuts(device.Host, changes);
            DailyRewardManager.Instance.Pay(reward);
            device.Host.Step();
            device.Host.Files.Flush();
            hasCut = cuts.HasCut;
            cuts.Now();

            device.Start().Host.Run(0.5, 0.05);
            if (DailyRewardManager.Instance.IsDailyRewardAvailable)
                DailyRewardManager.Instance.Pay(reward);
            Assert.Equal(hammers + 1, UserProfile.GetPowerCount(1));
        }
    }

    [Fact]
    public void A_box_is_shared_once_and_one_that_a_level_gave_leaves_the_day_s_own()
    {
        _device.StartAt(6).Connect("Ann");
        var coins = UserProfile.CoinBalance;
        DailyRewardManager.Forget();
        ((DailyRewards)_device.Open(DailyRewards.ScreenName)).IsFromLevelComplete = true;
        Host.TapPicture("icons/daily-5-closed");
        Host.Run(5);
        DailyRewardManager.Instance.CheckForDailyReward();
        Assert.Equal((coins + 10, true), (UserProfile.CoinBalance, DailyRewardManager.Instance.IsDailyRewardAvailable));

        Host.TapPicture("icons/share");
        Host.Run(1.5);
        Host.TapPicture("ui/button-green");
        Host.Run(1);
        Assert.Equal(("DailyRewards", 0), (_device.Top, Host.Count("icons/share")));
        var record = Assert.Single(_device.Cloud.ScanAll(Tables.Sharing));
        Assert.Equal(("DailyReward", 1), (record.Text("SharingFrom"), record.Int("ShareDone")));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    public void The_next_box_comes_after_local_midnight_however_late_the_last_was_opened(double seconds)
    {
        var newYear = new DateTime(2027, 1, 1);
        Arrive(6, local: newYear.AddMinutes(-1));
        Host.Frame(seconds);
        Host.TapPicture("icons/daily-1-closed");
        Host.Run(5);
        Host.Back();
        var daily = DailyRewardManager.Instance;
        daily.CheckForDailyReward();
        Assert.Equal(Host.Clock.Local >= newYear, daily.IsDailyRewardAvailable);

        Host.Frame(60);
        Host.Back();
        _device.Settle().OpenMap();
        Assert.Equal("DailyRewards", _device.Top);
    }

    [Fact]
    public void A_box_of_a_day_that_has_not_come_keeps_none_away()
    {
        _device.Start().Settle();
        var daily = DailyRewardManager.Instance;
        foreach (var daysAhead in (int[])[500, 40, 0])
        {
            Host.Clock.LocalOffset = TimeSpan.FromDays(daysAhead);
            daily.CheckForDailyReward();
            Assert.True(daily.IsDailyRewardAvailable);
            daily.Pay(new RewardDetails(GameRewardType.Hammer, 1));
            daily.CheckForDailyReward();
            Assert.False(daily.IsDailyRewardAvailable);
        }
    }

    private void Arrive(int level, int age = 30, DateTime? local = null)
    {
        _device.Start(age).Settle();
        Host.Clock.LocalOffset = local - Host.Clock.Utc ?? Host.Clock.LocalOffset;
        Device.Reach(level);
        DailyRewardManager.Forget();
        _device.OpenMap();
    }
}
