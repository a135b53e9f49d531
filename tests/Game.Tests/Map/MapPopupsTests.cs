using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Store.Daily;

namespace Marrowbloom.Game.Tests.Map;

public sealed class MapPopupsTests
{
    [Fact]
    public void Windows_come_one_at_a_time_by_priority()
    {
        var game = new MapGame();
        game.Arrive();
        var popups = MapPopups.Instance;
        popups.AddDetailsInPopupList(new("Settings", PopupPriority.DailyReward));
        Assert.Equal("Settings", MapGame.Top);
        popups.AddDetailsInPopupList(new("Settings", PopupPriority.DailyReward)); // it is open
        popups.AddDetailsInPopupList(new("UserAvatarSelection", PopupPriority.Sale));
        popups.AddDetailsInPopupList(new("CommonPopup", PopupPriority.Gift));
        popups.AddDetailsInPopupList(new("SelectLanguage", PopupPriority.Gift));
        popups.AddDetailsInPopupList(new("CommonPopup", PopupPriority.GameUpdate)); // it waits already

        foreach (var name in (string[])["CommonPopup", "SelectLanguage", "UserAvatarSelection"])
        {
            StackManager.Instance.PeekScreen()!.Close();
            game.Host.Run(0.4);
            Assert.Equal("EpisodeScreen", MapGame.Top);
            game.Host.Run(0.2);
            Assert.Equal(name, MapGame.Top);
        }

        Assert.Empty(popups.Waiting);
    }

    [Fact]
    public void After_a_win_the_days_box_opens_before_the_update_and_the_next_level_last()
    {
        var game = new MapGame(lastUnlocked: 10);
        DailyRewardManager.Forget();
        (Constants.IsAgeAbove13, UserProfile.DoShowUpdateScreen) = (true, true);
        game.Open(new(UnlockLevel: true, CallBoostScreen: true));
        foreach (var name in (string[])["DailyRewards", "GameUpdateScreen", "BoostScreen"])
        {
            game.Host.Run(5);
            Assert.Equal(name, MapGame.Top);
            StackManager.Instance.PeekScreen()!.Close();
        }
    }

    [Fact]
    public void Nothing_opens_during_an_arrival_or_over_another_window()
    {
        var game = new MapGame();
        game.Open();
        MapPopups.Instance.AddDetailsInPopupList(new("Settings", PopupPriority.Gift));
        Assert.Equal("EpisodeScreen", MapGame.Top);
        game.Host.Run(1);
        Assert.Equal("Settings", MapGame.Top);

        MapPopups.Instance.AddDetailsInPopupList(new("CommonPopup", PopupPriority.Gift));
        StackManager.Instance.PeekScreen()!.Close();
        game.Host.Run(0.3);
        var other = StackManager.Instance.SpawnUIScreen("SelectLanguage")!;
        game.Host.Run(1);
        Assert.Equal("SelectLanguage", MapGame.Top);
        other.Close();
        game.Host.Run(0.6);
        Assert.Equal("CommonPopup", MapGame.Top);
    }
}
