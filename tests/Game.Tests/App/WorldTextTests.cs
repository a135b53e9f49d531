using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Spare.Texts;

namespace Marrowbloom.Game.Tests.App;

public sealed class WorldTextTests
{
    [Fact]
    public void A_text_follows_its_language_in_words_and_size()
    {
        using var content = new OwnContent("texts/FI.tsv", "txt_level\tTaso ###\t1.1");
        var host = new GameHost(new HostOptions { Assets = content.Assets, Device = new() { Language = "Greek" } });
        var mesh = new UiText(host.Root, "", new() { Size = 50 });
        var sign = new GameObject(host.Root);
        mesh.Add(new DisableForOtherLanguage(sign));
        mesh.Add<LocaleText_Cinder>().SetLocaleTextID("txt_level", 0, new TextFormation_Cinder("###", "7"));
        Assert.Equal(25, host.Preferences.Get("LastSelectedLanguage", -1));
        Assert.Equal(("Level 7", 40, false), (mesh.Text, mesh.Style.Size, sign.IsOn));

        var manager = LocaleManager_Cinder.Instance;
        manager.ChangeLocale(Locales.FI);
        Assert.Equal(("Taso 7", 44), (mesh.Text, mesh.Style.Size));
        manager.ChangeLocale(Locales.MS);
        manager.ChangeToNextLocale();
        Assert.Equal(("Level 7", 50, true), (mesh.Text, mesh.Style.Size, sign.IsOn));
    }

    [Fact]
    public void Lines_break_by_their_width_in_the_world()
    {
        var mesh = new UiText(new GameHost().Root, "oo oo") { Scale = new(0.01f), Turn = 70 };
        var twoWords = mesh.Extent.X * 0.012f;
        mesh.Add<LocaleText_Cinder>().SetLocaleString("oooooooo oo oo oo oo", textWrapWidth: twoWords);

        Assert.Equal("oooooooo \noo oo \noo oo ", mesh.Text);
        Assert.Equal("a\nb c", LocaleManager_Cinder.WrapBySpace("a b c", 1));
        Assert.Equal("a b c", LocaleManager_Cinder.WrapBySpace("a b c", 3));
    }
}
