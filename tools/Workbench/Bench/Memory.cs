using System.Globalization;

namespace Marrowbloom.Workbench.Bench;

/// <summary>What the game keeps in memory while a level is played, its textures and sounds included.</summary>
internal static class Memory
{
    public static IEnumerable<Figure> Measure()
    {
        using var level = new Child("level");
        yield return new Figure("memory in a level", level.Answer(), 260, "MB");
    }

    /// <summary>Megabytes of this process alone: not the system's libraries, which all programs share.</summary>
    public static double Read()
    {
        const string Label = "RssAnon:";
        if (!OperatingSystem.IsLinux())
            return Environment.WorkingSet / 1048576.0;
        var line = File.ReadLines("/proc/self/status")
            .First(static line => line.StartsWith(Label, StringComparison.Ordinal));
        return int.Parse(line.AsSpan(Label.Length..^"kB".Length), CultureInfo.InvariantCulture) / 1024.0;
    }
}
