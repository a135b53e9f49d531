using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Languages;

/// <summary>All languages of the game. A tap changes every text at once; the window stays until it is closed.</summary>
public sealed class SelectLanguage : Window, INamedWindow
{
    public static string ScreenName => "SelectLanguage";

    protected override void Build(UiRect root)
    {
        var (columns, size) = IsPortrait ? (2, new Vector2(248, 72)) : (4, new Vector2(274, 84));
        var panel = new Panel(root, IsPortrait ? new(Panel.Width, 1000) : Panel.Wide, Texts.Get("txtLanguage"));
        for (var i = 0; i < Locale.All.Count; i++)
        {
            var (column, row) = (i % columns, i / columns);
            var x = (column - (columns - 1) / 2f) * (size.X + 12);
            var y = Panel.ContentTop + 16 + size.Y / 2 + row * (size.Y + 6);
            AddLanguage(panel, Locale.All[i], size).Place(At.Top, x, -y);
        }
    }

    private static GatedButton AddLanguage(Panel panel, Locale locale, Vector2 size)
    {
        var slot = locale == LocaleManager.Instance.CurrentLocale ? "ui/slot-on" : "ui/slot";
        var button = new GatedButton(panel, slot, size, () => OnLanguageSelected(locale)) { Delay = 0 };
        new UiImage(button.Face, "icons/flag-" + locale.LanguageLocale) { Size = new(52) }.Place(At.Left, 40, 3);
        var title = LocaleManager.Instance.CanShow(locale) ? locale.LanguageTitle : locale.LanguageName;
        new Label(button.Face, title, Ink.Plain, new(size.X - 82, size.Y - 6)) { Align = At.Left }
            .From(At.Right).Place(At.Right, -10, 3);
        return button;
    }

    private static void OnLanguageSelected(Locale locale)
    {
        LocaleManager.Instance.ChangeLocale(locale);
        if (LocaleManager.Instance.CurrentLocale == locale)
            AppPreferences.SystemLanguageOnLaunch.Value = true;
    }
}
