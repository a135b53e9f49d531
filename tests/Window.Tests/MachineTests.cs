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
}
