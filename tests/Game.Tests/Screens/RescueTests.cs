using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Rescue;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>The offer to go on after the last move, and the ways that it gives.</summary>
public sealed class RescueTests : IDisposable
{
    // far from its goal
    private const string OneMove = "moves 1\ngoals 90 blue\n\n11oooo\noooooo\noooooo";

    private PlayedGame _game = null!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Coins_buy_five_more_moves_at_a_rising_price()
    {
        Play(OneMove);
        UserProfile.ResetCoins(11);
        _game.Tap(new(0, 0));
        _game.Answer("Rescue", "+5 moves");
        _game.Await("ShopScreen");
        Assert.Equal(11, UserProfile.CoinBalance);
        _game.Host.Run(2);
        _game.Host.Back();
        foreach (var price in new[] { 12, 15, 18, 21, 24, 27, 30, 30 })
        {
            UserProfile.ResetCoins(price);
            _game.Answer("Rescue", "+5 moves");
            Assert.Equal(0, UserProfile.CoinBalance);
            _game.Host.Run(2.9);
            Assert.Equal(0, _game.Level.MoveCount);
            _game.Host.Run(0.2);
            Assert.Equal(5, _game.Level.MoveCount);
            _game.Await(() => _game.Level.Input.IsOpen);
            _game.Level.MoveCount = 1;
            _game.Tap(_game.Level.Grid.Cells.First(cell => _game.Level.Groups.GroupOf(cell).Count > 1).Place);
        }
    }

    [Fact]
    public void Who_taps_on_after_the_last_move_refuses_no_offer_that_comes_there()
    {
        Play(OneMove);
        _game.Tap(new(0, 0));
        _game.Await("Rescue");
        _game.Host.Run(1);
        var offer = StackManager.Instance.PeekScreen()!;
        var close = offer.Object.All<RoundButton>().Single(button => button.Face.Sprite!.Name == "ui/round-close");
        var place = _game.Host.View.ToPixels(close.WorldPosition);
        StackManager.Instance.Take(offer);
        _game.Host.Tap(place.X, place.Y);
        LevelFlow.Running!.OpenRescueScreen();
        TapOn(times: 8);
        Assert.Equal("Rescue", _game.Top);
        TapOn(times: 4); // by now they have seen it
        _game.Await("LevelFail");

        void TapOn(int times)
        {
            for (var tap = 0; tap < times; tap++)
            {
                _game.Host.Run(0.3);
                _game.Host.Tap(place.X, place.Y);
            }
        }
    }

    [Fact]
    public void Who_wants_to_pause_in_the_last_move_refuses_no_offer_with_the_back_key()
    {
        Play(OneMove);
        _game.Tap(new(0, 0));
        _game.Await("Rescue");
        _game.Host.Run(0.8);
        _game.Host.Back();
        _game.Host.Run(1);
        Assert.Equal("Rescue", _game.Top);
        _game.Host.Back();
        _game.Await("LevelFail");
    }

    [Fact]
    public void Who_taps_the_board_on_and_on_after_the_last_move_buys_nothing()
    {
        Play(OneMove);
        UserProfile.ResetCoins(100);
        var offer = StackManager.Instance.SpawnUIScreen<RescueScreenNew>()!;
        _game.Host.Run(0.5);
        var place = _game.Host.View.ToPixels(
            offer.Object.All<TextButton>().Single(button => button.Price == 12).WorldPosition);
        StackManager.Instance.Take(offer);
        _game.Host.Run(1);
        _game.Level.Input.Tap(new(0, 0));
        for (var tap = 0; tap < 10; tap++)
        {
            _game.Host.Tap(place.X, place.Y);
            _game.Host.Run(0.7);
        }

        Assert.Equal(("Rescue", 100), (_game.Top, UserProfile.CoinBalance));
        _game.Answer("Rescue", "+5 moves");
        Assert.Equal(88, UserProfile.CoinBalance);
    }

    [Theory]
    [InlineData(7, "So close!")] // five are left
    [InlineData(8, "Out of moves!")]
    public void The_offer_says_how_close_it_was(int goal, string title)
    {
        Play($"moves 1\ngoals {goal} blue\n\n112345\n233456\n344562");
        _game.Tap(new(0, 0));
        _game.Await("Rescue");
        Assert.True(_game.Host.Says(title));
    }

    [Fact]
    public void A_robot_that_gets_away_is_no_want_of_moves()
    {
        Play("moves 9\ngoals robots, 30 blue\nlegend R robot red\nset movingObjBottomExitCol 0\n\n2344\nR355");
        _game.Tap(new(0, 2));
        _game.Await("Rescue");
        Assert.False(_game.Host.Says("Out of moves!"));
    }

    [Fact]
    public void The_wheel_wins_moves_and_a_look_at_the_board_costs_nothing()
    {
        Play(OneMove);
        _game.Tap(new(0, 0));
        _game.Await("Rescue");
        _game.Host.Run(1);
        _game.Host.TapPicture("ui/arrow");
        _game.Await("RescueMinimize");
        _game.Host.Run(1);
        _game.Host.Tap(540, 960);
        _game.Answer("Rescue", "Free moves");
        _game.Await("SpinScreen");
        _game.Host.Run(1);
        _game.Host.TapPicture("ui/round-close"); // changed their mind
        _game.Answer("Rescue", "Free moves");
        _game.Await("SpinScreen");
        _game.Host.Run(2.2);
        Assert.Equal(0, _game.Level.Object.Alpha); // only the garden lies behind it
        _game.Host.TapText("Stop");
        _game.Answer("Spin_Reward", "Play on");
        _game.Await(() => _game.Level.Input.IsOpen);
        Assert.Equal(1, _game.Level.Object.Alpha);
        Assert.Equal(("GamePlay", 3, 1), (_game.Top, _game.Level.MoveCount, _game.Level.Continues));
    }

    private void Play(string sketch)
    {
        _game = new PlayedGame(12, sketch);
        _game.Play();
    }
}
