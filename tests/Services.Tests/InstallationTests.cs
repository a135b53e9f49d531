using System.Diagnostics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Tests.Remote;

namespace Marrowbloom.Services.Tests;

public sealed class InstallationTests(LoopbackCloud servers) : IDisposable
{
    private readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("", "", ServiceSide.Local, "")]
    [InlineData("Services\tnone", "", ServiceSide.None, "")]
    [InlineData("Services\tnone", "remote", ServiceSide.Remote, "RemoteTest")]
    [InlineData("Services\tremote\r\nBackend\tlive\r\n", "", ServiceSide.Remote, "RemoteLive")]
    public void The_environment_goes_before_the_file_and_remote_players_lie_apart(
        string file, string variable, ServiceSide side, string folder)
    {
        _folder.Write("settings.tsv", file);
        var installation = new Installation(name => name switch
        {
            "MARROWBLOOM_SERVICES" => variable,
            "MARROWBLOOM_SETTINGS" => _folder["settings.tsv"],
            "MARROWBLOOM_DATA" => _folder.Path,
            _ => null,
        });
        Assert.Equal((side, _folder[folder]), (installation.Side, installation.DataFolder));
    }

    [Fact]
    public void A_home_that_takes_no_folder_keeps_nobody_from_playing()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "elsewhere no variable says where a program's data lies");
        var usual = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        _folder.Write("file", "");
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", _folder["file/data"]);
        try
        {
            Assert.Equal(_folder["file/data/Marrowbloom"], new Installation(static _ => null).DataFolder);
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", usual);
        }
    }

    [Fact]
    public void A_secret_comes_back_but_is_never_stored_in_the_clear()
    {
        new Secrets(_folder.Path).Write("token", "open sesame");
        Assert.Equal("open sesame", new Secrets(_folder.Path).Read("token"));
        var files = Directory.GetFiles(_folder["Secrets"]);
        foreach (var file in files)
        {
            Assert.DoesNotContain("sesame", File.ReadAllText(file));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }

        File.WriteAllBytes(_folder["Secrets/key"], new byte[32]);
        Assert.Null(new Secrets(_folder.Path).Read("token"));
        new Secrets(_folder.Path).Delete("token");
        Assert.Equal([_folder["Secrets/key"]], Directory.GetFiles(_folder["Secrets"]));
    }

    [Theory]
    [InlineData(ServiceSide.Local)]
    [InlineData(ServiceSide.Remote)]
    public void The_workbench_looks_after_a_cloud(ServiceSide side)
    {
        var settings = side == ServiceSide.Remote ? servers.Settings : [];
        _folder.Write("settings.tsv", string.Join('\n', settings.Select(row => $"{row.FieldName}\t{row.FieldValue}")));
        _folder.Write("note.txt", "hello");
        using var game = new ServedGame(new() { LocalFolder = _folder["LocalServices"] }, settings: settings);

        Assert.Equal((0, ""), Cloud("create"));
        Assert.Equal(0, Cloud("put", "mw_constants", "ConstantName=Session_Duration", "ConstantValue:S=77").Code);
        Assert.Equal(0, Cloud("seed").Code);
        var constants = Cloud("show", "mw_constants").Output;
        Assert.Contains("ConstantValue=77", constants);
        Assert.Contains("ConstantName=IsEnableFaceBook", constants);

        // the player tells the operator the end of the id, and a mistyped one is nobody's
        var player = $"us-east-1:{Guid.NewGuid()}";
        game.Await(Gateway.Tables.Save(Tables.Profile, new Row { ["Unique_Id"] = player }));
        Assert.Equal(0, Cloud("put", "mw_userprofile", $"Unique_Id={player[^17..]}", "CoinsToAdd=500").Code);
        Assert.Contains("no player", Cloud("put", "mw_userprofile", $"Unique_Id={player[^16..]}", "Coin=5").Output);
        Assert.Equal(500, game.Await(Gateway.Tables.Load(Tables.Profile, new(player)))!["CoinsToAdd"]);

        Assert.Equal(1, Cloud("put", "mw_leveldata", $"Unique_Id={player}").Code);
        Assert.Equal(0, Cloud("upload", "marrowbloom-test/notes", _folder["note.txt"]).Code);

        _folder.Write("Level-7.xml", Published.Packaged(7));
        _folder.Write("Level-8.xml", "<Level />");
        string[] upload = ["upload", "marrowbloom-test/special-levels", _folder["Level-7.xml"], _folder["Level-8.xml"]];
        Assert.Contains("Level-8.xml is refused", Cloud(upload).Output);
        Assert.Equal(0, Cloud("upload", "marrowbloom-test/common-levels/Version-1", _folder["Level-7.xml"]).Code);

        Assert.Equal("hello"u8, game.Await(Gateway.Objects.Get(Location.Content("notes"), "note.txt", 5)));
        Assert.Empty(game.Await(Gateway.Objects.ListAll(Location.Content("special-levels"), "")));
    }

    [Fact]
    public void The_command_in_a_mail_verifies_the_account_of_a_running_game_once()
    {
        const string Address = "hazel@example.org";
        _folder.Write("settings.tsv", "");
        // the workbench goes by the real clock, by which the code must not have run out
        using var game = new ServedGame(
            new() { LocalFolder = _folder["LocalServices"] }, new HostOptions { StartUtc = new(2100, 1, 1) });
        UserCustomLoginResponse? Ask(Action<string, string, Action<UserCustomLoginResponse>> request)
        {
            UserCustomLoginResponse? heard = null;
            request(Address, "quince", response => heard = response);
            game.Host.RunUntil(() => heard is not null);
            return heard;
        }

        Assert.Equal(UserCustomLoginResponse.SignupSuccessfull, Ask(EmailAccounts.Instance.CheckIfEmailExists));
        var mail = File.ReadAllLines(Directory.GetFiles(_folder["LocalServices/mail"]).Single());
        var words = mail.Single(line => line.Contains("Workbench cloud")).Trim().Split(' ')[2..];
        Assert.Equal(1, Cloud("verify", "guessed").Code);
        Assert.Equal(UserCustomLoginResponse.VerificationNotDone, Ask(EmailAccounts.Instance.GetUserDataWithEmail));
        Assert.Equal((0, $"verified {Address}{Environment.NewLine}"), Cloud(words));
        Assert.Equal(UserCustomLoginResponse.LoginSuccessfull, Ask(EmailAccounts.Instance.GetUserDataWithEmail));
        Assert.Equal(1, Cloud(words).Code);
    }

    private (int Code, string Output) Cloud(params string[] words)
    {
        var configuration = new DirectoryInfo(AppContext.BaseDirectory).Name;
        var program = Path.Combine(LoopbackCloud.Root, "artifacts/bin/Workbench", configuration, "Workbench.dll");
        using var workbench = Process.Start(new ProcessStartInfo("dotnet", [program, "cloud", .. words])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment =
            {
                ["MARROWBLOOM_DATA"] = _folder.Path,
                ["MARROWBLOOM_SETTINGS"] = _folder["settings.tsv"],
                ["MARROWBLOOM_SERVICES"] = null,
                ["MARROWBLOOM_LOCAL_SERVICES"] = null,
                ["AWS_ACCESS_KEY_ID"] = LoopbackCloud.Key,
                ["AWS_SECRET_ACCESS_KEY"] = LoopbackCloud.Key,
            },
        })!;
        var output = workbench.StandardOutput.ReadToEnd() + workbench.StandardError.ReadToEnd();
        workbench.WaitForExit();
        return (workbench.ExitCode, output);
    }
}
