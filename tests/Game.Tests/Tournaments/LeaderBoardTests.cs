using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Special;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Events;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tournaments;
using Marrowbloom.Game.Tournaments.Leaderboard;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tests.Tournaments;

public sealed class LeaderBoardTests
{
    private const string QuietDay = "2026-06-17";

    private static LeaderBoardManager_LC Manager => LeaderBoardManager_LC.Instance;

    [Theory]
    [InlineData(130, "101_to_200.xml")]
    [InlineData(UserProfile.PackagedLevels, "2401_to_2500.xml")]
    public void A_win_shows_others_and_then_the_result(int level, string file)
    {
        using var game = new RankingGame(QuietDay, level);
        game.Win(level);
        var window = (RankingWindow)game.Await(LeaderBoardScreen.ScreenName);
        Assert.Equal(21, window.Entries!.Count);
        game.Host.TapText("Next");
        game.Run(1);
        Assert.Equal(LevelComplete.ScreenName, game.Device.Top);
        game.Host.Files.Flush();
        var stored = File.ReadAllText(
            Directory.GetFiles(game.Device.Folder, file, SearchOption.AllDirectories).Single());
        Assert.DoesNotContain("username", stored, StringComparison.Ordinal);
    }

    [Fact]
    public void The_last_of_a_long_list_is_in_view()
    {
        using var game = new RankingGame(QuietDay);
        var window = StackManager.Instance.SpawnUIScreen<LeaderBoardScreen>(
            one => one.Show(40, RankingSamples.List(own: 1)))!;
        game.Run(2);
        Assert.Equal((true, false), (window.List!.OwnRow!.IsOn, window.List.IsPinned));
    }

    [Fact]
    public void A_level_of_the_special_event_has_no_list()
    {
        using var game = new EventGame(QuietDay, 12, new VerificationDetails("CurrentSpecialEvent", "Easter2019"));
        game.OpenMap();
        SpecialEvent.Instance.Enter();
        game.Choose();
        game.Win();
        game.Await(() => game.Top == LevelComplete.ScreenName || game.Top == LeaderBoardScreen.ScreenName);
        Assert.Equal(LevelComplete.ScreenName, game.Top);
    }

    [Fact]
    public void A_sync_at_the_list_after_a_win_leaves_the_way_to_the_next_level_on_the_map()
    {
        using var game = new RankingGame(QuietDay);
        game.OpenMap();
        game.Run(5);
        game.Win();
        var list = game.Await(LeaderBoardScreen.ScreenName);
        game.Device.Sync();
        Assert.Equal(41, UserProfile.LastUnlokedLevel);
        list.Close();
        game.Await(LevelComplete.ScreenName);
        Assert.True(StackManager.Instance.EpisodeData.UnlockLevel);
    }

    [Fact]
    public void The_others_stay_ahead_of_a_player_who_goes_on()
    {
        using var game = new RankingGame(QuietDay, reached: 1);
        for (var level = 1; level <= 60; level++)
        {
            Assert.True(Manager.GetLevelDetailsOnLevelComplete(level, 1).Count > 15, $"few others on level {level}");
            Manager.GetNextSlotLevelData();
            UserProfile.LastUnlokedLevel = level + 1;
            game.Device.Put("LastUnlockedLevel", level + 1);
            game.Run(5);
        }
    }

    [Fact]
    public void With_a_limit_of_0_nobody_new_joins_those_whom_the_player_has_met()
    {
        using var game = new RankingGame(QuietDay);
        var met = NamesOn(40);
        game.Device.SetConstant("LCLeaderBoardUserCount", "0");
        game.Restart();
        UserProfile.LastUnlokedLevel = 60;
        game.Device.Put("LastUnlockedLevel", 60);
        Manager.GetNextSlotLevelData();
        game.Run(10);
        var ahead = NamesOn(66);
        Assert.Empty(ahead.Except(met));
        Assert.InRange(ahead.Count, 10, met.Count);

        static List<string> NamesOn(int level) =>
            [.. Manager.GetLevelDetailsOnLevelComplete(level, 1).Select(entry => entry.Name)];
    }

    [Fact]
    public void Scores_are_filed_by_their_level_and_the_first_levels_need_none()
    {
        using var device = new Device().Start();
        ScoreFiles.Write([new("id", "A\u0001<b>", 3) { LevelDetails = { [130] = 1, [330] = 2 } }]);
        Assert.Equal([330], ScoreFiles.Read(301).Single().LevelDetails.Keys);
        Assert.Equal("A<b>", ScoreFiles.Read(130).Single().UserName);
        Assert.Equal(
            (true, false), (Manager.IsLevelDetailsAvailableInXML(400), Manager.IsLevelDetailsAvailableInXML(201)));
        Assert.Equal([6, 1], new[] { 5, 6 }.Select(level => Manager.GetLevelDetailsOnLevelComplete(level, 1).Count));

        Device.Reach(5);
        device.Start();
        Assert.Single(Manager.GetLevelDetailsOnLevelComplete(5, 1));
    }
}
