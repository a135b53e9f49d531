using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Start;

/// <summary>From the start to the main menu and its first questions, as players go: by taps and keys.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("marrowbloom").FullName;

    private static string? Top => StackManager.Instance.PeekScreen()?.Name;

    public void Dispose()
    {
        GameHost.Current.Quit(); // waits for its files
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_new_player_is_asked_for_the_age_once()
    {
        var host = Start();
        Assert.False(host.Gate.IsOpen); // the loading picture takes no taps
        host.Run(3);
        host.Back();
        host.Run(1);
        Assert.Equal("User-Age", Top);

        host.TapText("OK"); // nothing is typed yet
        host.Run(1);
        host.TapText("0"); // no age begins with it
        host.TapText("1");
        host.Type("x８\b７");
        host.TapText("OK");
        host.Run(1);
        Assert.Equal("MainMenu", Top);
        Assert.Equal(17, AppPreferences.UserAge.Value);
        host.Quit();

        host = Start();
        host.Run(3);
        Assert.Equal("MainMenu", Top);
        Assert.True(Constants.IsAgeAbove13);
    }

    [Fact]
    public void Builds_that_do_not_ask_for_the_age_ask_for_consent()
    {
        var host = Start(new VerificationDetails("isFamilyApp_Google", "false"));
        host.Run(3);
        Assert.Equal("Personalize_New", Top);
        Assert.Equal(1001, AppPreferences.UserAge.Value);
        host.TapText("I agree");
        host.Run(1);
        Assert.Equal("MainMenu", Top);
        Assert.True(Constants.IsAgeAbove13);
        Assert.False(Constants.AWSSync);
    }

    [Fact]
    public void The_back_key_asks_before_the_game_is_left()
    {
        var host = StartAnswered();
        host.Back();
        host.Run(1);
        Assert.Equal("QuitConfirm-Game", Top);
        host.Back();
        host.Run(1);
        Assert.Equal("MainMenu", Top);
        host.Back();
        host.Run(1);
        host.TapText("Leave");
        host.Run(0.45);
        Assert.Equal("MainMenu", Top);
        Assert.False(((SilentShell)host.Shell).IsWindowClosed);
        host.Run(0.2);
        Assert.True(((SilentShell)host.Shell).IsWindowClosed);
    }

    [Fact]
    public void A_menu_that_turns_takes_its_new_places_below_a_loading_picture()
    {
        var host = StartAnswered();
        host.Device = host.Device with { Width = 700 };
        host.Step();
        Assert.True(host.Gate.IsOpen); // only narrower
        host.Device = host.Device with { Width = 1136, Height = 640 };
        host.Run(2.2);
        Assert.False(host.Gate.IsOpen);
        host.Run(0.1);
        Assert.True(host.Gate.IsOpen);
        host.TapText("Play");
        host.Run(0.1);
        Assert.Equal("GamePlay", Top);
    }

    [Theory]
    [InlineData("Japanese", "JA")]
    [InlineData("Norwegian Bokmål", "NO")]
    [InlineData("Swiss German", "DE")]
    [InlineData("ChineseTraditional", "ZHtr")]
    [InlineData("Malayalam", "EN")]
    public void The_game_speaks_the_language_of_the_device_until_the_player_picks_one(string device, string code)
    {
        var host = StartAnswered(device);
        Assert.Equal(code, LocaleManager.Instance.CurrentLocale.LanguageLocale);
        StackManager.Instance.SpawnUIScreen("SelectLanguage");
        host.Run(1);
        host.TapText("Русский");
        Assert.Equal("Язык", Texts.Get("txtLanguage"));
        host.Quit();

        StartAnswered(device);
        Assert.Equal("RU", LocaleManager.Instance.CurrentLocale.LanguageLocale);
    }

    [Fact]
    public void Without_a_font_for_the_language_the_game_speaks_English_and_says_why()
    {
        var host = StartAnswered("Japanese", hasFonts: false);
        Assert.Equal(("CommonPopup", Locale.English), (Top, LocaleManager.Instance.CurrentLocale));
        host.Run(1);
        host.TapText("OK");
        host.Run(1);

        // whoever picks such a language is told each time
        StackManager.Instance.SpawnUIScreen("SelectLanguage");
        host.Run(1);
        host.TapText("Korean");
        host.Run(1);
        Assert.Equal(("CommonPopup", Locale.English), (Top, LocaleManager.Instance.CurrentLocale));
        host.Quit();

        StartAnswered("Korean", hasFonts: false);
        Assert.Equal("MainMenu", Top);
        GameHost.Current.Quit();

        StartAnswered("Korean");
        Assert.Equal("KO", LocaleManager.Instance.CurrentLocale.LanguageLocale);
    }

    private GameHost StartAnswered(string language = "English", bool hasFonts = true)
    {
        var host = Start(language: language, hasFonts: hasFonts);
        AppPreferences.UserAge.Value = 30;
        AppPreferences.PersionalizeEnabled.Value = true;
        host.Run(3);
        return host;
    }

    private GameHost Start(VerificationDetails? field = null, string language = "English", bool hasFonts = true)
    {
        var device = new DeviceFacts { Language = language };
        var host = new GameHost(
            new HostOptions { DataFolder = _folder, Device = device, FontFolders = hasFonts ? null : [] });
        GameStart.Begin(host, field is null ? null : [field]);
        return host;
    }
}
