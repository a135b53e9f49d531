using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Languages;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Spare.Texts;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class SettingsTests
{
    private readonly GameHost _host = new();

    [Theory]
    [InlineData(17, true)]
    [InlineData(12, false)]
    public void Id_and_support_show_with_consent_alone(int age, bool hasConsent)
    {
        GameStart.Prepare(_host);
        AppPreferences.UserAge.Value = age;
        Consent.Instance.UserAgeFetched();
        UserProfile.UniqueId = "local:0f8fad5b-d9cb-469f-a165-70867728950e";
        Open("Settings");
        Assert.Equal(hasConsent, _host.Says("Support"));
        Assert.Equal(hasConsent, _host.TryTapPicture("icons/copy"));
        _host.Run(1);
        Assert.Equal(hasConsent ? "a165-70867728950e" : "", _host.Shell.Clipboard);
        Assert.Equal(hasConsent ? "Copied!" : null, Toast.Shown?.Text.Text);
    }

    [Theory]
    [InlineData("Settings", "false", 0)]
    [InlineData("Settings", "true", 1)]
    [InlineData("GamePauseScreen", "true", 1)]
    public void Vibration_and_pressure_have_switches_where_the_device_has_them(string window, string has, int rows)
    {
        GameStart.Prepare(_host, [new("isVibrateSupported", has)]);
        if (rows > 0)
            _host.Preferences.Put("is3DTouchAvailable", 0);
        Open(window);
        Assert.Equal((rows, rows), (_host.Count("icons/vibrate-off"), _host.Count("icons/pressure-off")));
        foreach (var locale in Locale.All)
        {
            LocaleManager.Instance.ChangeLocale(locale);
            Assert.Empty(LayoutCheck.Faults(StackManager.Instance.PeekScreen()!.Object));
        }
    }

    [Fact]
    public void Leave_leads_from_the_map_to_the_menu()
    {
        GameStart.Prepare(_host);
        Open("MainMenu");
        Open("EpisodeScreen");
        Open("Settings");
        Assert.True(_host.RunUntil(() => _host.Gate.IsOpen));
        _host.TapText("Leave");
        _host.Run(1);
        Assert.Equal("MainMenu", StackManager.Instance.PeekScreen()!.Name);
    }

    [Fact]
    public void The_gear_of_a_development_build_lets_the_level_rest()
    {
        GameStart.Prepare(_host, [new("DevelopmentBuild", "true")]);
        LevelOpening.SpawnGameplay(5, loadTime: 0);
        Assert.True(_host.RunUntil(() => LevelFlow.Running is { Level.Input.IsOpen: true }));
        foreach (var isPaused in (bool[])[true, false])
        {
            _host.TapPicture("ui/round-settings");
            _host.Run(1);
            Assert.Equal(isPaused, LevelFlow.Running!.Level.IsGamePaused);
        }
    }

    [Theory]
    [InlineData("true", 29)]
    [InlineData("false", 1)]
    public void The_aids_belong_to_a_development_build(string isOn, int unlocked)
    {
        GameStart.Prepare(_host, [new("DevelopmentBuild", isOn)]);
        Open("MainMenu");
        Assert.Equal(unlocked > 1, _host.Root.Children.OfType<UiCanvas>().Any(canvas => canvas.Name == "Development"));
        Assert.Equal(unlocked > 1, _host.TryTapPicture("ui/lock"));
        _host.Run(1);
        Assert.Equal(unlocked, UserProfile.SpecialEvent_LastUnlokedLevel);
        Assert.Equal(unlocked, UserProfile.SpecialEventLevelDetails.Count);
    }

    [Theory]
    [InlineData("English", "sg", "", "MS")]
    [InlineData("English", "DE", "VND", "VI")]
    [InlineData("English", "US", "USD", null)]
    [InlineData("French", "DE", "", null)]
    public void An_english_device_is_offered_the_language_of_its_money_or_country(
        string language, string country, string currency, string? offered)
    {
        _host.Device = _host.Device with { Language = language, Country = country };
        GameStart.Prepare(_host);
        Open("MainMenu");
        StackManager.Instance.Find<MainScene>()!.UserLanguageSelection(currency);
        _host.Run(1);
        Assert.Equal(offered, StackManager.Instance.Find<LanguageSuggestion>()?.Suggested.LanguageLocale);
    }

    private void Open(string name)
    {
        StackManager.Instance.SpawnUIScreen(name);
        _host.Run(1);
    }
}
