using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Marrowbloom.Workbench.Bench;

/// <summary>
/// How long a player waits for the first picture, against a bare one. The workbench published as a native program
/// measures what players get; run from its build, both windows are compiled as they open.
/// </summary>
internal static class FirstPicture
{
    private const int Starts = 30;

    public static IEnumerable<Figure> Measure()
    {
        var (game, bare) = (new List<double>(), new List<double>());
        for (var i = 0; i < Starts; i++)
        {
            game.Add(TimeStart("game"));
            bare.Add(TimeStart("bare"));
        }

        var bound = RuntimeFeature.IsDynamicCodeSupported ? 1.5 : 1.3;
        yield return new Figure(
            "first picture on the screen", Figure.Median(game) / Figure.Median(bare), bound, "x a bare window");
        yield return new Figure("  in milliseconds", Figure.Median(game) * 1000, 1000, "");
    }

    private static double TimeStart(string window)
    {
        var start = Stopwatch.GetTimestamp();
        using var child = new Child(window);
        child.Answer();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
