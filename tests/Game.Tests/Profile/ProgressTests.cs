using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Spare.Records;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class ProgressTests : IDisposable
{
    private const string SpecialEvent = "Christmas2018";

    private static readonly string[] Files =
    [
        "LevelData.xml", "PurchaseDetails.xml", "QuestDetails.xml", "SessionDetails.xml", "SpecialEvent_LevelData.xml",
        "SpotAdData.xml", "Theme_LevelData.xml", "UserData.xml",
    ];

    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_start_writes_eight_files_and_unlocks_level_1()
    {
        _game.Quit(_game.Start());
        Assert.Equal(Files, Directory.GetFiles(_game.Folder, "*.xml").Select(Path.GetFileName).Order());
        _game.Start();
        Assert.Equal([1], UserProfile.LevelDetails.Select(level => level.LevelNo));
        Assert.Equal((1, 0), (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance));
        Assert.Equal(Enumerable.Range(1, 10).Select(id => (id, 0)), Powers());
        Assert.Equal((1, 1), (UserProfile.GetPlayingDay(), UserProfile.GetActivePlayingDay()));
        Assert.InRange(ProfilePreferences.AvatarId.Value, 1, 20);
    }

    [Fact]
    public void A_retry_makes_a_missing_record_but_an_opinion_does_not_and_neither_harms_a_result()
    {
        _game.Start();
        UserProfile.UpdateLevelData(new() { LevelNo = 1, LevelScore = 900, LevelStar = 2 });
        LevelRecords.UpdateRetryCount(1);
        LevelRecords.SetLevelLikeStatus(1);
        LevelRecords.UpdateRetryCount(2);
        LevelRecords.SetLevelLikeStatus(3);
        Assert.Equal([(1, 900), (2, 0)], UserProfile.LevelDetails.Select(level => (level.LevelNo, level.LevelScore)));
    }

    [Fact]
    public void Garbage_costs_at_most_the_last_save()
    {
        var host = _game.Start();
        UserProfile.AddCoins(100, false, CoinType.Free);
        _game.Quit(host);
        host = _game.Start();
        UserProfile.AddCoins(50, false, CoinType.Purchased);
        _game.Quit(host);
        _game.Write("UserData.xml", "garbage");
        _game.Start();
        Assert.Equal(100, UserProfile.CoinBalance);
        Assert.True(File.Exists(Path.Combine(_game.Folder, "UserData.xml.damaged1")));

        foreach (var file in Files)
        {
            _game.Write(file, "garbage");
            File.Delete(Path.Combine(_game.Folder, file + ".old"));
        }

        _game.Start();
        Assert.Equal((0, 1), (UserProfile.CoinBalance, UserProfile.LastUnlokedLevel));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_best_of_each_result_survives(bool changesLiveRecord)
    {
        var host = _game.Start();
        LevelData Record() => changesLiveRecord ? UserProfile.GetLevelData(8)! : new LevelData { LevelNo = 8 };
        UserProfile.CreatenodeWithDefaultValue(8);
        foreach (var (stars, score, moves) in ((int, int, int)[])[(3, 1500, 4), (1, 900, 9), (2, 1200, 5)])
        {
            var record = Record();
            (record.LevelStar, record.LevelScore, record.RemainingMoves) = (stars, score, moves);
            record.HammerPower = new(2, moves);
            record.PercentageTime = 4.99f;
            record.CompTime = host.Clock.Utc;
            UserProfile.UpdateLevelData(record);
        }

        _game.Quit(host);
        _game.Start();
        var stored = UserProfile.GetLevelData(8)!;
        Assert.Equal((3, 1500, 9), (stored.LevelStar, stored.LevelScore, stored.RemainingMoves));
        Assert.Equal((new PowerUse(2, 5), 4.99f), (stored.HammerPower, stored.PercentageTime));
        Assert.Equal(host.Clock.Utc, stored.CompTime!.Value, TimeSpan.FromSeconds(1));
        Assert.Equal(Enumerable.Range(1, 8), UserProfile.LevelDetails.Select(level => level.LevelNo));
    }

    [Fact]
    public void Old_files_gain_what_later_versions_brought()
    {
        _game.Write("LevelData.xml", """
            <Resources><level LevelNo="x"/>
            <level LevelNo="40" LevelScore="7" PercentageMoves="4.5" LevelType="Hard"/></Resources>
            """);
        _game.Write(
            "UserData.xml", """<Resources><Power id="1" value="3" Desc="Hammer"/><Coin value="75"/></Resources>""");
        _game.Quit(_game.Start());
        _game.Start();
        Assert.Equal(41, UserProfile.LastUnlokedLevel);
        Assert.Equal(Enumerable.Range(1, 41), UserProfile.LevelDetails.Select(level => level.LevelNo));
        var level = UserProfile.GetLevelData(40)!;
        Assert.Equal((7, 4.5f, "Hard", 1), (level.LevelScore, level.PercentageMoves, level.LevelType, level.Status));
        Assert.Equal(75, UserProfile.CoinBalance);
        Assert.Equal([(1, 3), (7, 2), (8, 2), (9, 2), (10, 2)], Powers());

        var file = File.ReadAllText(Path.Combine(_game.Folder, "LevelData.xml"));
        Assert.Contains("FreePowers=\"0\"", new DataEncryptor(new HostOptions().FileKey).Decrypt(file));
    }

    [Fact]
    public void Events_keep_records_of_their_own()
    {
        var host = _game.Start();
        UserProfile.GetThemeLevelDetails("Level_10");
        UserProfile.GetThemeLevelDetails("Level_5");
        UserProfile.UpdateLevelData(new LevelData { LevelNo = 1, LevelScore = 50 }, theme: "Level_5");
        UserProfile.CreatenodeWithDefaultValue(2, "Level_5");
        UserProfile.UpdateLevelData(new LevelData { LevelNo = 1, LevelScore = 70 }, theme: SpecialEvent);
        _game.Quit(host);

        host = _game.Start();
        UserProfile.GetThemeLevelDetails("Level_5");
        Assert.Equal((2, 2), (UserProfile.Theme_LastUnlokedLevel, TournamentTotals.GetThemeLastLevel("Level_5")));
        string[] themes = ["", "Level_5", SpecialEvent];
        Assert.Equal([0, 50, 70], themes.Select(theme => UserProfile.GetLevelData(1, theme)!.LevelScore));

        ProfilePreferences.LevelFiveStars.Value = "15-0-20-x-5";
        Assert.Equal(40, TournamentTotals.GetTotalStarEventScoreOfLevelFiveEvent());
        Assert.Equal(-1, TournamentTotals.GetTotalBlastEventScoreOfLevelFiveEvent());
        Assert.Equal(0, TournamentTotals.GetTotalGameOnBlastEventScoreOfLevelFiveEvent());
        UserProfile.GetLevelData(1, SpecialEvent)!.LevelScore = 71;  // never stored
        UserProfile.GetThemeLevelDetails(Constants.CurrentSpecialEvent);
        Assert.Equal(70, UserProfile.GetLevelData(1, SpecialEvent)!.LevelScore);
        UserProfile.DeleteLevelProgress_Tournament(fillDetails: true);
        Assert.Equal([0], UserProfile.ThemelevelDetails.Select(level => level.LevelScore));
        Assert.Equal(-1, TournamentTotals.GetTotalStarEventScoreOfLevelFiveEvent());
        UserProfile.GetThemeLevelDetails("Level_10");
        Assert.Equal(1, TournamentTotals.GetThemeLastLevel("Level_10"));
    }

    [Fact]
    public void Another_players_data_leaves_nothing_behind()
    {
        _game.Start();
        UserProfile.UpdateLevelData(new LevelData { LevelNo = 2, LevelScore = 9 });
        UserProfile.SetPowerCount(1, 5, isPowerUsed: false);
        UserProfile.DeleteLevelData();
        UserProfile.DeleteUserData();
        Assert.Equal((1, 0), (UserProfile.LastUnlokedLevel, UserProfile.GetLevelData(1)!.LevelScore));
        Assert.Equal(Enumerable.Range(1, 10).Select(id => (id, 0)), Powers());
    }

    private static IEnumerable<(int Id, int Count)> Powers() =>
        UserProfile.PowerDetails.Select(power => (power.PowerId, power.PowerCount));
}
