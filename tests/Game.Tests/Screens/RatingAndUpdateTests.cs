using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class RatingAndUpdateTests
{
    [Fact]
    public void A_copy_without_a_store_page_never_asks_for_a_rating()
    {
        using var game = new PlayedGame(10, "moves 5\ngoals 2 blue\n\n112\n233");
        Constants.IsAgeAbove13 = true;
        game.Play();
        game.Tap(new(0, 0));
        game.Await("LevelComplete");
        game.Host.Run(4);
        Assert.Equal("LevelComplete", game.Top);
        Assert.False(game.Host.Says("Yes"));
    }

    [Fact]
    public void A_win_of_level_10_asks_for_a_rating_and_after_yes_level_29_does_not()
    {
        using var game = new PlayedGame(
            10, "moves 5\ngoals 2 blue\n\n112\n233", services: null, settings: [new("RateUsURL", "https://store.example")]);
        Constants.IsAgeAbove13 = true;
        game.Play();
        game.Tap(new(0, 0));
        game.Await("LevelComplete");
        game.Host.Run(2);
        Assert.Equal("LevelComplete", game.Top);
        game.Host.Run(1.2);
        game.Host.TapText("Yes");
        game.Host.Run(1);
        Assert.Equal(("LevelComplete", true), (game.Top, ProfilePreferences.RateUsDone.Value));

        StackManager.Instance.Take(StackManager.Instance.PeekScreen()!);
        UserProfile.CurrentLevel = UserProfile.LastUnlokedLevel = 29;
        StackManager.Instance.SpawnUIScreen("LevelComplete");
        game.Host.Run(4);
        Assert.Equal("LevelComplete", game.Top);
        Assert.Null(Toast.Shown);
    }

    [Theory]
    [InlineData("50", true, "Claim", "1.2.9")]
    [InlineData("50", false, "Claim", "")]
    [InlineData("0", true, "Update", "")]
    public void The_map_tells_of_an_update_once(string coins, bool isOnline, string button, string claimed)
    {
        const string Page = "https://store.example/marrowbloom";
        var shell = new SilentShell();
        var host = new GameHost(new HostOptions { Shell = shell, Device = new() { IsOnline = isOnline } });
        GameStart.Prepare(host, [new("gameupdate_coin", coins), new("RateUsURL", Page)]);
        UserProfile.DoShowUpdateScreen = true;
        StackManager.Instance.SpawnUIScreen("EpisodeScreen");
        Assert.True(host.RunUntil(() => StackManager.Instance.PeekScreen()!.Name == "GameUpdateScreen"));
        host.Run(1.5);
        Assert.False(UserProfile.DoShowUpdateScreen);
        Assert.Equal((true, coins == "50"), (host.Says(button), host.Says("50")));

        host.TapPicture("ui/button-green");
        host.Run(1);
        var claim = ProfilePreferences.UpdateClaimVersion;
        Assert.Equal(claimed, claim.IsSet ? claim.Value : "");
        Assert.Equal(isOnline ? Page : null, shell.LastLink);
        Assert.Equal(isOnline ? "EpisodeScreen" : "CommonPopup", StackManager.Instance.PeekScreen()!.Name);
    }
}
