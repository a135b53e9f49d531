using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.EpisodeEnd;
using Marrowbloom.Game.Map.SectionList;
using Marrowbloom.Game.Map.SidePanel;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Message;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tests.Social;

namespace Marrowbloom.Game.Tests.Map;

public sealed class SidePanelTests
{
    private static MapCard Card(int section) =>
        StackManager.Instance.PeekScreen()!.Object.All<MapCard>().Single(card => card.Name == $"map-{section}");

    [Fact]
    public void Tabs_open_switch_and_close_and_the_map_stays()
    {
        var game = new MapGame(45);
        game.Arrive();
        Press(game.Host, "ui/tab-map");
        var list = StackManager.Instance.Find<MapContent>()!;
        game.Host.TapPicture("ui/tab-map");
        game.Host.Run(0.4);
        Assert.False(list.IsAlive);
        Assert.Equal(EpisodeScreen.ScreenName, MapGame.Top);

        Press(game.Host, "ui/tab-settings");
        game.Host.TapPicture("ui/tab-map");
        game.Host.Step();
        Assert.Equal(MapContent.ScreenName, MapGame.Top);
        Assert.Null(StackManager.Instance.Find<SettingsContent>());

        game.Host.Run(1);
        game.Host.Back();
        Assert.Equal(EpisodeScreen.ScreenName, MapGame.Top);
        Assert.False(RightSide_Panel.IsSidePanelOpen);
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(900, 2340)]
    [InlineData(2340, 1080)]
    public void The_tabs_hang_at_the_edge_and_slide_out_at_their_height(int width, int height)
    {
        var game = new MapGame(45);
        game.Arrive();
        game.Host.Resize(width, height);
        game.Host.Run(4);
        var closed = Tabs();
        Assert.Equal((At.TopRight, new(30, -150)), (closed.AnchorMin, closed.Position));

        Press(game.Host, "ui/tab-settings");
        Assert.Equal(closed.WorldPosition.Y, Tabs().WorldPosition.Y, 0.01);
        Assert.True(Tabs().WorldPosition.X < closed.WorldPosition.X);

        static RightSide_Panel Tabs() => StackManager.Instance.PeekScreen()!.Object.All<RightSide_Panel>().Single();
    }

    [Fact]
    public void New_progress_closes_the_page_and_leaves_a_message_above_it()
    {
        var game = new MapGame(45);
        game.Arrive();
        Press(game.Host, "ui/tab-settings");
        StackManager.Instance.ShowMessage("txt_error", "msg_internet");
        DataBaseManager.OnProgressChanged.Emit();
        Assert.False(RightSide_Panel.IsSidePanelOpen);
        Assert.Equal(CommonPopup.ScreenName, MapGame.Top);
    }

    [Theory]
    [InlineData("Map-screen-content")]
    [InlineData("MapProgress")]
    public void The_list_shows_the_way_so_far_and_leads_to_a_section(string window)
    {
        var game = new MapGame(45);
        for (var level = 1; level <= 30; level++)
            UserProfile.GetLevelData(level)!.LevelStar = level <= 11 ? 2 : 1;
        game.Arrive();
        if (window == MapProgress.ScreenName)
            EpisodeScreen.OnMapListButtonPressed();
        else
            RightSide_Panel.SetPanelActive(window);
        var list = StackManager.Instance.Find(window)!;
        game.Host.Run(1.9);

        Assert.InRange(list.Object.All<MapCard>().Count, 3, 6);
        Assert.Contains("41/90", Card(1).Words());
        Assert.Equal([1, 0], [Card(1).Walked, Card(3).Walked]);
        Assert.Empty(Card(2).All<PlayerPin>()); // it comes two seconds after the list
        game.Host.Run(0.2);
        Assert.InRange(Card(2).Walked, 0.45f, 0.5f);
        Assert.Equal(MapCard.PathAt(Card(2).Walked), Card(2).All<PlayerPin>().Single().Position);

        var place = game.Host.View.ToPixels(Card(3).WorldPosition);
        game.Host.Tap(place.X, place.Y);
        game.Host.Run(0.75);
        Assert.Equal(0, game.Scroll.SideOf(61));
        game.Host.Run(3);
        Assert.Equal(EpisodeScreen.ScreenName, MapGame.Top);
        Assert.Equal(0, game.Scroll.SideOf(61));
    }

    [Fact]
    public void The_last_section_ends_at_the_last_level()
    {
        var game = new MapGame(2490);
        Assert.Equal(2490, UserProfile.TotalLevels);
        game.Arrive();
        RightSide_Panel.SetPanelActive(MapContent.ScreenName);
        game.Host.Run(2);
        var words = Card(83).Words();
        Assert.Contains("2490", words);
        Assert.DoesNotContain("2491", words);
    }

    [Fact]
    public void Friends_at_one_level_share_a_marker_and_those_off_the_map_get_none()
    {
        using var device = new Device().StartAt(45);
        Assert.True(device.Connect("Robin"));
        int[] levels = [75, 75, 75, 12, 0, UserProfile.TotalLevels + 1];
        var friends = FacebookManager.Friends.ByLevel(int.MaxValue).SelectMany(level => level).ToList();
        for (var i = 0; i < friends.Count; i++)
            friends[i].LastUnlockedLevel = levels.ElementAtOrDefault(i);

        var list = device.Open(MapContent.ScreenName);
        device.Host.Run(1);
        Assert.Equal(
            ["FBLevelFRImg_1_12", "FBLevelFRImg_3_75"],
            list.Object.All<FriendFrame>().Select(frame => frame.Name).Order());
    }

    [Fact]
    public void The_arrow_above_the_last_section_says_where_the_player_goes_on()
    {
        var game = new MapGame(45);
        game.Arrive();
        game.Scroll.MoveEpisodeToLevel1(UserProfile.TotalLevels);
        Press(game.Host, "ui/arrow");
        Assert.Equal(ComingSoon.ScreenName, MapGame.Top);
        Assert.True(game.Host.Says(Texts.Get("txt_end_ahead", "45")));
    }

    private static void Press(GameHost host, string picture)
    {
        host.TapPicture(picture);
        host.Run(1);
    }
}
