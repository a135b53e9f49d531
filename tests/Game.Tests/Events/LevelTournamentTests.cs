using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.LevelTournaments.Slots;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Store.Adverts;
using Marrowbloom.Game.Store.Adverts.Banners;
using Marrowbloom.Game.Store.Adverts.Videos;
using Marrowbloom.Game.Tests.Levels;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Game.Tests.Events;

public sealed class LevelTournamentTests : IDisposable
{
    private EventGame _game = null!;
    private TournamentKind _kind = null!;

    private string Boost => _kind.ScreenName("Boost");

    private static string MainRecords =>
        string.Join(' ', UserProfile.LevelDetails.Select(
            level => $"{level.LevelNo}:{level.LevelScore}:{level.LevelStar}:{level.TotalLevelRetry}"));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(5, 25, 3600)]
    [InlineData(10, 50, 7200)]
    public void All_levels_are_played_to_the_chest_which_pays_once_though_the_game_is_killed(
        int levels, int coins, int endless)
    {
        Enter(levels);
        var (records, before) = (MainRecords, UserProfile.CoinBalance);
        WinUpTo(levels);
        _game.Await(() => _game.Top == _kind.ScreenName("Complete"));
        _game.Run(0.1);
        Assert.Equal(before + coins, UserProfile.CoinBalance);
        Assert.InRange((StoredMoment.Read(
            ProfilePreferences.InfiniteTimer.Value)!.Value - _game.Host.Clock.Utc).TotalSeconds, endless - 6, endless);

        _game.Await(_kind.ScreenName("Complete"));
        var map = StackManager.Instance.Find<EpisodeScreen>()!.Object.All<EpisodeScrollManager>().Single();
        Assert.True(map.CurrentLevelParticle.IsOn);
        _game.Run(4); // until all prizes lie in their row
        Assert.Equal((_kind.ScreenName("Complete"), true), (_game.Top, _game.Host.Says($"{coins}")));
        _game.Kill();
        _game.OpenMap();
        _game.Run(8);
        Assert.Equal(
            (before + coins, records, 40), (UserProfile.CoinBalance, MainRecords, UserProfile.LastUnlokedLevel));
        Assert.True(EventGame.Tournament is { IsOpen: false, RepeatTime.IsRunning: true });
    }

    [Theory]
    [InlineData(5, 25, true)]
    [InlineData(5, 25, false)]
    [InlineData(10, 50, false)]
    public void Who_closes_the_game_after_the_last_win_has_the_chest(int levels, int coins, bool isInTime)
    {
        Enter(levels);
        WinUpTo(levels - 1);
        var before = UserProfile.CoinBalance;
        _game.WinUpToBonus(Boost, isInTime ? null : RunOut);
        _game.Kill();
        Assert.Equal((before + coins, false, isInTime),
            (UserProfile.CoinBalance, EventGame.Tournament.IsOpen, EventGame.Tournament.RepeatTime.IsRunning));
        _game.Kill();
        Assert.Equal(before + coins, UserProfile.CoinBalance);
    }

    [Fact]
    public void Nobody_plays_again_for_a_chest_that_they_have_though_the_preferences_are_lost()
    {
        Enter(5);
        WinUpTo(5);
        _game.Await(() => _game.Top == _kind.ScreenName("Complete"));
        _game.LosePreferences();
        Assert.Equal((false, true), (EventGame.Tournament.IsOpen, EventGame.Tournament.RepeatTime.IsRunning));
    }

    [Theory]
    [InlineData(5, 3, 1)]
    [InlineData(10, 6, 6)]
    public void A_loss_sends_the_five_back_and_lets_the_ten_try_again(int levels, int lost, int next)
    {
        Enter(levels);
        WinUpTo(lost - 1);
        _game.Lose(Boost);
        _game.Answer(_kind.ScreenName("LevelFailed"), "Try again");
        _game.Run(1);
        var map = StackManager.Instance.Find<EpisodeScreen>()!.Object;
        Assert.Equal(lost - 1, Ticks());
        _game.Await(Boost);
        Assert.Equal((next, next - 1, 4), (UserProfile.CurrentLevel, Ticks(), LifeController.Instance.LivesCount));
        Assert.Equal(levels == 5 ? 1 : 0, TournamentPreferences.Retries.Value);

        int Ticks() => map.All<UiImage>().Count(image => image is { IsShown: true, Sprite.Name: "ui/check" });
    }

    [Fact]
    public void A_level_of_the_event_that_waited_for_a_life_does_not_open_on_the_main_map()
    {
        Enter(10);
        LifeController.Instance.ReduceLife(5);
        _game.Choose();
        _game.Run(1);
        Assert.IsType<ILifeScreen>(StackManager.Instance.PeekScreen(), exactMatch: false);
        StackManager.Instance.PeekScreen()!.Close();
        _game.Run(1);
        EpisodeScreen.LeaveEvent();
        _game.Run(3);
        LifeController.Instance.AddLife(1, isNewCycle: false);
        StackManager.Instance.Find<EpisodeScreen>()!.CheckForBoostScreen();
        _game.Run(3);
        Assert.Equal((EpisodeScreen.ScreenName, 40), (_game.Top, UserProfile.CurrentLevel));
    }

    [Fact]
    public void Each_win_of_the_five_is_counted_once_on_the_way_to_the_next()
    {
        Enter(5);
        _game.Choose();
        foreach (var count in (string[])["1/5", "2/5"])
        {
            _game.Win(Boost);
            _game.Await(() => Shows(count));
            _game.Run(0.8);
            Assert.True(GameUIController.Instance.IsLoading && Shows(count), $"{count} goes before it is read");
            _game.Await(Boost);
            Assert.False(Shows(count));
        }

        StackManager.Instance.PeekScreen()!.Close();
        EpisodeScreen.LeaveEvent();
        _game.Run(1);
        Assert.False(Shows("2/5"));

        bool Shows(string count) => _game.Host.Root.All<UiText>().Exists(text => text.Text == count);
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(10, 3)]
    public void After_a_kill_in_level_3_the_five_begin_again_and_the_ten_go_on(int levels, int next)
    {
        Enter(levels);
        WinUpTo(2);
        _game.Play(Boost);
        _game.Kill();
        _game.OpenMap();
        _game.Run(3);
        _game.Await(EpisodeScreen.ScreenName);
        Assert.True(UserProfile.IsMainMap);
        _game.Host.TapPicture(SmallPicture.Of(_kind.Badge));
        _game.Run(3);
        Assert.Equal((_kind, next), (TournamentManager.Instance.Entered, LevelPlan.Newest));
    }

    [Theory]
    [InlineData(20000, true)]
    [InlineData(16200, false)]
    public void An_early_completion_is_followed_by_a_run_with_other_levels(int secondsLeft, bool isRepeated)
    {
        Enter(5);
        _game.Host.Back();
        var tournament = EventGame.Tournament;
        _game.Host.Away(tournament.Time.Left.TotalSeconds - secondsLeft);
        tournament.Complete();
        _game.Host.Away(8930);
        _game.Run(2);
        Assert.False(tournament.IsOpen);
        _game.Run(10);
        Assert.Equal(isRepeated, tournament.IsOpen);
        Assert.Equal(1, _game.Device.Cloud.ScanAll(Tables.LevelTournaments).Single().Int("Total_Completed"));
        if (!isRepeated)
            return;
        Assert.True(IsMarked());
        _game.Answer(_kind.ScreenName("Start"), "Play");
        Assert.Equal("Level5_1_1/upper/Level-1", LevelPlan.Running!.PathOf(1));
        _game.Await(EpisodeScreen.ScreenName);
        _game.Host.Back();
        _game.Run(3);
        Assert.False(IsMarked());

        static bool IsMarked() => StackManager.Instance.Find<EpisodeScreen>()!.Object.All<UiImage>().Exists(
            image => image.IsShown && image.Sprite?.Name == SmallPicture.Of("icons/event-replay"));
    }

    [Theory]
    [InlineData("test", true)]
    [InlineData("live", false)] // there no run begins in the last two hours
    public void Who_comes_back_in_the_events_last_hour_may_find_another_run(string backend, bool isOpen)
    {
        Enter(5);
        var left = EventGame.Tournament.Time.Left.TotalSeconds;
        EventGame.Tournament.Complete();
        _game.Device.Settings.Add(new("Backend", backend));
        _game.Device.Start(secondsLater: left - 3600).Settle();
        Assert.Equal(isOpen, EventGame.Tournament.IsOpen);
    }

    [Fact]
    public void In_the_last_second_of_the_wait_the_button_leads_into_the_next_run()
    {
        Enter(5);
        _game.Host.Back();
        _game.Run(3);
        var wait = EventGame.Tournament.RepeatTime;
        EventGame.Tournament.Complete();
        _game.Host.Away(wait.Left.TotalSeconds - 5);
        _game.Await(() => wait.Left.TotalSeconds < 0.9);
        _game.Host.TapPicture(SmallPicture.Of(_kind.Badge + "-off"));
        _game.Await(() => TournamentManager.Instance.Entered is not null);
        Assert.Equal("Level5_1_1/upper/Level-1", LevelPlan.Running!.PathOf(1));
    }

    [Fact]
    public void Shuffled_levels_keep_their_order_in_a_repeat_run_over_restarts()
    {
        Enter(5);
        TournamentPreferences.FirstPass(_kind, 1).Value = "1_1:1_2";
        TournamentPreferences.LastPlayed(_kind).Delete();
        var slots = EventGame.Tournament.Slots;
        slots.GetNewLevelSlotId(_kind, playersLevel: 40);
        var order = slots.RandomlevelDetails;
        EventGame.Tournament.Complete();
        foreach (var secondsLater in (int[])[60, 9000, 60])
        {
            _game.Device.Start(secondsLater: secondsLater).Settle();
            Assert.Equal(order, EventGame.Tournament.Slots.RandomlevelDetails);
        }

        Assert.True(EventGame.Tournament.IsOpen);
    }

    [Fact]
    public void Three_repeats_are_the_most_and_each_is_paid()
    {
        Enter(5);
        var (before, runs) = (UserProfile.CoinBalance, 0);
        for (; EventGame.Tournament.IsOpen && runs < 9; runs++)
        {
            EventGame.Tournament.Complete();
            _game.Device.Start(secondsLater: 9000).Settle();
        }

        Assert.Equal((4, before + 4 * 25), (runs, UserProfile.CoinBalance));
    }

    [Fact]
    public void When_the_time_is_up_no_level_begins_and_the_player_is_led_back()
    {
        Enter(10);
        WinUpTo(1);
        _game.Await(Boost);
        _game.Host.Away(EventGame.Tournament.Time.Left.TotalSeconds + 1);
        _game.Answer(Boost, "Play");
        _game.Answer("LevelTournament_Closed", "OK");
        Assert.True(UserProfile.IsMainMap);
        Assert.Equal((40, 5), (UserProfile.CurrentLevel, LifeController.Instance.LivesCount));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(10)]
    public void A_level_that_ends_when_the_time_is_up_promises_nothing_more(int levels)
    {
        Enter(levels);
        WinUpTo(2);
        if (levels == 5)
        {
            var level = _game.Play(Boost);
            Assert.False(EventStakes.Instance.Of(level).IsEmpty);
            RunOut();
            Assert.True(EventStakes.Instance.Of(level).IsEmpty);
            LevelFlow.Running!.OnLevelQuit();
            _game.Answer("LevelTournament_5_LevelFailed", "OK");
        }
        else
        {
            _game.Win(Boost, RunOut);
            _game.Await("LevelTournament_10_LevelComplete");
            Assert.True(_game.Host.Says("Well done!"));
            _game.Answer("LevelTournament_10_LevelComplete", "Next");
        }

        _game.Answer("LevelTournament_Closed", "OK");
    }

    [Fact]
    public void An_event_that_ran_out_unseen_leaves_nothing_to_the_next()
    {
        Enter(10);
        WinUpTo(2);
        _game.Await(Boost);
        StackManager.Instance.PeekScreen()!.Close();
        EpisodeScreen.LeaveEvent();
        _game.Host.Away(14 * 24 * 3600);
        _game.Run(2);
        _game.Device.Sync();
        _game.Answer(_kind.ScreenName("Start"), "Play");
        Assert.Equal(1, LevelPlan.Newest);
    }

    [Fact]
    public void Endless_lives_of_the_chest_run_from_when_its_window_is_closed()
    {
        Enter(5);
        WinUpTo(5);
        _game.Await(_kind.ScreenName("Complete"));
        _game.Run(1800);
        _game.Answer(_kind.ScreenName("Complete"), "Great");
        Assert.Equal(
            3600, (LifeController.Instance.RefillTimer - _game.Host.Clock.Utc).TotalSeconds, tolerance: 10);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(10)]
    public void Who_loses_to_a_board_without_any_group_is_told_so(int levels)
    {
        Enter(levels);
        var drawn = new OwnLevels(Path.Combine(_game.Device.Folder, "levels"));
        foreach (var path in TournamentLevelSlots.Packaged[0].Paths)
            drawn.Draw(path, "moves 9\ngoals 30 blue\nlegend S slicer\n\nSSS\n112");
        _game.Choose();
        _game.Play(Boost).Input.Tap(new(1, 0));
        _game.Await(_kind.ScreenName("LevelFailed"));
        Assert.True(_game.Host.Says("No groups left, and shuffling won’t help."));
    }

    [Fact]
    public void A_level_that_is_missing_costs_no_life()
    {
        Enter(5);
        ProfilePreferences.LevelTournamentDetails.Value = "Level_5:5:9_9";
        _game.Device.Start().Settle();
        _game.OpenMap();
        TournamentManager.Instance.StartTournamentLevels();
        _game.Choose();
        _game.Answer(Boost, "Play");
        Assert.Equal(("CommonPopup", 5), (_game.Top, LifeController.Instance.LivesCount));
    }

    [Fact]
    public void A_video_starts_a_level_as_Play_does_and_brings_a_rainbow_or_a_rocket()
    {
        Enter(5);
        WatchVideo();
        _game.Await(() => LevelFlow.Running is { Level.Input.IsOpen: true });
        var power = Assert.Single(LevelFlow.Running!.Level.Grid.Cells, cell => cell.HasPower).Piece!.Power;
        Assert.True(power is PowerKind.Rainbow or PowerKind.HorizontalRocket);
        Assert.Equal((1, 4), (ProfilePreferences.TournamentLevelStarted.Value, LifeController.Instance.LivesCount));
    }

    [Fact]
    public void A_video_that_ends_after_the_tournament_starts_no_level()
    {
        Enter(5);
        WatchVideo(() => _game.Host.Away(EventGame.Tournament.Time.Left.TotalSeconds + 1));
        _game.Await("LevelTournament_Closed");
        Assert.Equal((null, 5), (LevelFlow.Running, LifeController.Instance.LivesCount));
    }

    [Theory]
    [InlineData(true, "LevelTournament_10_LevelComplete", "Next", "bgsound")]
    [InlineData(false, "LevelTournament_10_LevelFailed", "Try again", "LevelTournament10_LevelFailed audio source")]
    public void A_result_of_the_ten_asks_for_a_banner_and_has_its_own_music_until_the_map(
        bool isWon, string window, string button, string music)
    {
        Enter(10, new VerificationDetails("bannerads_enable", "true"));
        var host = _game.Host;
        var ofTheMap = host.Sound.Music.Clip;
        _game.Choose();
        Assert.False(BannerAdController.Instance.IsRequestForLoad);
        if (isWon)
            _game.Win(Boost);
        else
            _game.Lose(Boost);
        _game.Await(window);
        _game.Run(3);
        Assert.True(BannerAdController.Instance.IsRequestForLoad);
        Assert.NotNull(host.Sound.Music.Clip);
        Assert.Same(host.Music.Find(music), host.Sound.Music.Clip);
        _game.Answer(window, button);
        _game.Run(4);
        Assert.Same(ofTheMap, host.Sound.Music.Clip);
    }

    [Fact]
    public void The_share_button_of_a_result_asks_for_a_connection_first()
    {
        Enter(10);
        _game.Choose();
        _game.Win(Boost);
        _game.Await("LevelTournament_10_LevelComplete");
        _game.Run(2);
        _game.Host.TapPicture("icons/share");
        _game.Await(() => StackManager.Instance.Find<IConnectWindow>() is not null);
    }

    /// <summary>Stands in for the film, which has tests of its own.</summary>
    private void WatchVideo(Action? meanwhile = null)
    {
        _game.Choose();
        _game.Await(Boost);
        _game.Run(2);
        StackManager.Instance.Find<VideoButtonHelp>()?.Close();
        _game.Await(Boost);
        Assert.Single(StackManager.Instance.PeekScreen()!.Object.All<VideoButton>());
        meanwhile?.Invoke();
        AdMobController.Instance.OnAdVideoCompleted.Emit(RewardKey.Booster);
    }

    private void Enter(int levels, params VerificationDetails[] settings)
    {
        _kind = levels == 5 ? TournamentKind.Five : TournamentKind.Ten;
        _game = new EventGame(levels == 5 ? EventGame.FiveBegin : EventGame.TenBegin, 40, settings);
        _game.OpenMap();
        _game.Answer(_kind.ScreenName("Start"), "Play");
        _game.Run(3);
        Assert.Equal((EpisodeScreen.ScreenName, _kind), (_game.Top, TournamentManager.Instance.Entered));
    }

    // in a level
    private void RunOut()
    {
        _game.Host.Away(EventGame.Tournament.Time.Left.TotalSeconds + 1);
        _game.Run(1);
        _game.Host.Back(); // the pause
        _game.Run(1);
    }

    private void WinUpTo(int last)
    {
        _game.Choose();
        for (var level = 1; level <= last; level++)
        {
            _game.Win(Boost);
            if (_kind == TournamentKind.Ten && level < 10)
                _game.Answer("LevelTournament_10_LevelComplete", "Next");
        }
    }
}
