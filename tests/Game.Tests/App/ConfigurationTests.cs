using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.App;

public sealed class ConfigurationTests
{
    [Fact]
    public void A_build_without_configuration_runs_on_the_defaults()
    {
        Managers.Make(new GameHost());
        Assert.True(Constants.ShowHelp && Constants.IsFamilyApp);
        Assert.False(Constants.AWSSync || Constants.IsAgeAbove13);
        Assert.Equal((9000, 900), (Constants.LT_RepeatModeStartSeconds, Constants.LT_MinSeconds));
    }

    [Theory]
    [InlineData("FALSE", false)]
    [InlineData("maybe", false)]
    [InlineData("TRUE", true)]
    public void The_first_field_of_a_name_counts_and_broken_words_read_as_false(string value, bool isFamilyApp)
    {
        VerificationDetails[] fields =
        [
            new("isFamilyApp_Google", value),
            new("isFamilyApp_Google", "true"),
            new("LT_MinSeconds", "9.5"),
            new("Version", ""),
        ];
        var host = new GameHost();
        var keys = new KeyManager(fields);
        Managers.Make(host, keys);
        Assert.Equal(isFamilyApp, Constants.IsFamilyApp);
        Assert.Equal(0, Constants.LT_MinSeconds);
        Assert.Equal("1.2.9", keys.GetFieldValue("Version", "1.2.9"));
    }

    [Theory]
    [InlineData("", "Google")]
    [InlineData("utm_source=newsletter&&utm_medium=email", "newsletter")]
    [InlineData("utm_source=a&plain&utm_source=b=c", "b")]
    public void A_build_for_a_campaign_knows_its_source(string referrer, string source)
    {
        Managers.Make(new GameHost(), new KeyManager([new("InstallReferrer", referrer)]));
        Assert.Equal(source, CampaignManager.Instance.CampaignSource);
    }

    [Fact]
    public void Two_games_share_no_switch()
    {
        var first = new GameHost();
        Managers.Make(first);
        Constants.IsAgeAbove13 = true;
        Managers.Make(new GameHost());
        Assert.False(Constants.IsAgeAbove13);
        first.Step();
        Assert.True(Constants.IsAgeAbove13);
    }

    [Fact]
    public void No_service_that_tracks_or_tunes_is_attached()
    {
        Managers.Make(new GameHost());
        Assert.False(Constants.IsFirebaseEnable || Constants.IsGoogleAnalyticsEnable || Constants.IsAppFlyerEnable);
        var remote = RemoteConfig.Instance;
        Assert.Equal((true, 0.5), (remote.GetBoolValue("any", true), remote.GetDoubleValue("any", 0.5)));
        Assert.True(UserProfile.AllowToUseCoinDirectly);
        Assert.Equal("", UserProfile.GetShortUniqueId(Constants.DefaultServerUserId));
    }
}
