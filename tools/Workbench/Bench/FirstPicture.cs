using System.Diagnostics;
using Marrowbloom.Engine.Desktop;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Workbench.Bench;

/// <summary>How long a player waits for the first picture, against an empty window. Each start is a process of its own.</summary>
internal static class FirstPicture
{
    private const int Starts = 9;

    public static IEnumerable<Figure> Measure()
    {
        var (game, bare) = (new List<double>(), new List<double>());
        for (var i = 0; i < Starts; i++)
        {
            game.Add(TimeStart("game"));
            bare.Add(TimeStart("bare"));
        }

        yield return new Figure("first picture on the screen", Median(game) / Median(bare), 1.5, "x an empty window");
        yield return new Figure("  in milliseconds", Median(game) * 1000, 1000, "");
    }

    /// <summary>The other side: opens a window, tells that its picture stands, and ends.</summary>
    public static int Show(string whose)
    {
        if (whose == "game")
            return DesktopGame.Run(new DesktopOptions { Title = "Workbench", FirstPicture = End }, GameStart.Begin);
        using var window = new BareWindow(End);
        window.Run();
        return 0;
    }

    private static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);

    private static void End()
    {
        Console.WriteLine("shown");
        Environment.Exit(0);
    }

    private static double TimeStart(string whose)
    {
        var command = new ProcessStartInfo(Environment.ProcessPath!, ["first-picture", whose])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (OperatingSystem.IsLinux())
            command.Environment["SDL_VIDEODRIVER"] = "offscreen";
        var start = Stopwatch.GetTimestamp();
        using var process = Process.Start(command)!;
        var answer = process.StandardOutput.ReadLine();
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        process.WaitForExit();
        return answer == "shown" ? seconds : throw new InvalidOperationException($"the {whose} window showed nothing");
    }
}
