using System.Diagnostics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Tests.Remote;

/// <summary>
/// The folder for players holds no more of its libraries than the game's code names. What they find by reflection shows
/// here.
/// </summary>
public sealed class PublishedProgramTests(LoopbackCloud servers)
{
    private const string Variable = "MARROWBLOOM_PROGRAM";

    [Fact]
    public void The_published_program_keeps_its_player_in_the_cloud_and_fetches_a_new_level()
    {
        var program = Environment.GetEnvironmentVariable(Variable);
        Assert.SkipWhen(string.IsNullOrEmpty(program), $"{Variable} names no published program");
        using var home = new TempFolder();
        home.Write(
            "settings.tsv", string.Join('\n', servers.Settings.Select(row => $"{row.FieldName}\t{row.FieldValue}")));
        var cloud = servers.Operate();
        new Published(cloud).File("common-levels/Version-16/Level-2400.xml", Published.Packaged(1));
        var folder = home["RemoteTest"];
        // without an answer to the first question nothing is sent
        Visit(folder, () => SamplePlayer.TellAge());
        var players = Players();

        var start = new ProcessStartInfo(program) { RedirectStandardError = true };
        start.Environment["MARROWBLOOM_DATA"] = home.Path;
        start.Environment["MARROWBLOOM_SETTINGS"] = home["settings.tsv"];
        start.Environment["SDL_VIDEODRIVER"] = "offscreen";
        using var game = Process.Start(start)!;
        try
        {
            Assert.True(
                SpinWait.SpinUntil(() => HasFetched() && Players() > players, TimeSpan.FromMinutes(2)),
                $"{Players() - players} players have come, and a file: {HasFetched()}");
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }

        Visit(folder, () => Assert.True(DownloadedLevels.Common.Has("Level-2400.xml")));

        int Players() => cloud.Tables.ScanAll(Tables.Profile).Count;
        bool HasFetched() => Directory.GetDirectories(folder).Any(below => Directory.GetFiles(below).Length > 0);
    }

    /// <summary>Opens the player's folder while the program doesn't run.</summary>
    private static void Visit(string folder, Action visit)
    {
        var host = new GameHost(new HostOptions { DataFolder = folder });
        GameStart.Prepare(host);
        visit();
        host.Quit();
    }
}
