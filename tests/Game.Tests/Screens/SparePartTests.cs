using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Spare.Parts;
using Marrowbloom.Game.Spare.Records;
using Marrowbloom.Game.Spare.Texts;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tests.App;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class SparePartTests
{
    private readonly GameHost _host = new();

    public SparePartTests() => GameStart.Prepare(_host);

    [Fact]
    public void The_slider_follows_a_drag_and_no_passing_mouse()
    {
        _ = new MusicSelector(new UiCanvas(_host.Root), _host.Sound.Music, 510);
        _host.Input.Press(400, 568);
        _host.Input.Move(265, 600);
        _host.Input.Release(265, 600);
        _host.Input.Move(100, 568);
        _host.Step();
        Assert.Equal(0.5, _host.Sound.Music.Volume, 2);
    }

    [Fact]
    public void The_lone_countdown_gives_the_lives_back_and_counts_no_time_away()
    {
        var place = new UiRect(new UiCanvas(_host.Root));
        var lives = new UiRect(place);
        place.Add(new InfinteLifeTimer(lives) { Difference = 3 });
        _host.Away(100);
        _host.Run(2.5);
        Assert.False(lives.IsOn);
        _host.Run(1);
        Assert.Equal((true, "ended"), (lives.IsOn, _host.Preferences.Get("InfinteEnergyTimerState", "")));
    }

    [Theory]
    [InlineData("Marigol", "Marigol")]
    [InlineData("Marigold", "Marigol..")]
    [InlineData("Marigo🌼🌼", "Marigo🌼..")]
    public void A_long_name_is_cut_between_letters(string name, string shown) => Assert.Equal(shown, PlayerName.Cut(name));

    [Fact]
    public void Popups_wear_the_decoration_while_its_flag_is_set()
    {
        var window = StackManager.Instance.SpawnUIScreen("CommonPopup")!;
        Assert.Equal(0, _host.Count("icons/event-decoration"));
        UserProfile.SpecialEventDecorAvailable = true;
        window.Rebuild();
        Assert.Equal(1, _host.Count("icons/event-decoration"));
    }

    [Fact]
    public void Pictures_and_the_search_for_an_id_follow_the_language()
    {
        var (locales, flag) = (LocaleManager.Instance, new UiImage(new UiCanvas(_host.Root)));
        flag.Add(new LocaleImage("icons", "flag"));
        locales.ChangeLocale(Locale.OfDevice("German"));
        Assert.Equal("icons/flag-de", flag.Sprite!.Name);
        Assert.Equal(("txtYourName", ""), (locales.GetIDFromText("DEIN name"), locales.GetIDFromText("Your name")));
    }

    [Fact]
    public void A_player_without_a_name_is_addressed_in_the_new_language_at_once()
    {
        var name = new PlayerName(new UiCanvas(_host.Root), Ink.Plain, new(170, 80));
        LocaleManager.Instance.ChangeLocale(Locale.OfDevice("German"));
        Assert.Equal("Du", name.Text);
    }

    [Fact]
    public void A_price_is_read_without_its_signs() => Assert.Equal(1204.99f, StoredText.Parse1("US$ 1,204.99"));

    [Fact]
    public void The_highest_session_is_kept()
    {
        SessionMirror.CheckMaxSessionCount(7);
        SessionMirror.CheckMaxSessionCount(5);
        Assert.Equal(7, SessionMirror.MaxSessionCount.Value);
    }

    [Fact]
    public void Plug_in_keys_come_from_their_file()
    {
        const string Keys = "<AllKeys keyType='test'><PlugIn name='Ads'><Key name='unit' value='7' /></PlugIn></AllKeys>";
        using var content = new OwnContent("config/AllKeys.xml", Keys);
        GameStart.Prepare(new GameHost(new HostOptions { Assets = content.Assets }));
        var keys = KeyManager.Instance;
        Assert.Equal((true, "7", "-"), (keys.IsTestModeKeys, keys.GetPlugInKey("Ads", "unit", "-"), keys.GetPlugInKey("Ads", "x", "-")));
    }
}
