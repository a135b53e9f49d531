using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Map;

public sealed class LevelPressTests
{
    [Fact]
    public void Without_a_life_the_level_waits_until_lives_are_bought()
    {
        var game = ArriveWithLives(0, coins: 30);
        game.Tap(7);
        game.Host.Run(1);
        Assert.Equal("Life-Refill", MapGame.Top);

        game.Host.TapText("Refill");
        Assert.Equal((5, 18), (LifeController.Instance.LivesCount, UserProfile.CoinBalance));
        Assert.Equal(12, UserProfile.GetLevelData(7)!.LifeRefillCoins);
        game.Host.Run(0.9);
        Assert.Equal("EpisodeScreen", MapGame.Top);
        game.Host.Run(0.2);
        Assert.Equal(("BoostScreen", 7), (MapGame.Top, UserProfile.CurrentLevel));
    }

    [Fact]
    public void Who_taps_on_and_on_buys_nothing_that_comes_below_the_finger()
    {
        var host = ArriveWithLives(0, coins: 30).Host;
        var window = StackManager.Instance.SpawnUIScreen("Life-Refill")!;
        host.Run(1);
        var place = host.View.ToPixels(host.Root.All<UiText>().Single(text => text.Text == "Refill").WorldPosition);
        window.Close();
        host.Run(1);
        for (var tap = 0; tap < 8; tap++)
        {
            host.Tap(place.X, place.Y);
            host.Run(0.3);
            if (tap == 1)
                StackManager.Instance.SpawnUIScreen("Life-Refill");
        }

        Assert.Equal(("Life-Refill", 30), (MapGame.Top, UserProfile.CoinBalance));
        host.Run(1);
        host.Tap(place.X, place.Y);
        Assert.Equal(18, UserProfile.CoinBalance);
    }

    [Fact]
    public void Too_few_coins_lead_through_the_shop_back_to_the_lives()
    {
        var game = ArriveWithLives(0, coins: 11);
        game.Tap(7);
        game.Host.Run(1);
        game.Host.TapText("Refill");
        game.Host.Run(0.6);
        Assert.Equal(("ShopScreen", 0, 11), (MapGame.Top, LifeController.Instance.LivesCount, UserProfile.CoinBalance));

        UserProfile.AddCoins(1, shouldUpdateAWS: false, CoinType.Free);
        StackManager.Instance.PeekScreen()!.Close();
        game.Host.Run(1.6);
        Assert.Equal("Life-Refill", MapGame.Top);
        game.Host.TapText("Refill");
        game.Host.Run(1.2);
        Assert.Equal(("BoostScreen", 7), (MapGame.Top, UserProfile.CurrentLevel));
    }

    [Fact]
    public void A_life_that_comes_back_by_itself_closes_the_window_only_if_there_was_none()
    {
        foreach (var lives in (int[])[0, 3])
        {
            var game = ArriveWithLives(lives, coins: 0);
            game.Host.TapPicture("ui/round-plus");
            game.Host.Run(1);
            Assert.Equal("Life-Refill", MapGame.Top);
            LifeController.Instance.AddLife(1, isNewCycle: true);
            game.Host.Run(2);
            Assert.Equal(lives == 0 ? "EpisodeScreen" : "Life-Refill", MapGame.Top);
        }
    }

    [Fact]
    public void The_last_level_of_the_map_leads_to_its_booster_screen()
    {
        var game = new MapGame();
        UserProfile.CreatenodeWithDefaultValue(UserProfile.TotalLevels);
        UserProfile.LastUnlokedLevel = UserProfile.CurrentLevel = UserProfile.TotalLevels;
        SamplePlayer.KeepUndisturbed();
        game.Open(new(CallBoostScreen: true));
        Assert.True(game.Host.RunUntil(() => MapGame.Top == "BoostScreen", 10), MapGame.Top);
        Assert.NotNull(LevelLoader.ReadPlain(UserProfile.CurrentLevel));
    }

    [Fact]
    public void Full_lives_are_told_without_a_window()
    {
        var game = new MapGame();
        game.Arrive();
        game.Host.TapPicture("ui/round-plus");
        game.Host.Run(1);
        Assert.Equal(("EpisodeScreen", false), (MapGame.Top, game.Host.Gate.IsOpen));
        game.Host.Run(2.5);
        Assert.True(game.Host.Gate.IsOpen);
    }

    private static MapGame ArriveWithLives(int lives, int coins)
    {
        var game = new MapGame(lastUnlocked: 9);
        LifeController.Instance.ReduceLife(LifeController.MaxLivesCount - lives);
        UserProfile.AddCoins(coins - UserProfile.CoinBalance, shouldUpdateAWS: false, CoinType.Free);
        game.Arrive();
        return game;
    }
}
