using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Map;

public sealed class FirstWayTests
{
    /// <summary>What a new player sees, from the start to the second level: nothing else comes between.</summary>
    [Fact]
    public void The_first_level_leads_over_the_map_to_the_second()
    {
        var host = new GameHost();
        GameStart.Begin(host);
        var seen = new List<string>();
        host.Run(3);
        Assert.Equal("User-Age", MapGame.Top);
        StackManager.Instance.OnScreenStatusUpdatedEvent.Connect(host.Root, status =>
        {
            if (status.IsSpawned)
                seen.Add(status.ScreenName);
        });
        host.Run(1);
        host.TapText("3");
        host.TapText("0");
        host.TapText("OK");
        host.Run(2);
        host.TapText("Play");

        Assert.True(host.RunUntil(() => LevelFlow.Running is not null));
        var level = LevelFlow.Running!.Level;
        var player = new CarefulPlayer();
        while (level.Outcome is null)
        {
            Assert.True(host.RunUntil(() => level.Input.IsOpen || level.Outcome is not null));
            if (level.Input.IsOpen)
                level.Input.Tap(level.Input.Allowed?.First().Place ?? player.Choose(level)!.Value);
        }

        Assert.True(host.RunUntil(() => MapGame.Top == "LevelComplete"));
        host.Run(3);
        host.TapText("Next");
        Assert.True(host.RunUntil(() => MapGame.Top == "BoostScreen"));
        Assert.Equal((2, 2), (UserProfile.CurrentLevel, UserProfile.LastUnlokedLevel));
        host.Run(5);
        Assert.Equal("BoostScreen", MapGame.Top);
        Assert.Equal(["GamePlay", "Level-Objective-00", "LevelComplete", "EpisodeScreen", "BoostScreen"], seen.Distinct());
    }
}
