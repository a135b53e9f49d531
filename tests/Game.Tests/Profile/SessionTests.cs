using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Sessions;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Quit;
using Marrowbloom.Game.Screens.Settings;
using Marrowbloom.Game.Spare.Records;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class SessionTests : IDisposable
{
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Only_a_pause_of_more_than_five_minutes_begins_the_next_session()
    {
        var host = _game.Start();
        var news = new List<int>();
        SessionManager.Instance.OnSessionCountUpdate.Subscribe(host.Root, news.Add);
        StackManager.Instance.SpawnUIScreen(MainScene.ScreenName);
        StackManager.Instance.SpawnUIScreen(SettingsScreen.ScreenName)!.Close();
        StackManager.Instance.SpawnUIScreen(QuitConfirmGame.ScreenName);
        host.Run(7.3);
        host.Away(300);
        Assert.Equal((1, 0), (SessionManager.Instance.SessionCount, news.Count));
        SessionManager.Instance.UpdatePayedLevelsCount();
        host.Run(10);
        host.Away(301);
        Assert.Equal([2], news);
        host.Run(10);

        var first = UserProfile.Sessions.GetSessionData(1)!;
        Assert.Equal(318, first.SessionDuration.TotalSeconds, 1.0);
        Assert.Equal((1, "MainMenu,Settings,QuitConfirm-Game"), (first.PlayedTotalLevels, first.ScreenFlow));
        Assert.Equal(301, UserProfile.Sessions.GetSessionData(2)!.InterSessionTime.TotalSeconds, 1.0);
        Assert.Equal(328, UserProfile.GetTotalSessionDuration().TotalSeconds, 1.0);
        Assert.Equal(2, UserProfile.GetMaxSessionPerDay());
    }

    [Fact]
    public void Years_of_sessions_keep_their_sums_in_a_small_file()
    {
        _game.Start();
        var start = _game.Utc.AddDays(-3000);
        for (var id = 2; id <= 3000; id++)
            UserProfile.Sessions.SetSessionData(new()
            {
                SessionId = id,
                StartTime = start.AddDays(Math.Max(9, id)), // eight on the first day
                SessionDuration = TimeSpan.FromMinutes(1),
                TotalPurchase = 1,
                TimeChanged = id == 7 ? 1 : 0,
                ScreenFlow = string.Join(',', Enumerable.Repeat(SettingsScreen.ScreenName, 100)),
            });
        SessionManager.Instance.SetCurrentSession(3000);
        _game.Start(3600).Files.Flush();
        Assert.Equal(3001, UserProfile.Sessions.Count);
        Assert.Equal(2999, UserProfile.Sessions.SessionDetails.Sum(session => session.TotalPurchase));
        Assert.Equal(8, UserProfile.GetMaxSessionPerDay());
        Assert.InRange(new FileInfo(Path.Combine(_game.Folder, "SessionDetails.xml")).Length, 1000, 100_000);
    }

    [Fact]
    public void A_killed_session_is_closed_by_the_next_start()
    {
        var host = _game.Start();
        host.Files.Flush(); // killed: no pause, no quit
        _game.Start(3600);
        var (first, second) = (UserProfile.Sessions.GetSessionData(1)!, UserProfile.Sessions.GetSessionData(2)!);
        Assert.Equal((0, 0), (first.TimeChanged, first.SessionDuration.TotalSeconds));
        Assert.Equal(3600, second.InterSessionTime.TotalSeconds, 2.0);
    }

    [Fact]
    public void A_game_closed_before_its_session_began_prolongs_no_other()
    {
        _game.Quit(_game.Start());
        _game.Quit(_game.Start(3600, runs: 1));
        _game.Start(60);
        Assert.Equal(1.5, UserProfile.Sessions.GetSessionData(1)!.SessionDuration.TotalSeconds, 1.0);
        Assert.Equal(3661, UserProfile.Sessions.GetSessionData(2)!.InterSessionTime.TotalSeconds, 3.0);
    }

    [Fact]
    public void Engagement_is_counted_anew_every_nine_days_and_only_with_consent()
    {
        var host = _game.Start();
        Assert.Equal(0, ProfilePreferences.GAUserSessionCount.Value);
        Constants.IsAgeAbove13 = true;
        var counts = new List<int>();
        foreach (var days in (double[])[0.1, 5, 3.9, 0.2, 0.1])
        {
            host.Away(days * 24 * 3600);
            counts.Add(ProfilePreferences.GAUserSessionCount.Value);
        }

        Assert.Equal([1, 2, 3, 0, 1], counts);
    }

    [Fact]
    public void An_average_day_is_the_sum_by_the_days()
    {
        var host = _game.Start();
        UserProfile.UpdateLevelData(new LevelData { LevelNo = 5, TotalSpentCoin = 31, TotalLevelRetry = 7 });
        UserProfile.CreatenodeWithDefaultValue(2);
        host.Run(58.5);
        var average = PlayerStatistics.GetUserAvgData(2);
        Assert.Equal(30, average.TimeSpent.TotalSeconds, 0.1);
        Assert.Equal(new UserAverageData(15, 1, 0, average.TimeSpent, 3, 0), average);
        Assert.Equal(default, PlayerStatistics.GetUserAvgData(0));
    }

    [Fact]
    public void Playing_days_are_calendar_days()
    {
        var host = _game.Start(12 * 3600 - 60 - SavedGame.Settled);
        Assert.Equal((1, 1), (UserProfile.GetPlayingDay(), UserProfile.GetActivePlayingDay()));
        host.Run(61);
        Assert.Equal(2, UserProfile.GetPlayingDay());
        host.Away(400);
        Assert.Equal(2, UserProfile.GetActivePlayingDay());
        host.Away(400);
        Assert.Equal(2, UserProfile.GetActivePlayingDay());
    }

    [Theory]
    [InlineData(93784.9, "01:02:03:04")]
    [InlineData(59, "00:00:59")]
    [InlineData(-90, "00:-01:-30")]
    public void Spans_have_two_digits_a_part(double seconds, string expected) =>
        Assert.Equal(expected, StoredText.Of(TimeSpan.FromSeconds(seconds)));

    [Theory]
    [InlineData("eu-west-1:11111111-2222-3333-4444-555555555555", "4444-555555555555")]
    [InlineData("11111111-2222-3333-4444-555555555555", "")]
    [InlineData("a:b-c", "")]
    public void Support_knows_players_by_the_end_of_their_id(string id, string expected) =>
        Assert.Equal(expected, UserProfile.GetShortUniqueId(id));
}
