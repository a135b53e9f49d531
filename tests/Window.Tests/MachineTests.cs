using System.Globalization;
using Marrowbloom.Engine.Desktop.Platform;

namespace Marrowbloom.Window.Tests;

public sealed class MachineTests
{
    [Theory]
    [InlineData("de-AT", "German")]
    [InlineData("nb-NO", "Norwegian Bokmål")]
    [InlineData("zh-CN", "ChineseSimplified")]
    [InlineData("zh-SG", "ChineseSimplified")]
    [InlineData("zh-TW", "ChineseTraditional")]
    [InlineData("zh-HK", "ChineseTraditional")]
    [InlineData("", "English")]
    public void The_systems_language_has_its_English_name(string culture, string name) =>
        Assert.Equal(name, Machine.LanguageOf(CultureInfo.GetCultureInfo(culture)));

    [Fact]
    public void The_time_follows_the_machine_to_another_country()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows keeps its time zone for itself");
        var home = Environment.GetEnvironmentVariable("TZ");
        var utc = new DateTime(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal([9, 5.5], new[] { "Asia/Tokyo", "Asia/Kolkata" }.Select((zone, place) =>
        {
            Environment.SetEnvironmentVariable("TZ", zone);
            return Machine.LocalTime(utc.AddHours(place)).Offset.TotalHours;
        }));
        Environment.SetEnvironmentVariable("TZ", home);
        Machine.LocalTime(DateTime.UtcNow);
    }
}
