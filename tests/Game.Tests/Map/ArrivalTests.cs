using System.Numerics;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Arrival;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tests.Social;

namespace Marrowbloom.Game.Tests.Map;

public sealed class ArrivalTests
{
    [Fact]
    public void The_frame_travels_to_a_new_level_and_its_booster_screen_follows()
    {
        var game = new MapGame(lastUnlocked: 8);
        MapPreferences.IntroAnimation.Value = 2;
        game.Open(new(UnlockLevel: true, CallBoostScreen: true));
        game.Host.Run(1.4);
        Assert.DoesNotContain("8", game.Scroll.ButtonOf(8)!.Words());
        Assert.Equal(game.Frame.StandBeside(7), game.Frame.Position);
        Assert.False(game.Scroll.CurrentLevelParticle.IsOn);
        game.Host.Run(0.8);
        Assert.NotEqual(game.Frame.StandBeside(7), game.Frame.Position);
        game.Host.Run(0.9);
        Assert.Equal(game.Frame.StandBeside(8), game.Frame.Position);
        Assert.Contains("8", game.Scroll.ButtonOf(8)!.Words());
        var button = game.Scroll.Map.PlaceOf(8);
        Assert.Equal(new Vector2(38, 32), Vector2.Abs(game.Frame.Position - button));

        game.Host.Run(1.5);
        Assert.Equal("EpisodeScreen", MapGame.Top);
        Assert.False(game.Host.Gate.IsOpen);
        game.Host.Run(0.2);
        Assert.Equal("BoostScreen", MapGame.Top);
        Assert.True(game.Scroll.CurrentLevelParticle.IsOn);
        Assert.Equal(default, StackManager.Instance.EpisodeData);
    }

    [Fact]
    public void A_new_arrival_ends_the_one_that_runs()
    {
        var game = new MapGame(lastUnlocked: 8);
        game.Open(new(UnlockLevel: true, CallBoostScreen: true));
        game.Host.Run(2);
        game.Scroll.Get<EpisodeScreenManager>()!.Arrive(default);
        game.Host.Run(6);
        Assert.Equal(("EpisodeScreen", true), (MapGame.Top, game.Host.Gate.IsOpen));
        Assert.Equal(game.Frame.StandBeside(8), game.Frame.Position);
    }

    [Fact]
    public void A_new_player_sees_the_map_for_a_moment_first()
    {
        var game = new MapGame(lastUnlocked: 2);
        MapPreferences.IntroDone.Value = false;
        AppPreferences.FirstLevelOnLaunch.Value = 1;
        game.Open(new(UnlockLevel: true, CallBoostScreen: true));
        game.Host.Run(7.1);
        Assert.Equal("EpisodeScreen", MapGame.Top);
        game.Host.Run(0.3);
        Assert.Equal("BoostScreen", MapGame.Top);
        Assert.Equal((true, 2), (MapPreferences.IntroDone.Value, AppPreferences.FirstLevelOnLaunch.Value));
    }

    [Fact]
    public void A_new_player_finds_free_coins_on_level_4()
    {
        var game = new MapGame(lastUnlocked: 3);
        ProfilePreferences.IsNewUser.Value = true;
        game.Arrive();
        Assert.Equal((true, 1), (game.HasGiftBox, ProfilePreferences.FreeCoinsGiven.Value));

        StackManager.Instance.Take(StackManager.Instance.PeekScreen()!);
        game.Host.Run(1);
        UserProfile.CreatenodeWithDefaultValue(4);
        UserProfile.LastUnlokedLevel = 4;
        var coins = UserProfile.CoinBalance;
        game.Open(new(UnlockLevel: true, CallBoostScreen: true));
        game.Host.Run(5);
        Assert.Equal(("FreeGiftRewardPopup", coins + 20), (MapGame.Top, UserProfile.CoinBalance));
        game.Host.Run(5);
        game.Host.TapText("Great");
        game.Host.Run(0.1);
        Assert.Equal(("BoostScreen", false), (MapGame.Top, game.HasGiftBox));
        Assert.Equal(coins + 20, UserProfile.CoinBalance);

        game.Host.Run(0.6); // as long as it takes to see Play where Great was
        game.Host.TapText("Play");
        game.Host.Run(0.2);
        Assert.Equal("GamePlay", MapGame.Top);
    }
}
