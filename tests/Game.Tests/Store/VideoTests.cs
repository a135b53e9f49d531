/*
 * Drives the game through its videos, either by tapping the windows or by emitting the completed
 * signal, which skips the advert's windows. Each test builds its game from a level number, a
 * sketched board and the services, at times wrapped in Faults that slow or refuse a call, before
 * it touches Host. It then lets time pass with Run or Await and checks the top window, the lives,
 * the stock of powers or the board.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Rescue;
using Marrowbloom.Game.Spare.Parts;
using Marrowbloom.Game.Store.Adverts;
using Marrowbloom.Game.Store.Adverts.Videos;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Store;

/// <summary>
/// The videos of the booster screen, the offer and the lives, and the interstitials, as a player meets them.
/// </summary>
public sealed class VideoTests : IDisposable
{
    /// <summary>
    /// Starts with a blank line because the tests put the moves and goals in front of it. The two
    /// 1s at the top left are a blue pair, so a tap at (0, 0) clears exactly two blue pieces.
    /// </summary>
    private const string Board = "\n\n112ooo\noooooo\noooooo";

    private readonly GameServices _services = new();

    /// <summary>
    /// Stays null until the test assigns it, so Host can't be used before that.
    /// </summary>
    private PlayedGame _game = null!;

    private GameHost Host => _game.Host;

    /// <summary>
    /// The game goes first because it still runs on the services.
    /// </summary>
    public void Dispose()
    {
        _game.Dispose();
        _services.Dispose();
    }

    /// <summary>
    /// Taking five lives leaves none, so the level can't open and the video is offered instead. The
    /// count is already 1 while the thanks are showing and still 1 at the booster screen, so the
    /// life is paid once, and level 7 is still the current one.
    /// </summary>
    [Fact]
    public void A_video_for_a_life_pays_at_once_and_leads_to_the_level_that_waited()
    {
        _game = new(7, "moves 5" + Board, _services);
        LifeController.Instance.ReduceLife(5);
        StackManager.Instance.Find<EpisodeScreen>()!.OpenBoostScreen(7);
        Host.Run(1);
        Host.TapText("Watch");
        _game.Await("WatchVideoReward");
        Assert.Equal(1, LifeController.Instance.LivesCount);
        _game.Await("BoostScreen");
        Assert.Equal((1, 7), (LifeController.Instance.LivesCount, UserProfile.CurrentLevel));
    }

    /// <summary>
    /// The tap at (0, 0) spends the only move with the goal far off, which brings the offer. A
    /// detour through the error window must leave the offer usable. The video then lifts the moves
    /// from 0 to 3, with no coins taken and just the one life spent on the start.
    /// </summary>
    [Fact]
    public void The_offer_s_video_gives_three_moves_once_and_the_booster_screen_beneath_takes_nothing()
    {
        _game = new(12, "moves 1\ngoals 90 blue" + Board, _services);
        _game.Play();
        var (coins, level) = (UserProfile.CoinBalance, _game.Level);
        _game.Tap(new(0, 0));
        _game.Await("Rescue");
        StackManager.Instance.Find<RescueScreenNew>()!.LeaveFor(RescueVideoError.ScreenName);
        Host.Run(1);
        Host.TapText("OK");
        Host.Run(1);
        Host.TapText("+3 moves");
        _game.Await("WatchVideoReward");
        _game.Await(() => level.Input.IsOpen);
        Host.Run(5);
        Assert.Equal((3, coins, 4),
            (_game.Level.MoveCount, UserProfile.CoinBalance, LifeController.Instance.LivesCount));

        // Cuts the three moves to one, so that the next tap on any group brings the offer back,
        // now without a video.
        level.MoveCount = 1;
        _game.Tap(level.Grid.Cells.First(cell => level.Groups.GroupOf(cell).Count > 1).Place);
        _game.Await("Rescue");
        Assert.Equal((0, true), (Host.Count("icons/video"), Host.Says("15")));
    }

    /// <summary>
    /// The first board has o cells that can take the rainbow. The second is four coloured pieces,
    /// so the power waits in Gifts. Either way the stock in the profile stays as it was, since the
    /// power goes to the level.
    /// </summary>
    [Theory]
    [InlineData("moves 9\ngoals 90 blue" + Board, true)]
    [InlineData("moves 9\ngoals 90 blue\n\n11\n22", false)]
    public void The_booster_video_starts_the_level_and_its_power_comes_when_there_is_room(string sketch, bool comes)
    {
        _game = new(7, sketch, _services);
        var stock = UserProfile.GetPowerCount(7);
        _game.Choose();
        Host.TapPicture("icons/video");
        _game.Await(() => LevelFlow.Running is { Level.Input.IsOpen: true });

        Assert.Equal(comes ? 1 : 0, _game.Level.Grid.Cells.Count(cell => cell.Piece?.Power == PowerKind.Rainbow));
        Assert.Equal(comes ? 0 : 1, _game.Level.Gifts.Count);
        Assert.Equal((4, stock), (LifeController.Instance.LivesCount, UserProfile.GetPowerCount(7)));
        Assert.False(BoosterVideo.Instance.Button.IsShown());
    }

    /// <summary>
    /// Show is held for three seconds and the shop opens after one, so it lies above the booster
    /// screen when the video arrives.
    /// </summary>
    [Fact]
    public void A_shop_that_was_opened_before_a_slow_video_came_does_not_hold_its_level_up()
    {
        var slow = new Faults(_services) { Rule = call => call.Operation == "Show" ? Fault.Hold(3) : null };
        _game = new(7, "moves 9\ngoals 90 blue" + Board, slow);
        _game.Choose();
        Host.TapPicture("icons/video");
        Host.Run(1);
        StackManager.Instance.OpenCoinShopScreen("BoostScreen7");

        _game.Await(() => LevelFlow.Running is { Level.Input.IsOpen: true });
    }

    /// <summary>
    /// Both outcomes take three seconds. At 2.5 the booster screen is still on top with the gate
    /// shut; afterwards either the advert stands there or the refusal hands the input back.
    /// </summary>
    [Theory]
    [InlineData(false, "HouseAdvert")]
    [InlineData(true, "BoostScreen")]
    public void A_slow_video_keeps_the_input_until_it_stands_or_is_refused(bool isRefused, string top)
    {
        var fault = (isRefused ? Fault.Fail : Fault.None) with { SecondsThere = 3 };
        var slow = new Faults(_services) { Rule = call => call.Operation == "Show" ? fault : null };
        _game = new(7, "moves 9\ngoals 90 blue" + Board, slow);
        _game.Choose();
        Host.TapPicture("icons/video");
        Host.Run(2.5);
        Assert.Equal(("BoostScreen", false), (_game.Top, Host.Gate.IsOpen));
        _game.Await(() => Host.Gate.IsOpen);
        Assert.Equal(top, _game.Top);
    }

    /// <summary>
    /// The signal comes without a video window, first before a level is opened and then during one.
    /// Each time the stock must grow by one, hence the running ++stock.
    /// </summary>
    [Theory]
    [InlineData(RewardKey.Booster, 7)]
    [InlineData(RewardKey.Rescue, 6)]
    public void A_video_pays_although_the_player_has_gone_elsewhere(RewardKey key, int power)
    {
        _game = new(7, "moves 9\ngoals 90 blue" + Board, _services);
        var stock = UserProfile.GetPowerCount(power);
        foreach (var place in (Action[])[() => { }, _game.Play])
        {
            place();
            AdMobController.Instance.OnAdVideoCompleted.Emit(key);
            Assert.Equal(++stock, UserProfile.GetPowerCount(power));
        }
    }

    [Fact]
    public void A_video_that_ends_after_its_tournament_pays_a_power_that_can_be_kept()
    {
        _game = new(40, "moves 9\ngoals 90 blue" + Board, _services);
        // A power other than number 7 would leave the total short of stock + 12. If one draw in
        // three is a rocket, twelve independent draws miss it with a chance of (2/3)^12, under one
        // percent.
        var stock = UserProfile.GetPowerCount(7);
        // one in three is a rocket
        for (var video = 0; video < 12; video++)
        {
            StackManager.Instance.SpawnUIScreen(TournamentKind.Five.ScreenName(LevelTournament_Boost.Suffix));
            Host.Run(1);
            AdMobController.Instance.OnAdVideoCompleted.Emit(RewardKey.Booster);
            Host.Run(1);
        }

        Assert.Equal(stock + 12, UserProfile.GetPowerCount(7));
    }

    /// <summary>
    /// No time passes between the tap and the signal, so both ask for the level in the same moment.
    /// Four lives left means that one start was paid for; a second would leave three.
    /// </summary>
    [Fact]
    public void A_video_that_ends_as_Play_is_pressed_starts_no_second_level()
    {
        _game = new(7, "moves 9\ngoals 90 blue" + Board, _services);
        _game.Choose();
        Host.TapText("Play");
        AdMobController.Instance.OnAdVideoCompleted.Emit(RewardKey.Booster);
        Host.Run(1);

        Assert.Equal(4, LifeController.Instance.LivesCount);
    }

    /// <summary>
    /// Every cell is taken at the start, so the rainbow waits in Gifts until clearing the pair of
    /// 1s frees cells for it.
    /// </summary>
    [Fact]
    public void A_power_that_found_no_room_comes_after_the_move_that_makes_some()
    {
        _game = new(7, "moves 9\ngoals 90 blue\n\n1122\nww..", _services);
        _game.Choose();
        Host.TapPicture("icons/video");
        _game.Await(() => LevelFlow.Running is { Level.Input.IsOpen: true });
        Assert.Single(_game.Level.Gifts);
        _game.Tap(new(0, 0));
        Assert.Single(_game.Level.Grid.Cells, cell => cell.Piece?.Power == PowerKind.Rainbow);
    }

    /// <summary>
    /// With powers 7 and 8 turned off before the video is tapped, the gift is three moves, 9 + 3 =
    /// 12. It applies at once even on a full board, where a power would have to wait.
    /// </summary>
    [Fact]
    public void Extra_moves_from_a_video_need_no_pieces()
    {
        _game = new(9, "moves 9\ngoals 90 blue\n\n11\n22", _services);
        _game.Choose();
        ProfilePreferences.PowerStatus(7).Value = ProfilePreferences.PowerStatus(8).Value = false;
        Host.TapPicture("icons/video");
        _game.Await(() => LevelFlow.Running is { Level.Input.IsOpen: true });
        Assert.Equal(12, _game.Level.MoveCount);
    }

    /// <summary>
    /// The hand keeps its scale of 1 over the booster screen and drops to 0 once the thanks have
    /// opened. At level 12 the gift is a bomb, which goes on the board without touching the stock
    /// of power 8.
    /// </summary>
    [Fact]
    public void The_window_of_thanks_starts_the_level_once_with_its_booster_and_hides_a_hand()
    {
        _game = new(12, "moves 9\ngoals 90 blue" + Board, _services);
        var (hand, stock) = (new GameObject(Host.Root), UserProfile.GetPowerCount(8));
        hand.Add(new BoostHandHide(hand, "Boost", isContainsCheck: true));
        _game.Choose();
        Assert.Equal(1, hand.Scale.X);
        StackManager.Instance.SpawnUIScreen<BoostScreen_WatchVideo>(popup => popup.IsWatchVideoScreen = false);
        Host.Run(1);
        Host.TapText("Great");
        _game.Await(() => LevelFlow.Running is { Level.Input.IsOpen: true });

        Assert.Single(_game.Level.Grid.Cells, cell => cell.Piece?.Power == PowerKind.Bomb);
        Assert.Equal((4, stock, 0f), (LifeController.Instance.LivesCount, UserProfile.GetPowerCount(8), hand.Scale.X));
    }

    /// <summary>
    /// Deleting the preference makes the hint due again, yet level 12 shows none and level 13 does.
    /// The tap goes to the button's pixels, so it has to get through the hint lying above. Opening
    /// the booster screen a second time must not bring the hint back.
    /// </summary>
    [Theory]
    [InlineData(12, "BoostScreen")]
    [InlineData(13, "VideoButtonHelp")]
    public void The_hint_has_one_chance_and_lets_the_button_through(int level, string top)
    {
        _game = new(level, "moves 5" + Board, _services);
        AdPreferences.BoostVideoBtnHelp.Delete();
        _game.Choose();
        Assert.Equal(top, _game.Top);
        Host.Run(1);
        var button = Host.View.ToPixels(BoosterVideo.Instance.Shown!.WorldPosition);
        Host.Tap(button.X, button.Y);
        _game.Await("HouseAdvert");
        Host.Run(1);
        Host.Back();
        Assert.Equal("BoostScreen", _game.Top);
        Host.Run(1);
        Host.Back();
        _game.Choose();
        Assert.Equal("BoostScreen", _game.Top);
    }

    /// <summary>
    /// The flag and the window size are set before the booster screen opens, so its layout is built
    /// with both. The largest Y of the hint's box, taken to world units, may not pass half the
    /// world's height.
    /// </summary>
    [Fact]
    public void The_hint_stays_inside_a_low_window_that_has_the_friends_below_the_booster_screen()
    {
        _game = new(13, "moves 5" + Board, _services);
        Constants.IsFacebookAvailable = true;
        AdPreferences.BoostVideoBtnHelp.Delete();
        Host.Resize(1280, 700);
        _game.Choose();
        Host.Run(1);
        var hint = StackManager.Instance.Find<VideoButtonHelp>()!.Object.All<MarloSpeaks>().Single();
        Assert.InRange(hint.Box.Under(hint.WorldMatrix).Most.Y, 0, GameView.WorldHeight / 2);
    }

    /// <summary>
    /// The same tap wins with a goal of 2 blue and loses with 90. A loss first brings the offer to
    /// go on, which Back declines.
    /// </summary>
    [Theory]
    [InlineData("goals 2 blue", "LevelComplete", 0.5, "ui/star-full")]
    [InlineData("goals 90 blue", "LevelFail", 0.4, "ui/heart-empty")]
    public void A_result_waits_for_its_interstitial(string goals, string result, double after, string later)
    {
        _game = new(12, $"moves 1\n{goals}{Board}", _services);
        Host.Run(31 * 60, 0.05);
        Admanager.Instance.ShowGenericVideoAd(); // only loads
        _game.Play();
        _game.Tap(new(0, 0));
        if (result == "LevelFail")
        {
            Host.Run(2);
            Host.Back();
        }

        _game.Await(result);
        // Measures from the result's opening to the advert, 0.5 or 0.4 seconds with 0.05 either
        // way. When the result is back on top its star or heart must still be missing, and two
        // seconds later it must be there, which shows that the animation did not play behind the
        // advert.
        var opened = Host.Clock.Game;
        _game.Await("HouseAdvert");
        Assert.InRange(Host.Clock.Game - opened, after - 0.05, after + 0.05);
        _game.Await(result);
        Assert.Equal(0, Host.Count(later));
        Host.Run(2);
        Assert.NotEqual(0, Host.Count(later));
    }
}
