using Marrowbloom.Board;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Arrival;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>From the booster screen through a level to its result and the next level, by taps and keys.</summary>
public sealed class LevelFlowTests : IDisposable
{
    private const int Rainbow = 7;

    private PlayedGame _game = null!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_booster_is_bought_with_one_tap_and_given_back_with_the_next()
    {
        Start(9);
        UserProfile.ResetCoins(20);
        UserProfile.SetPowerCount(Rainbow, 0, false);
        _game.Choose();
        foreach (var (coins, owned, ticks) in new[] { (10, 1, 1), (20, 0, 0), (10, 1, 1) })
        {
            _game.Host.TapPicture("icons/reward-rainbow");
            _game.Host.Run(0.6);
            Assert.Equal((coins, owned, ticks),
                (UserProfile.CoinBalance, UserProfile.GetPowerCount(Rainbow), _game.Host.Count("ui/check")));
        }

        // what was bought stays, and from then on it is one of the player's own
        _game.Host.Back();
        _game.Host.Run(1);
        _game.Choose();
        _game.Host.TapPicture("icons/reward-rainbow");
        _game.Host.Run(0.6);
        Assert.Equal((10, 1), (UserProfile.CoinBalance, UserProfile.GetPowerCount(Rainbow)));
        _game.Play();
        Assert.Equal(0, UserProfile.GetPowerCount(Rainbow));
        Assert.Contains(_game.Level.Grid.Cells, cell => cell.HasPower);
    }

    [Fact]
    public void The_back_key_sends_the_goals_away_and_does_nothing_before_and_after_them()
    {
        Start(9);
        _game.Choose();
        _game.Host.TapText("Play");
        _game.Await(() => LevelFlow.Running is not null);
        while (_game.Top != LevelObjective.ScreenName)
        {
            Assert.Equal((GamePlayUI.ScreenName, false), (_game.Top, _game.Host.Gate.IsOpen));
            _game.Host.Back();
            _game.Host.Step();
        }

        Assert.False(_game.Level.Input.IsOpen);
        _game.Host.Back();
        _game.Host.Run(0.1);
        _game.Host.Back();
        _game.Host.Run(0.8);
        Assert.Equal((GamePlayUI.ScreenName, false), (_game.Top, _game.Level.Input.IsOpen));
        _game.Await(() => _game.Level.Input.IsOpen);
    }

    [Fact]
    public void Who_taps_on_after_the_goals_presses_no_power_in_their_place()
    {
        Start(46);
        _game.Choose();
        _game.Host.TapText("Play");
        _game.Await(() => _game.Top == LevelObjective.ScreenName);
        _game.Host.Skip();
        Assert.Equal((GamePlayUI.ScreenName, true), (_game.Top, _game.Level.Input.IsOpen));
        _game.Host.Run(1);
        _game.Host.TapPicture("icons/tool-row-rocket");
        _game.Host.Run(1);
        Assert.True(_game.Level.PanelPowers.IsPowerInUse || _game.Top != GamePlayUI.ScreenName);
    }

    [Fact]
    public void Boosters_are_locked_on_the_first_levels()
    {
        Start(9);
        UserProfile.CurrentLevel = 5;
        _game.Choose();
        Assert.Equal(3, _game.Host.Count("ui/lock"));
    }

    [Fact]
    public void Nobody_plays_past_the_introduction_of_the_boosters()
    {
        Start(7, "moves 5\ngoals 2 blue\n\n112\n233");
        _game.Play();
        _game.Tap(new(0, 0));
        Answer("LevelComplete", "Next");
        _game.Await("BoostScreen");
        while (_game.Top == "BoostScreen")
        {
            _game.Host.TapText("Play");
            _game.Host.Run(0.05);
        }

        Assert.Equal(("PowerUnlock 1", false), (_game.Top, _game.Host.Says("Great")));
        _game.Await(() => _game.Host.Says("Great"));
        _game.Host.TapText("Great");
        Assert.Equal("BoostScreen", _game.Top);
        Assert.Equal(5, LifeController.Instance.LivesCount);
    }

    [Fact]
    public void A_win_opens_the_next_level_and_gives_the_life_back()
    {
        Start(12, "moves 5\ngoals 2 blue\nstars 10 20 30\n\n112\n233");
        _game.Play();
        Assert.Equal(4, LifeController.Instance.LivesCount);
        _game.Tap(new(0, 0));
        _game.Await("LevelComplete");
        Assert.Equal((5, 13), (LifeController.Instance.LivesCount, UserProfile.LastUnlokedLevel));
        foreach (var (wait, stars) in new[] { (0.45, 0), (0.1, 1), (0.3, 1), (0.1, 2), (0.3, 2), (0.1, 3) })
        {
            _game.Host.Run(wait);
            Assert.Equal(stars, _game.Host.Count("ui/star-full"));
        }

        _game.Host.Run(1);
        _game.Host.TapText("Next");
        _game.Await("BoostScreen");
        Assert.Equal(13, UserProfile.CurrentLevel);
        Assert.Null(StackManager.Instance.Find("GamePlay"));
    }

    [Fact]
    public void A_level_that_was_free_at_its_start_says_nothing_of_a_lost_life()
    {
        Start(12);
        LifeController.Instance.StartInfiniteTimer(30);
        _game.Play();
        _game.Host.Run(40);
        Assert.False(LifeController.Instance.IsInfiniteTimer);
        _game.Host.Back();
        _game.Host.Run(1.2);
        _game.Host.TapText("Leave");
        _game.Host.Run(1.2);
        Assert.False(_game.Host.Says("-1"));
        _game.Host.TapText("Leave");
        _game.Await("LevelFail");
        _game.Host.Run(2);
        Assert.False(_game.Host.Says("You lost a life"));
        Assert.Equal(5, LifeController.Instance.LivesCount);
    }

    [Fact]
    public void The_pause_button_stops_the_level_until_the_player_goes_on()
    {
        Start(12);
        _game.Play();
        _game.Host.TapPicture("ui/round-pause");
        _game.Await("GamePauseScreen");
        Assert.True(_game.Level.IsGamePaused);
        _game.Host.Run(1);
        _game.Host.TapText("Continue");
        _game.Await(() => _game.Level.Input.IsOpen);
        Assert.Equal("GamePlay", _game.Top);
    }

    [Fact]
    public void The_last_tap_hides_pause_and_powers_until_it_brings_more_moves()
    {
        Start(12, "moves 2\ncolours blue\ngoals 900000 points\nlegend P power-jar extra-moves\n\nP11111");
        _game.Play();
        _game.Tap(new(0, 2));
        Assert.Equal((1, false), Shown());

        // the rocket that is there now
        _game.Level.Input.Tap(new(0, 2));
        _game.Host.Step();
        Assert.Equal((0, true), Shown());

        _game.Await(() => _game.Level.Input.IsOpen);
        Assert.Equal((1, false), Shown());

        (int Pauses, bool IsPanelAway) Shown() => (
            _game.Host.Count("ui/round-pause"),
            LevelFlow.Running!.Display.Object.All<PowerPanel>().Single().IsAway);
    }

    [Fact]
    public void A_screen_that_is_turned_in_a_move_still_shows_the_moves_that_it_leaves()
    {
        Start(12, "moves 57\ncolours blue\ngoals 900000 points\n\n1111");
        _game.Play();
        _game.Level.Input.Tap(new(0, 1));
        _game.Host.Step();
        _game.Host.Resize(1920, 1080);
        _game.Host.Step();
        Assert.True(_game.Host.Says("56"));

        _game.Await(() => _game.Level.Input.IsOpen);
        Assert.True(_game.Host.Says("56"));
    }

    [Fact]
    public void The_first_level_leads_from_the_menu_to_the_map_and_its_music()
    {
        Start(1, "moves 5\ngoals 2 blue\n\n112\n233");
        StackManager.Instance.Take(StackManager.Instance.PeekScreen()!);
        AppPreferences.FirstLevelOnLaunch.Delete();
        StackManager.Instance.SpawnUIScreen<MainScene>();
        _game.Host.Run(1);
        Assert.Equal("MainManuBG", _game.Host.Sound.Music.Clip!.Name);
        _game.Host.TapText("Play");
        _game.Await(() => LevelFlow.Running is { Level.Input.IsOpen: true });
        _game.Tap(new(0, 0));
        Answer("LevelComplete", "Next");
        _game.Await(EpisodeScreen.ScreenName);
        _game.Host.Run(2);
        Assert.Equal("EpisodeBG", _game.Host.Sound.Music.Clip!.Name);
    }

    [Fact]
    public void The_last_level_is_followed_by_praise_and_nothing_else()
    {
        const int last = 2490;
        Start(last, "moves 5\ngoals 2 blue\n\n112\n233");
        _game.Play();
        _game.Tap(new(0, 0));
        _game.Await("LevelComplete");
        _game.Host.Run(3);
        Assert.False(_game.Host.TryTapPicture("ui/button-green"));
        Assert.Equal((last, 1), (ScreenPreferences.GameComplete.Value, ScreenPreferences.LastLevelComplete($"{last}").Value));
        Assert.True(StackManager.Instance.EpisodeData.UnlockEpisode);
        _game.Host.TapPicture("ui/round-close");
        _game.Await("EpisodeScreen");
        Assert.Equal(last, UserProfile.LastUnlokedLevel);

        // the map praises the player once
        _game.Await("ComingSoon");
        _game.Host.Run(1);
        Assert.True(_game.Host.Says(Texts.Get("txt_end_won")));
        _game.Host.TapPicture("ui/button-green");
        _game.Await("EpisodeScreen");

        // the frame stays beside the won level, nothing else opens, and the arrow above it tells the same
        _game.Host.Run(6);
        var map = StackManager.Instance.Find<EpisodeScreen>()!.Object.All<EpisodeScrollManager>().Single();
        var frame = map.All<EpisodeScreenFrameMove>().Single();
        Assert.Equal(("EpisodeScreen", true), (_game.Top, _game.Host.Gate.IsOpen));
        Assert.Equal(default, StackManager.Instance.EpisodeData);
        Assert.Equal((frame.StandBeside(last), 0), (frame.Position, map.SideOf(last)));
        Assert.True(map.ButtonOf(last)!.Stars > 0);
        Assert.False(map.CurrentLevelParticle.IsOn);
        Assert.Null(UserProfile.GetLevelData(last + 1));
        _game.Host.TapPicture("ui/arrow");
        _game.Await("ComingSoon");
        Assert.True(_game.Host.Says(Texts.Get("txt_end_won")));
    }

    [Theory]
    [InlineData("5,x,30", "5 30 50 70")]
    [InlineData("", "20 40 60 80")]
    public void A_tuned_list_of_rating_levels_goes_on_by_twenty_and_ends_with_the_last(string text, string first)
    {
        Start(1);
        var levels = Enumerable.Range(1, UserProfile.TotalLevels)
            .Where(level => LevelPrompts.IsRatingLevel(level, LevelPrompts.Read(text))).ToList();
        Assert.Equal((first, UserProfile.TotalLevels), (string.Join(' ', levels.Take(4)), levels[^1]));
    }

    [Fact]
    public void The_way_into_a_level_leaves_its_marks()
    {
        (string Key, int Value)[] marks =
        [
            ("isReplayButtonPress", 0), ("isReplayButtonLevel", 0), ("FirstLaunchLevelPlay", 2),
            ("storyBoard4_display", 1), ("storyBoard5_display", 1), ("loggedEndSP70", 1),
        ];
        Start(70, "moves 1\ngoals 2 blue\n\n112\n233");
        foreach (var mark in marks)
            _game.Host.Preferences.Set(mark.Key, -1);
        _game.Play();
        _game.Tap(new(0, 0));
        Assert.Equal(marks, marks.Select(mark => (mark.Key, _game.Host.Preferences.Get(mark.Key, -1))));
    }

    [Fact]
    public void A_skip_amid_the_fireworks_starts_no_second_ones()
    {
        Start(12, "moves 2\ngoals 2 blue\n\n112\n233");
        _game.Play();
        _game.Level.Input.Tap(new(0, 0));
        _game.Await(() => _game.Host.Says("Well done!"));
        _game.Host.Tap(10, 10);
        _game.Host.Step();
        Assert.Equal((false, true), (_game.Level.Bonus.CanSkip, _game.Host.Says("Well done!")));
        _game.Await("LevelComplete");
    }

    [Fact]
    public void The_power_that_could_still_win_hops_until_the_next_move_begins()
    {
        Start(28, "moves 4\ngoals 3 red\ncolours blue orange\n\n1122\n2211\n6226");
        _game.Play();
        var pictures = LevelFlow.Running!.Display.Object.All<SlotButton>().ConvertAll(button => button.Picture);
        _game.Await(() => pictures.Exists(picture => picture.Scale.X > 1.1f));
        _game.Level.Input.Tap(new(0, 0));
        _game.Host.Run(0.32);
        Assert.All(pictures, picture => Assert.Equal(1, picture.Scale.X, 0.001f));
    }

    [Fact]
    public void Each_lost_try_is_kept_with_what_was_left()
    {
        Start(27, "moves 2\ngoals 7 blue, 3 red\nmarked hard\n\n11.11111\n666.44..");
        foreach (var (column, then, kept) in new[] { (0, 4, "H_5_3"), (3, 0, "H_5_3;H_2_0") })
        {
            _game.Play();
            _game.Tap(new(0, column));
            _game.Tap(new(1, then));
            _game.Await("Rescue");
            _game.Host.Run(1);
            _game.Host.TapPicture("ui/round-close");
            _game.Await("LevelFail");
            Assert.Equal(kept, UserProfile.GetLevelData(27)!.RemainingObjectives);
            _game.Host.Run(1);
            _game.Host.TapText("Try again");
            _game.Await("BoostScreen");
            _game.Host.Run(2.5); // the map's loading picture covers it at first
        }

        Assert.Equal(2, UserProfile.GetLevelData(27)!.TotalLevelRetry);
        Assert.Equal(3, LifeController.Instance.LivesCount);
    }

    [Fact]
    public void Who_loses_to_a_board_without_any_group_is_told_so()
    {
        Start(12, "moves 9\ngoals 30 blue\nlegend S slicer\n\nSSS\n112");
        _game.Play();
        _game.Tap(new(1, 0));
        _game.Await("LevelFail");
        Assert.True(_game.Host.Says("No groups left, and shuffling won’t help."));
    }

    [Fact]
    public void A_power_that_is_used_up_is_bought_without_leaving_the_level()
    {
        Start(12);
        _game.Play();
        UserProfile.ResetCoins(41);
        _game.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        _game.Host.Run(1);
        _game.Host.TapText("42");
        _game.Await("ShopScreen");
        UserProfile.ResetCoins(50);
        _game.Host.Run(1);
        _game.Host.Back();
        Answer("PowerPurchase_Gameplay", "42");
        _game.Await("GamePlay");
        Assert.Equal((8, 3), (UserProfile.CoinBalance, UserProfile.GetPowerCount((int)PanelPower.Hammer)));
        _game.Host.Run(1);
        _game.Host.TapText("3"); // on the panel
        Assert.Equal(PanelPower.Hammer, _game.Level.PanelPowers.Armed);
    }

    [Fact]
    public void The_back_key_pauses_and_a_confirmed_quit_costs_the_one_life()
    {
        Start(12, "moves 5\ngoals 90 blue\n\noooo\noooo");
        _game.Play();
        _game.Host.Back();
        _game.Host.Run(1.1);
        Assert.Equal(("GamePauseScreen", true), (_game.Top, _game.Level.IsGamePaused));
        _game.Host.Back();
        _game.Host.Run(1);
        Assert.Equal(("GamePlay", false), (_game.Top, _game.Level.IsGamePaused));

        UserProfile.SetPowerCount((int)PanelPower.Hammer, 1, false);
        _game.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        _game.Host.Back();
        _game.Host.Run(1);
        Assert.Equal("GamePlay", _game.Top);
        _game.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);

        _game.Host.Run(1);
        _game.Host.Back();
        _game.Host.Run(1.1);
        Quit();
        _game.Await("EpisodeScreen");
        Assert.Equal(4, LifeController.Instance.LivesCount);
        Assert.Equal(1, UserProfile.GetLevelData(12)!.TotalLevelRetry);
    }

    [Fact]
    public void Who_taps_Leave_twice_is_still_asked()
    {
        Start(12);
        _game.Play();
        StackManager.Instance.SpawnUIScreen("GamePauseScreen");
        _game.Host.Run(1.1);
        _game.Host.TapText("Leave");
        _game.Host.Run(0.5);
        Assert.Equal("QuitConfirm-Level", _game.Top);
        _game.Host.TapText("Leave");
        _game.Host.Run(1);
        Assert.Equal("QuitConfirm-Level", _game.Top);
        _game.Host.TapText("Leave");
        _game.Await("LevelFail");
    }

    [Fact]
    public void Who_leaves_a_level_amid_a_hint_comes_to_the_map()
    {
        Start(12);
        _game.Play();
        StackManager.Instance.SpawnUIScreen("StripeHelp");
        _game.Host.Run(1);
        StackManager.Instance.SpawnUIScreen("GamePauseScreen");
        _game.Host.Run(1.1);
        Quit();
        _game.Host.Run(3);
        Assert.Equal(("EpisodeScreen", true), (_game.Top, StackManager.Instance.PeekScreen()!.IsShown));
        Assert.Null(StackManager.Instance.Find("GamePlay"));
    }

    [Fact]
    public void A_level_that_can_not_be_read_costs_no_life_and_leads_to_the_map()
    {
        Start(12);
        _game.Spoil(40);
        UserProfile.LastUnlokedLevel = UserProfile.CurrentLevel = 40;
        _game.Choose();
        _game.Host.TapText("Play");
        _game.Await("CommonPopup");
        Assert.Equal(5, LifeController.Instance.LivesCount);
        _game.Host.Run(2);
        _game.Host.Back();
        _game.Host.Run(1);
        Assert.Equal("EpisodeScreen", _game.Top);
    }

    private void Start(int newest, string sketch = "moves 10\ngoals 90 blue\n\noooo\noooo") => _game = new PlayedGame(newest, sketch);

    private void Answer(string window, string text) => _game.Answer(window, text);

    /// <summary>From the pause window over the result to the map.</summary>
    private void Quit()
    {
        _game.Host.TapText("Leave");
        Answer("QuitConfirm-Level", "Leave");
        _game.Await("LevelFail");
        _game.Host.Run(1);
        _game.Host.Back();
    }
}
