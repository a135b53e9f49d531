using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Levels.Averages;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Tests.Cloud;

public sealed class ConstantsTests : IDisposable
{
    private readonly Device _device = new Device().Start();

    public void Dispose() => _device.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Both_sources_store_what_can_be_read_and_the_default_for_the_rest(bool isFromTheScript)
    {
        const string Videos = "LevelUpto_20_SPL_Video_Watch_Count";
        _device.SetConstant("AvgRetry_LevelUpto_30", "x");
        _device.SetConstant("AvgRetry_LevelUpto_40", "9");
        _device.SetConstant(Videos, "3_1");
        _device.SetConstant("IsEnableFaceBook", "0");
        _device.SetConstant("Unheard_Of", "1");
        if (isFromTheScript)
            RemoteConstants.Instance.MWGetAllConstantsValues();
        _device.Host.Run(isFromTheScript ? 0.5 : 2);
        string[] keys =
        [
            "AvgRetry_LevelUpto_30", "AvgRetry_LevelUpto_40", $"{Videos}_Boost", $"{Videos}_Rescue", "Unheard_Of",
            "IsEnableFaceBook",
        ];
        Assert.Equal(
            [2, 9, 3, 1, -1, isFromTheScript ? -1 : 0], keys.Select(key => _device.Host.Preferences.Get(key, -1)));
    }

    [Fact]
    public void The_cloud_tunes_the_thresholds_for_goals_and_no_others()
    {
        Preference<int>[] thresholds =
        [
            AveragePreferences.Objective20To25, AveragePreferences.Objective26To35, AveragePreferences.Objective36To50,
            AveragePreferences.LevelsCountToCheck, AveragePreferences.MinPowersUsed, AveragePreferences.MinRescueUsed,
            AveragePreferences.BossHealthUpTo30, AveragePreferences.BossHealthAbove30,
        ];
        foreach (var threshold in thresholds)
            _device.SetConstant(threshold.Key, "77");
        _device.Host.Run(2);
        Assert.Equal([77, 77, 77, 4, 4, 2, 20, 30], thresholds.Select(threshold => threshold.Value));
    }

    [Fact]
    public void Only_a_banner_with_a_plain_name_is_fetched_and_only_once()
    {
        var picture = _device.Side.Cloud.Objects.Get("marrowbloom", "avatars/1.png", EncodedPicture.MostBytes);
        _device.Side.Cloud.Objects.Put("marrowbloom-test", "other-games-banners/good.png", picture);
        _device.SetConstant("BigBanner_Name", "../x");
        _device.SetConstant("SmallBanner_Name", "good");
        _device.Settle();
        DataBaseManager.CallOnSessionUpdate();
        _device.Settle();
        Assert.Single(_device.Faults.Calls, call => call.Target.Contains("other-games-banners"));
        Assert.NotNull(RemoteConstants.Instance.Banners.Read("good.png"));
    }

    [Theory]
    [InlineData("Google", "1.2.10", true, 0)]
    [InlineData("Google", "1.3", true, 0)]
    [InlineData("Google", "1.1.10", false, 25)]
    [InlineData("Google", "1.2.9", false, 25)]
    [InlineData("Amazon", "2.0.0", false, 25)]
    public void A_newer_version_is_told_and_fetching_it_is_rewarded_once(
        string store, string newest, bool isTold, int coins)
    {
        _device.Settings.AddRange([new("Version", "1.2.9"), new("gameupdate_coin", "25")]);
        _device.Start().SetConstant($"{store}_Update_Version", newest);
        ProfilePreferences.UpdateClaimVersion.Value = "1.2.8";
        var before = UserProfile.CoinBalance;
        _device.Settle();
        DataBaseManager.CallOnSessionUpdate();
        _device.Settle();
        Assert.Equal((isTold, coins), (UserProfile.DoShowUpdateScreen, UserProfile.CoinBalance - before));
    }
}
