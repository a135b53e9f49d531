using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>
/// Somebody who presses whatever there is, turns the screen and leaves the game in between, wins, loses and buys. Nothing
/// may fail, shut the input for good or leave the player with less than nothing.
/// </summary>
public sealed class WildPlayerTests
{
    private const double PlayTime = 15 * 60;
    private const double LongestWait = 40;

    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 8)]
    [InlineData(3, 12)]
    [InlineData(4, 20)]
    [InlineData(5, 27)]
    [InlineData(6, 30)]
    public void Nobody_gets_stuck(ulong seed, int level)
    {
        using var game = new PlayedGame(level, "moves 3\ngoals 9 blue\n\noooo\noooo\noooo");
        var host = game.Host;
        var chance = new RandomStream(seed);
        UserProfile.ResetCoins(chance.Next(200));
        var lastOpen = 0.0;
        while (host.Clock.Game < PlayTime)
        {
            if (host.Gate.IsOpen)
                lastOpen = host.Clock.Game;
            Assert.True(host.Clock.Game - lastOpen < LongestWait, $"{game.Top} lets nobody do anything");
            Assert.True(UserProfile.CoinBalance >= 0);
            Assert.All(Enumerable.Range(1, 8), power => Assert.True(UserProfile.GetPowerCount(power) >= 0));
            if (StackManager.Instance.PeekScreen() is { IsScreen: true } screen)
                Assert.All(Forgotten(screen.Name), name => Assert.Null(StackManager.Instance.Find(name)));
            Act(game, chance);
            host.Run(chance.Next(10) < 3 ? 0.05 : chance.Next(0, 1.5f), 0.05);
        }
    }

    // below a level lies what was chosen for it, below the map nothing but the main menu
    private static IEnumerable<string> Forgotten(string screen) => StackManager.Instance.Names.Append("Rescue")
        .Except([screen, "MainMenu", "EpisodeScreen"]).Except(screen == "GamePlay" ? ["BoostScreen"] : []);

    private static void Act(PlayedGame game, RandomStream chance)
    {
        var host = game.Host;
        var dice = chance.Next(100);
        if (game.Top is null)
            StackManager.Instance.SpawnUIScreen("EpisodeScreen"); // back from the main menu
        else if (dice < 5)
            Disturb(host, chance, dice);
        else if (game.Top == "GamePlay" && LevelFlow.Running is not null && dice < 80)
            Move(game.Level, chance);
        else
            Press(host, chance);
    }

    private static void Disturb(GameHost host, RandomStream chance, int dice)
    {
        if (dice < 3)
            host.Back();
        else if (dice == 3)
            host.Device = host.Device with { Width = host.Device.Height, Height = host.Device.Width };
        else
            host.Away(chance.Next(20));
    }

    private static void Move(Board.GamePlay level, RandomStream chance)
    {
        var groups = level.Grid.Cells.Where(cell => level.Groups.GroupOf(cell).Count > 1).ToList();
        if (groups.Count > 0)
            level.Input.Tap(chance.Pick(groups).Place);
    }

    private static void Press(GameHost host, RandomStream chance)
    {
        var buttons = new List<GameObject>();
        Find(StackManager.Instance.PeekScreen()!.Object);
        if (buttons.Count == 0)
            return;
        var place = host.View.ToPixels(chance.Pick(buttons).WorldPosition);
        host.Tap(place.X, place.Y);

        void Find(GameObject shown)
        {
            if (!shown.IsOn)
                return;
            if (shown.Get<TapArea>() is not null)
                buttons.Add(shown);
            foreach (var child in shown.Children)
                Find(child);
        }
    }
}
