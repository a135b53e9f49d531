using System.Diagnostics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Workbench.Bench;

/// <summary>
/// A player who has won every level: what one more result costs the game, and what the next start does.
/// </summary>
internal static class Saving
{
    private const int Saves = 40;
    private const int Starts = 5;

    public static IEnumerable<Figure> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        try
        {
            var host = Start(folder);
            for (var level = 1; level <= UserProfile.TotalLevels; level++)
                UserProfile.UpdateLevelData(Won(level), save: level == UserProfile.TotalLevels);
            host.Quit();

            var loads = new List<double>();
            for (var i = 0; i < Starts; i++)
                loads.Add(Time(() => host = Start(folder)));

            var saves = new List<double>();
            for (var i = 0; i < Saves; i++)
            {
                saves.Add(Time(() =>
                {
                    UserProfile.UpdateLevelData(Won(UserProfile.TotalLevels - i));
                    host.Step();
                }));
                Thread.Sleep(10);
            }

            host.Quit();
            var records = UserProfile.LevelDetails.Count;
            return
            [
                new($"saving one of {records} level records", saves.Order().ElementAt(Saves * 9 / 10), 4, "ms"),
                new("  loading them", loads.Min(), 150, "ms"),
            ];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static GameHost Start(string folder)
    {
        var host = new GameHost(new HostOptions { DataFolder = folder });
        Managers.Make(host);
        return host;
    }

    private static LevelData Won(int level) => new()
    {
        LevelNo = level,
        LevelStar = 3,
        LevelScore = 123456,
        LevelType = "Server_Medium",
        StartTime = new DateTime(2026, 6, 1),
        CompTime = new DateTime(2026, 6, 2),
        PercentageScore = 37.5f,
        Unique_Id = "eu-west-1:11111111-2222-3333-4444-555555555555",
    };
}
