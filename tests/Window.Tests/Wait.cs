using System.Diagnostics;

namespace Marrowbloom.Window.Tests;

internal static class Wait
{
    private const double Longest = 60; // seconds: a busy machine is no fault

    public static void Until(Func<bool> holds, string fault, double seconds = Longest)
    {
        for (var start = Stopwatch.GetTimestamp(); !holds(); Thread.Sleep(20))
            Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds < seconds, fault);
    }
}
