using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Screens.Away;
using Marrowbloom.Game.Screens.Loading;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class AbsenceTests
{
    private const double Day = 24 * 3600;

    private readonly GameHost _host = new();

    public AbsenceTests()
    {
        GameStart.Prepare(_host);
        StackManager.Instance.SpawnUIScreen("MainMenu");
        Absence.Instance.SessionReset_spotad = false;
    }

    [Theory]
    [InlineData(11, 120, true, 0, false)]
    [InlineData(11, 122, true, 0, true)]
    [InlineData(11, 6.9 * Day, true, 0, true)]
    [InlineData(11, 8 * Day, true, 7, true)]
    [InlineData(11, 15 * Day, true, 15, true)]
    [InlineData(11, 400 * Day, true, 30, true)]
    [InlineData(11, 8 * Day, false, 0, true)]
    [InlineData(9, 8 * Day, true, 0, false)]
    public void A_return_counts_by_the_time_away(double played, double away, bool notifies, int tier, bool isNewSession)
    {
        NotificationController.Instance.NotificationsEnabled.Set(notifies);
        _host.Run(played);
        _host.Away(away);
        _host.Run(0.5);

        Assert.Equal((tier, isNewSession), (Absence.Instance.GetLocalnotificationDay, Absence.Instance.SessionReset_spotad));
        Assert.Equal(notifies ? 1 : 0, _host.Preferences.Get("notificationsEnabled", -1));
        Assert.True(_host.Gate.IsOpen, "the menu is dead for who returns");
    }

    [Fact]
    public void A_stamp_of_the_last_run_counts_once()
    {
        _host.Preferences.Put("DayChangeNotification", "2026-05-12 08:00:00");
        _host.Run(1.5);
        Assert.Equal(15, Absence.Instance.GetLocalnotificationDay);
        Assert.False(_host.Preferences.Has("DayChangeNotification"));
    }

    [Theory]
    [InlineData(2, 17, false, "1 3 6 7 8 9 11")]
    [InlineData(2, 17, true, "3 8 9 11")]
    [InlineData(1, 17, false, "")]
    [InlineData(2, 16, false, "")]
    public void Loading_tips_tell_of_what_is_still_untried(int launches, int age, bool hasLoggedIn, string tips)
    {
        FriendsPreferences.AppLaunchCount.Value = launches;
        FriendsPreferences.IsFacebookLoginSucessfully.Value = hasLoggedIn;
        AppPreferences.UserAge.Value = age;
        var picked = Enumerable.Range(0, 200).Select(_ => LoadingTip.Pick(_host.Effects)?.Number).ToHashSet();

        Assert.True(picked.Remove(null));
        Assert.Equal(tips, string.Join(' ', picked.Order()));
    }
}
