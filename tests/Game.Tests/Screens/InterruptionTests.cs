using Marrowbloom.Board;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tests.Start;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>An advert, a message, a turned screen or a trip to the background at the worst moment.</summary>
public sealed class InterruptionTests : IDisposable
{
    private const string OneMove = "moves 1\ngoals 90 blue\n\n11oooo\noooooo\noooooo";

    private PlayedGame _game = null!;

    private static StackManager Stack => StackManager.Instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_level_that_is_covered_again_and_again_ends_like_one_that_never_is()
    {
        var calm = PlayToTheEnd(() => _game.Host.Run(0.3));
        _game.Dispose();
        Assert.Equal(calm, PlayToTheEnd(() =>
        {
            _game.Host.Run(0.3);
            Cover();
        }));
        Assert.True(calm.Score > 8000);

        (int Score, int Moves, ulong Hash) PlayToTheEnd(Action pass)
        {
            Start("moves 5\ngoals 2 blue\n\n112ooo\noooooo\noooooo");
            _game.Play();
            _game.Level.Input.Tap(new(0, 0));
            for (var i = 0; i < 100 && _game.Top != "LevelComplete"; i++)
                pass();
            return (UserProfile.GetLevelData(12)!.LevelScore, _game.Level.MovesMade, _game.Level.StateHash);
        }
    }

    [Fact]
    public void The_way_from_the_opening_over_paid_moves_to_the_result_survives_full_screens()
    {
        Start(OneMove);
        _game.Choose();
        _game.Host.TapText("Play");
        _game.Await("GamePlay");
        CoverUntil(() => _game.Level.Input.IsOpen);
        _game.Level.Input.Tap(new(0, 0));
        CoverUntil(() => _game.Top == "Rescue");
        UserProfile.ResetCoins(12);
        _game.Host.Run(1);
        _game.Host.TapText("+5 moves");
        _game.Host.Run(0.6);
        CoverUntil(() => _game.Level.Input.IsOpen);
        Assert.Equal((5, 1, 0), (_game.Level.MoveCount, _game.Level.MovesMade, UserProfile.CoinBalance));
        LevelFlow.Running!.OnLevelQuit();
        CoverUntil(() => _game.Top == "LevelFail");
    }

    [Fact]
    public void The_stars_of_a_result_wait_for_an_advert()
    {
        Start("moves 1\ngoals 2 blue\n\n112ooo\noooooo\noooooo");
        _game.Play();
        _game.Tap(new(0, 0));
        _game.Await("LevelComplete");
        _game.Host.Run(0.2);
        Cover();
        Assert.Equal(0, _game.Host.Count("ui/star-full"));
        _game.Host.Run(2);
        Assert.NotEqual(0, _game.Host.Count("ui/star-full"));
    }

    [Fact]
    public void The_offer_may_be_rebuilt_while_it_is_refused()
    {
        Start(OneMove);
        for (var i = 0; i < 3; i++)
            EventStakes.Instance.Add(_ => ("ui/trophy", ""));
        _game.Play();
        _game.Tap(new(0, 0));
        _game.Await("Rescue");
        _game.Host.Run(1);
        _game.Host.TapPicture("ui/round-close");
        _game.Host.Run(0.15);
        _game.Host.Resize(1920, 1080);
        _game.Await("LevelFail");
    }

    [Fact]
    public void A_message_pauses_the_level_and_the_background_opens_no_pause_above_it()
    {
        Start(OneMove);
        _game.Play();
        Stack.ShowMessage("txt_error", "msg_internet");
        Assert.True(_game.Level.IsGamePaused);
        Stack.Take(Stack.PeekScreen()!);
        Assert.False(_game.Level.IsGamePaused);

        var other = Stack.SpawnUIScreen(FakeArea.Popup)!;
        Assert.Equal(FakeArea.Popup, TopAfterBackground());
        other.Close();
        Assert.Equal("GamePauseScreen", TopAfterBackground());
        Stack.ShowMessage("txt_error", "msg_internet");
        Stack.PeekScreen()!.Close();
        Assert.True(_game.Level.IsGamePaused);

        string? TopAfterBackground()
        {
            _game.Host.Run(1);
            _game.Host.Pause();
            _game.Host.Resume();
            return _game.Top;
        }
    }

    [Fact]
    public void The_background_pauses_the_level_also_while_the_hammer_rests()
    {
        Start("moves 10\ngoals 90 blue\n\n123\n456\n123");
        _game.Play();
        var powers = _game.Level.PanelPowers;
        powers.Lent = PanelPower.Hammer;
        powers.TriggerSelectedPower(PanelPower.Hammer);
        _game.Host.Run(0.6);
        _game.Tap(new(1, 1));
        Assert.Equal((null, true), (powers.Armed, powers.IsAtWork));
        _game.Host.Pause();
        _game.Host.Resume();
        Assert.Equal("GamePauseScreen", _game.Top);
    }

    private void Start(string sketch) => _game = new PlayedGame(12, sketch, new FakeArea(() => { }));

    private void Cover()
    {
        var screen = Stack.SpawnUIScreen(FakeArea.Screen)!;
        _game.Host.Run(5);
        Assert.Equal((screen, true), (Stack.PeekScreen(), _game.Host.Gate.IsOpen));
        screen.Close();
    }

    private void CoverUntil(Func<bool> test)
    {
        for (var i = 0; i < 60 && !test(); i++)
        {
            Cover();
            _game.Host.Run(0.3);
        }

        Assert.True(test(), $"{_game.Top} is on top, and nothing comes");
    }
}
