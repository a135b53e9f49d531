using System.Diagnostics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Local.Residents;
using Microsoft.Data.Sqlite;

namespace Marrowbloom.Services.Tests.Local;

public sealed class LocalSideTests : IDisposable
{
    private readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// The test starts itself twice more; those copies find the folder in their environment, and count.
    /// </summary>
    [Fact]
    public void Two_processes_on_one_folder_lose_no_count()
    {
        const string Variable = "MARROWBLOOM_TEST_COUNTER";
        var counter = new Key("counter");
        if (Environment.GetEnvironmentVariable(Variable) is { } shared)
        {
            using var copy = new ServedGame(new() { LocalFolder = shared });
            File.Create(Path.Combine(shared, $"{Environment.ProcessId}.ready")).Dispose();
            SpinWait.SpinUntil(() => Directory.GetFiles(shared, "*.ready").Length == 2, TimeSpan.FromMinutes(1));
            for (var i = 0; i < 500; i++)
                copy.Await(Gateway.Tables.Update(Tables.Ads, counter, [Change.Add("Clicks")]));
            return;
        }

        string[] arguments =
            [GetType().Assembly.Location, "-method", $"*{nameof(Two_processes_on_one_folder_lose_no_count)}"];
        var start = new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true };
        start.Environment[Variable] = _folder.Path;
        using Process first = Process.Start(start)!, second = Process.Start(start)!;
        foreach (var process in new[] { first, second })
        {
            var output = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            Assert.True(process.ExitCode == 0, output);
        }

        using var game = new ServedGame(new() { LocalFolder = _folder.Path });
        Assert.Equal(1000, game.Await(Gateway.Tables.Load(Tables.Ads, counter))!.Int("Clicks"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void A_damaged_database_is_set_aside_and_filled_again_from_the_device(int soundBytes)
    {
        ServedGame Start() => new(
            new() { LocalFolder = _folder["cloud"] },
            new() { DataFolder = _folder["player"], Device = new() { IsOnline = false } });

        using (var before = Start())
        {
            SamplePlayer.Reach(25);
            before.Await(DataBaseManager.UploadProgress());
        }

        var file = _folder[$"cloud/{Database.FileName}"];
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        var bytes = File.ReadAllBytes(file);
        bytes.AsSpan(soundBytes).Fill(0x55);
        File.WriteAllBytes(file, bytes);

        using var game = Start();
        DataBaseManager.GetUserProfileData();
        game.Host.Run(5);
        Assert.Equal(bytes, File.ReadAllBytes(file + ".damaged1"));
        Assert.Equal(25, game.Await(Gateway.Tables.QueryAll(new(Tables.Levels, UserProfile.UniqueId))).Count);
        Assert.Equal(
            25, game.Await(Gateway.Tables.Load(Tables.Profile, new(UserProfile.UniqueId)))!["LastUnlockedLevel"]);
        Assert.NotEmpty(game.Await(Gateway.Tables.ScanAll(Tables.Constants)));
    }

    /// <summary>Who leaves the game to another player then stays, instead of losing what only the file has.</summary>
    [Fact]
    public void A_database_that_was_damaged_while_the_game_ran_spoils_no_copy()
    {
        using var database = new Database(_folder["cloud"]);
        database.Transact(() =>
        {
            database.Execute("CREATE TABLE kept (text)");
            // more than it holds in memory
            for (var row = 0; row < 1000; row++)
                database.Execute("INSERT INTO kept VALUES (?1)", new string('k', 8000));
            return true;
        });
        database.Secure();
        var path = _folder[$"cloud/{Database.FileName}"];
        using (var file = new FileStream(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
        {
            file.Position = 4096;
            file.Write(new byte[file.Length - 4096]);
        }

        Assert.ThrowsAny<SqliteException>(database.Secure);
        Assert.Equal(["1000"], database.Transact(() => database.Select("SELECT count(*) FROM kept")));
    }

    [Fact]
    public void A_changed_seed_replaces_its_rows_but_not_those_that_someone_edited()
    {
        var context = new SideContext(new GameObject(new GameHost().Root), new KeyManager(), isInline: true);
        string[] Sow(string rows, Row? edit = null)
        {
            _folder.Write("content/tables/pd_daily_rewards_data.tsv", $"Day\tCoin:N\n{rows}");
            using var database = new Database(_folder["cloud"]);
            var tables =
                new LocalCloud(context, database, _folder["cloud"], new PackagedCloud(_folder["content"])).Tables;
            if (edit is not null)
                tables.Save(Tables.DailyRewards, edit);
            return [.. tables.ScanAll(Tables.DailyRewards).Select(row => $"{row["Day"]}:{row["Coin"]}")];
        }

        Assert.Equal(["1:10", "2:99", "3:30"], Sow("1\t10\n2\t20\n3\t30", new() { ["Day"] = 2, ["Coin"] = 99 }));
        Assert.Equal(["1:11", "2:99", "4:40"], Sow("1\t11\n2\t21\n4\t40"));
    }

    [Fact]
    public void Every_packaged_seed_is_named_after_a_table()
    {
        var files = Directory.GetFiles(Path.Combine(Engine.Assets.ContentFolder.Find(), "local", "tables"));
        Assert.All(files, file => Assert.NotNull(Tables.Named(Path.GetFileNameWithoutExtension(file))));
    }

    [Fact]
    public void Residents_play_on_at_their_pace_and_have_scores_for_the_levels_behind_them()
    {
        using var game = new ServedGame();
        var bee = game.Services.Local!.Cloud.Residents.Single(resident => resident.Name == "Bizzy Bee");
        Row Profile() =>
            Assert.Single(
                game.Await(Gateway.Tables.LoadAll(new(Tables.Profile, bee.Id) { Index = Tables.BySocialId })));
        Row? Level(int number) => game.Await(Gateway.Tables.Load(Tables.Levels, new(bee.UniqueId, number)));

        Assert.Equal(18, Profile()["LastUnlockedLevel"]);
        var seventh = Level(7)!;
        Assert.Null(Level(18));

        game.Host.Away(TimeSpan.FromDays(2).TotalSeconds);
        Assert.Equal(24, Profile()["LastUnlockedLevel"]);
        var levels = game.Await(Gateway.Tables.QueryAll(new(Tables.Levels, bee.UniqueId)));
        Assert.Equal(Enumerable.Range(1, 23), levels.Select(row => row.Int("LevelNo")));
        Assert.True(seventh.IsSameAs(levels[6]));
        var scores = new LevelScores(game.Host.Assets);
        Assert.All(levels, row =>
        {
            var targets = scores.TargetsOf(row.Int("LevelNo"));
            Assert.InRange(row.Int("LevelScore"), targets[0], targets[2] + (targets[2] - targets[0]) / 10);
        });
        Assert.Equal([1, 2, 3], levels.Select(row => row.Int("LevelStar")).Distinct().Order());
        foreach (var level in (int[])[1, 2, 3, 4, 5]) // those with three stars don't share a score
            Assert.Distinct(game.Services.Local!.Cloud.Residents.Take(20).Select(one => scores.Of(one, level).Score));
    }

    [Fact]
    public void The_makers_scripts_answer_from_the_hosts_clock_and_the_tables()
    {
        using var game = new ServedGame();
        Assert.Equal("2026-06-01 12:00:00", game.Await(MakerScripts.ServerTime()));
        Assert.Contains("""ConstantName":{"S":"IsEnableFaceBook"}""", game.Await(MakerScripts.Constants()));
        Assert.False(game.ReplyTo(MakerScripts.Get("unknown.php")).IsOk);
        Assert.False(game.Await(MakerScripts.VerificationMail("nobody@example.org")));
        Assert.False(game.Await(MakerScripts.NewPasswordMail("nobody@example.org")));
        Assert.Empty(game.Await(Gateway.Tables.ScanAll(Tables.Accounts)));
    }

    [Fact]
    public void A_password_matches_only_its_own_sound_hash()
    {
        var hash = Passwords.Hash("marrow");
        Assert.StartsWith("pbkdf2-sha256$600000$", hash);
        Assert.NotEqual(hash, Passwords.Hash("marrow"));
        Assert.True(Passwords.Matches("marrow", hash));
        Assert.False(Passwords.Matches("Marrow", hash));
        string[] unsound =
            ["", "marrow", hash.Replace("600000", "2000000000"), hash.Replace("600000", "0"), hash[..^44]];
        Assert.All(unsound, stored => Assert.False(Passwords.Matches("marrow", stored)));
    }
}
