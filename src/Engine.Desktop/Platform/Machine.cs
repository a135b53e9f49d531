using System.Globalization;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Desktop.Platform;

/// <summary>Reads what the game may know of this machine, but for its display and its network.</summary>
internal static class Machine
{
    private static readonly TimeSpan ZoneLasts = TimeSpan.FromMinutes(10);

    private static long _zoneRead;

    public static DeviceFacts Read() => new()
    {
        MemoryMegabytes = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20),
        System = RuntimeInformation.OSDescription,
        Model = $"{Environment.ProcessorCount} x {RuntimeInformation.ProcessArchitecture}",
        Language = LanguageOf(CultureInfo.CurrentUICulture),
        Country = CultureInfo.CurrentCulture.Name.Split('-') is [_, .., { Length: 2 } country] ? country : "",
    };

    /// <summary>
    /// Whether somebody could close a message box: there is a display, and this is no automatic build.
    /// </summary>
    public static bool IsAttended =>
        !IsSet("CI") && Environment.UserInteractive
        && Environment.GetEnvironmentVariable("SDL_VIDEODRIVER") is not ("offscreen" or "dummy")
        && (!OperatingSystem.IsLinux() || IsSet("DISPLAY") || IsSet("WAYLAND_DISPLAY"));

    /// <summary>Where this system keeps a program's data for its user.</summary>
    public static string DataFolder(string name) => Path.Combine(
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        name);

    /// <summary>
    /// This moment as the clocks here show it. Nobody tells when the machine has come to another country, so that is
    /// looked up again now and then.
    /// </summary>
    internal static DateTimeOffset LocalTime(DateTime utc)
    {
        if (_zoneRead != utc.Ticks / ZoneLasts.Ticks)
            TimeZoneInfo.ClearCachedData();
        _zoneRead = utc.Ticks / ZoneLasts.Ticks;
        return new DateTimeOffset(utc).ToLocalTime();
    }

    /// <summary>
    /// English name of the language alone: "German", also where the system says "de_AT". Chinese goes by its two
    /// scripts.
    /// </summary>
    internal static string LanguageOf(CultureInfo culture)
    {
        for (; culture.Parent.Name.Length > 0; culture = culture.Parent)
        {
            if (culture.Name == "zh-Hant")
                return "ChineseTraditional";
        }

        return culture.Name switch
        {
            "" => "English",
            "zh" => "ChineseSimplified",
            _ => culture.EnglishName,
        };
    }

    private static bool IsSet(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };
}
