using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Map;

public sealed class MapButtonsTests
{
    [Fact]
    public void The_gear_folds_out_ways_to_settings_help_and_the_main_menu()
    {
        var game = new MapGame();
        StackManager.Instance.SpawnUIScreen("MainMenu");
        game.Arrive();
        game.Host.TapPicture("ui/round-settings");
        game.Host.Run(0.7);
        game.Host.TapPicture("ui/sliders");
        Expect("Settings");
        game.Host.Back();
        game.Host.Run(1);
        game.Host.TapText("?");
        Expect("Help");
        game.Host.Back();
        game.Host.Run(1);
        game.Host.TapPicture("icons/quit");
        Expect("MainMenu");

        void Expect(string window)
        {
            game.Host.Run(1);
            Assert.Equal(window, MapGame.Top);
        }
    }

    [Fact]
    public void Leave_in_the_gears_settings_leads_to_the_main_menu()
    {
        var game = new MapGame();
        StackManager.Instance.SpawnUIScreen("MainMenu");
        game.Arrive();
        game.Host.TapPicture("ui/round-settings");
        game.Host.Run(0.7);
        game.Host.TapPicture("ui/sliders");
        game.Host.Run(1);
        game.Host.TapText("Leave");
        game.Host.Run(1);
        Assert.Equal("MainMenu", MapGame.Top);
    }

    [Fact]
    public void The_back_key_folds_the_gear_in_before_it_leaves_the_map()
    {
        var game = new MapGame();
        StackManager.Instance.SpawnUIScreen("MainMenu");
        game.Arrive();
        game.Host.TapPicture("ui/round-settings");
        game.Host.Run(0.7);
        game.Host.Back();
        game.Host.Run(1);
        Assert.Equal(("EpisodeScreen", false), (MapGame.Top, game.Host.TryTapPicture("icons/quit")));
        game.Host.Back();
        Assert.Equal("MainMenu", MapGame.Top);
    }

    [Fact]
    public void The_buttons_stay_away_until_the_last_window_with_a_counter_is_closed()
    {
        var game = new MapGame();
        game.Arrive();
        var boosters = StackManager.Instance.SpawnUIScreen("BoostScreen")!;
        StackManager.Instance.OpenCoinShopScreen("BoostScreen6");
        game.Host.Run(1);
        StackManager.Instance.PeekScreen()!.Close();
        game.Host.Run(1);
        Assert.True(game.ButtonsAway > 100);
        boosters.Close();
        game.Host.Run(1);
        Assert.Equal(0, game.ButtonsAway);
    }

    [Fact]
    public void The_buttons_that_gave_way_to_the_boosters_are_back_after_the_level()
    {
        using var game = new PlayedGame(12, "moves 5\ngoals 2 blue\n\n112\n233");
        game.Play();
        game.Tap(new(0, 0));
        game.Await("LevelComplete");
        game.Host.Run(2);
        game.Host.Back();
        game.Await("EpisodeScreen");
        game.Host.Run(1);
        game.Await(() => game.Host.Gate.IsOpen);
        game.Host.TapPicture("ui/round-plus");
        game.Host.Run(1);
        Assert.False(game.Host.Gate.IsOpen); // it says that the lives are full
    }
}
