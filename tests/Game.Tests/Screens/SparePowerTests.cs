using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Turn;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Mascot;
using Marrowbloom.Game.Screens.Message;
using Marrowbloom.Game.Tutorials.Lessons;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>The level's screen beyond the usual way: its mascot, and the powers that no button leads to.</summary>
public sealed class SparePowerTests : IDisposable
{
    private const string Sketch = """
        moves 10
        colours blue orange red
        goals 90 blue, 2 orange

        112266
        226611
        661122
        112266
        226611
        661122
        """;

    private readonly PlayedGame _game = new(28, Sketch);

    public SparePowerTests() => _game.Play();

    private InGamePowers Powers => _game.Level.PanelPowers;

    private Girl_Character Mascot => LevelFlow.Running!.Display.Mascot!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Plus_one_hits_every_piece_of_a_colour_once_for_a_shuffle_and_no_move()
    {
        UserProfile.SetPowerCount(3, 2, isPowerUsed: false);
        Powers.TriggerSelectedPower(PanelPower.PlusOne);
        _game.Host.Run(1);
        Powers.TriggerSelectedPower(PanelPower.PlusOne); // it can't be taken back
        var cells = _game.Level.Grid.Cells;
        foreach (var cell in cells)
            cell.Jelly = 2;
        Strike(0, 0);
        Assert.All(cells, cell => Assert.Equal(cell.Piece!.Colour == PieceColour.Blue ? 1 : 2, cell.Jelly));
        Assert.Equal([90, 2], _game.Level.Goals.Remaining());
        Assert.Equal((1, 10), (UserProfile.GetPowerCount(3), _game.Level.MoveCount));
    }

    [Theory]
    [InlineData("melting-sweet", true)]
    [InlineData("hollow-sweet", false)]
    public void Plus_one_takes_no_element_but_a_melting_sweet(string word, bool isTaken)
    {
        var cell = _game.Level.Grid[0, 0];
        _game.Level.Changes.Put(cell, Catalogue.Forms.Single(form => form.Word == word));
        Powers.TriggerPlusOnePowerForHelp();
        Assert.Equal(isTaken, Powers.CanStrike(cell));
    }

    [Theory]
    [InlineData(PanelPower.Hammer, "hammerPowerFreeUsed", "PowerPurchase_Gameplay")]
    [InlineData(PanelPower.HorizontalRocket, "HorizontalStripeFreeUsed", "PowerPurchase_Gameplay")]
    [InlineData(PanelPower.VerticalRocket, "BombPowerFreeUsed", "PowerPurchase_Gameplay")]
    [InlineData(PanelPower.Swap, "swapPowerFreeUsed", "PowerPurchase_Gameplay")]
    [InlineData(PanelPower.PlusOne, "PlusOnePowerFreeUsed", "PowerPurchase")]
    public void A_power_that_is_missing_is_offered_and_noted(PanelPower power, string key, string window)
    {
        UserProfile.SetPowerCount((int)InGamePowers.StockOf(power), 0, isPowerUsed: false);
        Powers.TriggerSelectedPower(power);
        Assert.Equal((window, 1), (_game.Top, new Preference<int>(key, 0).Value));
    }

    [Fact]
    public void Plus_one_is_refused_without_a_connection()
    {
        _game.Host.Device = _game.Host.Device with { IsOnline = false };
        LevelFlow.Running!.TriggerPlusOnePower();
        Assert.Equal((CommonPopup.ScreenName, true, null), (_game.Top, _game.Level.IsGamePaused, Powers.Armed));
    }

    [Fact]
    public void The_shuffle_button_takes_a_tap_through_its_refusal_and_only_closes_it()
    {
        UserProfile.SetPowerCount(3, 1, isPowerUsed: false);
        _game.Level.View.ShuffleRefused();
        _game.Host.Run(1);
        var button = ((ITutorialStage)LevelFlow.Running!.Display).ButtonOf(PanelPower.Shuffle);
        var place = _game.Host.View.ToPixels(button.WorldPosition);
        Assert.Equal(WrongPower.ScreenName, _game.Top);

        _game.Host.Tap(place.X, place.Y);
        _game.Host.Run(1);
        Assert.Equal((GamePlayUI.ScreenName, 1), (_game.Top, UserProfile.GetPowerCount(3)));
    }

    [Fact]
    public void Marlo_falls_back_to_a_clips_upright_form()
    {
        _game.Host.Resize(1920, 1080);
        Assert.Equal(("jump", null), (Mascot.GetAnimationName("jump"), Mascot.GetAnimationName("fly")));
    }

    [Fact]
    public void A_hard_press_spends_a_hammer_only_where_it_began()
    {
        var (first, other) = (_game.Level.Grid[new CellPlace(0, 0)]!, _game.Level.Grid[new CellPlace(0, 1)]);
        UserProfile.SetPowerCount(1, 2, isPowerUsed: false);
        Powers.HammerPower3DTouch(first, other);
        _game.Host.Run(1);
        Assert.Equal(2, UserProfile.GetPowerCount(1));
        Powers.HammerPower3DTouch(first, first);
        _game.Host.Run(3);
        Assert.Equal((1, 89), (UserProfile.GetPowerCount(1), _game.Level.Goals.Remaining().First()));
        Assert.Equal(1, new Preference<int>("TotalPower1Used", 0).Value);
    }

    [Fact]
    public void The_settling_alone_counts_a_move_if_asked_to()
    {
        _game.Level.BeginMove(_game.Level.Grid[new CellPlace(0, 0)]!);
        _game.Level.Run(Powers.CallChecking(countMove: true));
        _game.Host.Run(3);
        Assert.Equal((9, true), (_game.Level.MoveCount, _game.Level.Input.IsOpen));
    }

    [Theory]
    [InlineData(PanelPower.PlusOne)]
    [InlineData(PanelPower.VerticalRocket)]
    [InlineData(PanelPower.Swap)]
    public void What_a_lesson_arms_is_free_and_stays_armed(PanelPower power)
    {
        var stock = UserProfile.GetPowerCount((int)InGamePowers.StockOf(power));
        Action trigger = power == PanelPower.PlusOne ? Powers.TriggerPlusOnePowerForHelp
            : power == PanelPower.Swap ? Powers.TriggerSwapPowerForHelp : Powers.TriggerBombPowerForHelp;
        trigger();
        _game.Host.Run(1);
        Powers.TriggerSelectedPower(power);
        Assert.Equal((power, stock), (Powers.Armed, UserProfile.GetPowerCount((int)InGamePowers.StockOf(power))));
    }

    [Fact]
    public void The_swap_is_taught_step_by_step_while_Marlo_is_away_from_the_board()
    {
        LevelExit.ToMap();
        _game.Host.Run(4);
        LevelPlaces.Instance.Teach = PowerLevelHelp.TeachSwap;
        _game.Play();
        var moved = _game.Level.Grid[new CellPlace(3, 4)]!.Piece;
        Assert.True(_game.Host.Says(Texts.Get("txt_help_swappower_2")));
        _game.Host.Tap(10, 10);
        _game.Host.Run(1.5);
        Assert.Equal(PanelPower.Swap, Powers.Armed);
        Assert.False(Mascot.Figure.IsOn);

        Strike(3, 4);
        Strike(3, 5);
        Assert.NotEqual(moved!.Colour, _game.Level.Grid[3, 4].Piece!.Colour);
        Assert.Same(moved, _game.Level.Grid[new CellPlace(3, 5)]!.Piece);
        Assert.True(_game.Host.Says(Texts.Get("txt_help_swappower_5")));
        _game.Host.Tap(10, 10);
        _game.Host.Run(1);
        Assert.False(_game.Level.IsTaught);
        Assert.True(Mascot.Figure.IsOn);
    }

    [Fact]
    public void A_met_goal_reaches_Marlo_and_has_its_tick_in_the_pause()
    {
        var heard = new List<MascotMoment>();
        Mascot.Heard.Connect(Mascot, heard.Add);
        _game.Tap(new(0, 2));
        _game.Host.Run(2);
        Assert.Contains(MascotMoment.OnObjectiveComplete, heard);

        LevelFlow.Running!.PauseGame();
        Assert.True(_game.Host.Says("90"));
        Assert.Equal(1, _game.Host.Count("ui/check"));
    }

    [Fact]
    public void Each_touch_puts_Marlos_idle_call_off()
    {
        var calls = 0;
        Mascot.Heard.Connect(Mascot, moment => calls += moment == MascotMoment.StartUserIdleMode ? 1 : 0);
        for (var i = 0; i < 3; i++)
        {
            _game.Host.Tap(2, 2);
            _game.Host.Run(4.5);
        }

        Assert.Equal(0, calls);
        _game.Host.Run(4);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_level_after_a_story_starts_without_a_press()
    {
        LevelExit.ToMap();
        _game.Host.Run(4);
        StackManager.Instance.Find<EpisodeScreen>()!.CallAfterStoryBoard();
        _game.Await(GamePlayUI.ScreenName);
        LevelExit.ToMap();
        _game.Choose();
        var lives = LifeController.Instance.LivesCount;
        StackManager.Instance.Find<BoostScreen>()!.AfterStoryBoard(28);
        Assert.Equal((GamePlayUI.ScreenName, lives - 1), (_game.Top, LifeController.Instance.LivesCount));
    }

    private void Strike(int row, int column)
    {
        var cell = _game.Level.Grid[new CellPlace(row, column)];
        _game.Level.Input.OnTouchDown(cell);
        _game.Level.Input.OnTouchUp(cell);
        _game.Host.Run(5);
    }
}
