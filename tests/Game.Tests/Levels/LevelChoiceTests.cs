using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Levels;

public sealed class LevelChoiceTests : IDisposable
{
    private readonly string _content = Directory.CreateTempSubdirectory("levels").FullName;
    private readonly List<string> _log = [];

    public void Dispose() => Directory.Delete(_content, true);

    [Theory]
    [InlineData("Server_Special", "SS")]
    [InlineData("Server_Hard", "EM")]
    [InlineData("Hard", "H")]
    public void A_lost_try_is_marked_by_the_form_that_was_read(string levelType, string code) =>
        Assert.Equal(code, LevelVariant.CodeOf(levelType));

    // usual difficulty and packaged forms; what the record says; lost tries; how well the levels before went
    // -> record after
    [Theory]
    [InlineData(1, "Hard", "_SP _H", "Hard", 3, "90", "EasyMedium")]
    [InlineData(12, "Medium", "_SP _MP", "M", 0, "80_85_82", "Medium")]
    [InlineData(12, "Medium", "_SP _MP", "M", 0, "83", "MediumPlus")]
    [InlineData(12, "Medium", "_SP _MP", "M", 0, "90_80_85", "MediumPlus")]
    [InlineData(12, "Medium", "_SP", "M", 0, "90", "Medium")] // no easier form stands in for a missing harder one
    [InlineData(12, "MediumPlus", "_M", "M", 0, "90", "MediumPlus")]
    [InlineData(25, "Medium", "_MP", "M", 0, "90", "Medium")]
    [InlineData(12, "Medium", "_SP _SPL", "Medium", 1, "", "Easy")]
    [InlineData(12, "Medium", "_SP _SPL", "Easy", 2, "", "Special")]
    [InlineData(12, "Medium", "_SP", "Easy", 2, "", "Medium")]
    [InlineData(12, "Medium", "_SP _SPL", "0", 1, "", "Easy")] // a number names no difficulty
    [InlineData(45, "Medium", "_SPL", "Medium", 3, "", "Medium")]
    [InlineData(45, "Medium", "_SPL", "Server_Medium", 4, "", "Special")]
    [InlineData(45, "MediumPlus", "_M", "Hard", 0, "", "Medium")]
    public void The_form_follows_how_the_player_fared(
        int number, string usual, string forms, string record, int lostTries, string behaviour, string expected)
    {
        var host = Start(number, usual, forms);
        LevelPreferences.UserBehaviourPer.Value = behaviour;
        UserProfile.CreatenodeWithDefaultValue(number);
        var level = UserProfile.GetLevelData(number)!;
        level.LevelType = record;
        level.TotalLevelRetry = lostTries;

        var loaded = LevelLoader.ReadLevel(number);

        Assert.Equal(expected, loaded?.LevelType);
        Assert.Equal(expected, level.LevelType);
        Assert.Equal(host.Clock.Utc, level.StartTime);
    }

    [Fact]
    public void The_harder_form_is_taken_back_after_one_lost_try()
    {
        Start(12, "Medium", "_SP _MP _SPL");
        LevelPreferences.UserBehaviourPer.Value = "90";
        Assert.Equal("MediumPlus", LevelLoader.ReadLevel(12)?.LevelType);
        UserProfile.GetLevelData(12)!.TotalLevelRetry = 1;
        Assert.Equal("Medium", LevelLoader.ReadLevel(12)?.LevelType);
    }

    [Fact]
    public void Downloaded_levels_go_first_and_a_broken_one_does_not_stop_play()
    {
        var host = Start(30, "Medium", "_SPL");
        DownloadedLevels.Common.Save("Level-30.xml", "<Level/>");
        host.Step();
        Assert.Equal("Medium", LevelLoader.ReadLevel(30)?.LevelType);
        Assert.Contains(_log, line => line.Contains("Level-30.xml"));
        Assert.NotNull(LevelLoader.ReadPlain(30));

        DownloadedLevels.Common.Save("Level-30.xml", LevelSketch.ToXml("moves 10\ngoals 9 jelly\n\njo\noo").ToString());
        host.Step();
        Assert.Equal("Medium", LevelLoader.ReadLevel(30)?.LevelType);

        DownloadedLevels.Common.Save("Level-30.xml", Document);
        host.Step();
        Assert.Equal("Server_Medium", LevelLoader.ReadLevel(30)?.LevelType);

        DownloadedLevels.Special.Save("Level-30_SPL.xml", Document);
        host.Step();
        Assert.Equal(LevelDifficulty.Special, LevelLoader.ReadLevel(30)?.Difficulty);
        Assert.Equal("Server_Special", UserProfile.GetLevelData(30)?.LevelType);
    }

    [Fact]
    public void A_level_that_does_not_exist_leaves_no_trace_of_having_been_read()
    {
        Start(30, "Medium", "");
        Assert.Null(LevelLoader.ReadLevel(31));
        Assert.Equal("M", UserProfile.GetLevelData(31)?.LevelType);
    }

    private static string Document => LevelSketch.ToXml("moves 10\n\noo\noo").ToString();

    private GameHost Start(int number, string usual, string forms)
    {
        var levels = new OwnLevels(_content).Write("LevelDifficulties.txt", $"{usual} 7,{number}\n");
        foreach (var form in forms.Split(' ').Append("").Distinct())
            levels.Write($"Level-{number}{form}.xml", Document);
        var host = new GameHost(new() { Assets = new AssetStore(_content, null, _log.Add), Log = _log.Add });
        Managers.Make(host);
        return host;
    }
}
