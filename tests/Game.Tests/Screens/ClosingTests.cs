using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Pause;
using Marrowbloom.Game.Screens.Quit;
using Marrowbloom.Game.Screens.Wheel;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>The player closes the game's window while a level is open.</summary>
public sealed class ClosingTests : IDisposable
{
    private const string Question = "QuitConfirm-Level";
    private const string Endless = "moves 10\ngoals 90 blue\n\noooo\noooo";

    private PlayedGame _game = null!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void It_asks_in_the_middle_of_a_move_and_takes_the_answer_there()
    {
        // a column of nine falls for longer than the question takes to come
        _game = new(12, $"moves 5\ngoals 90 blue\ncolours red green\n\n{string.Join('\n', Enumerable.Repeat("1", 9))}");
        Assert.True(_game.Host.TryClose(), "there is nothing to lose on the map");
        _game.Play();
        _game.Level.Input.Tap(new(0, 0));
        _game.Host.Step();

        Assert.False(_game.Host.TryClose());
        _game.Host.Run(0.4);
        Assert.Equal((Question, false), (_game.Top, _game.Host.Gate.IsOpen));
        Assert.True(_game.Host.Says("-1"), "it doesn't say what is lost");
        _game.Host.TapText("Stay");
        _game.Await(() => _game.Level.Input.IsOpen);
        Assert.Equal("GamePlay", _game.Top);

        Assert.False(_game.Host.TryClose());
        _game.Host.Run(0.6);
        Assert.False(_game.Host.TryClose(), "a held key is no answer");
        _game.Host.Run(0.1);
        Assert.False(_game.Host.TryClose(), "a held key is no answer");
        _game.Host.Run(1);
        Assert.True(_game.Host.TryClose(), "who closes the window again has answered");
    }

    [Fact]
    public void A_paused_level_stays_paused_and_a_shop_above_it_open()
    {
        _game = new(12, Endless);
        _game.Play();
        _game.Host.Back();
        _game.Host.Run(1.1);
        CloseAndStay();
        Assert.Equal((GamePaused.ScreenName, true), (_game.Top, _game.Level.IsGamePaused));
        _game.Host.TapText("Continue");
        _game.Await(() => _game.Level.Input.IsOpen);

        StackManager.Instance.OpenCoinShopScreen("GamePlay");
        _game.Host.Run(2);
        CloseAndStay();
        Assert.Equal("ShopScreen", _game.Top);
        _game.Host.Back();
        _game.Await(() => _game.Level.Input.IsOpen);
    }

    [Fact]
    public void On_the_way_into_a_level_the_question_waits_to_be_seen_and_the_goals_wait_for_the_answer()
    {
        _game = new(12, Endless);
        _game.Choose();
        _game.Host.TapText("Play");
        _game.Await(() => LevelFlow.Running is not null);
        Assert.False(_game.Host.TryClose());
        Assert.False(_game.Host.TryClose(), "nobody has been asked yet");
        _game.Await(Question);
        _game.Host.Run(5);
        Assert.Equal(Question, _game.Top);
        _game.Host.TapText("Stay");
        _game.Await(LevelObjective.ScreenName);
        _game.Await(() => _game.Level.Input.IsOpen);
    }

    [Fact]
    public void The_move_that_wins_answers_for_the_player()
    {
        _game = new(12, "moves 5\ngoals 2 blue\n\n112\n233");
        _game.Play();
        _game.Level.Input.Tap(new(0, 0));
        _game.Host.Step();
        Assert.False(_game.Host.TryClose());
        _game.Await(() => StackManager.Instance.Find<QuitConfirmLevel>() is null);
        Assert.True(_game.Level.AskedOnce);
        Assert.Equal(5, LifeController.Instance.LivesCount);
        Assert.True(_game.Host.TryClose(), "the win is settled");
        _game.Await("LevelComplete");
    }

    [Fact]
    public void It_asks_at_the_offer_of_moves_and_at_the_wheel_as_it_does_in_play()
    {
        _game = new(12, "moves 1\ngoals 90 blue\n\n11oooo\noooooo\noooooo");
        _game.Play();
        _game.Tap(new(0, 0));
        _game.Await("Rescue");
        _game.Host.Run(1);
        CloseAndStay();
        Assert.Equal("Rescue", _game.Top);

        _game.Host.TapText("Free moves");
        _game.Host.Run(2.5);
        _game.Host.TapText("Stop");
        CloseAndStay();
        Assert.Equal(SpinScreen.ScreenName, _game.Top);
        Assert.False(_game.Host.TryClose());
        _game.Await(SpinReward.ScreenName);
        Assert.Null(StackManager.Instance.Find<QuitConfirmLevel>());
        CloseAndStay();
        _game.Host.TapText("Play on");
        _game.Await(() => _game.Level.Input.IsOpen);
        Assert.Equal(3, _game.Level.MoveCount);
    }

    private void CloseAndStay()
    {
        Assert.False(_game.Host.TryClose());
        _game.Host.Run(1);
        _game.Host.TapText("Stay");
        _game.Host.Run(1);
    }
}
