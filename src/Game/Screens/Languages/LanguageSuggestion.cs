using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Languages;

/// <summary>
/// Offers the language of the player's country beside the present one. Whoever opens it says which language that is.
/// </summary>
public sealed class LanguageSuggestion : Window
{
    public const string ScreenName = "languageSelection_new";

    public Locale Suggested { get; set; } = Locale.English;

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 560), Texts.Get("txtLanguage"));
        AddChoice(panel, Suggested, ButtonLook.Green).Place(At.Top, 0, -160);
        AddChoice(panel, LocaleManager.Instance.CurrentLocale, ButtonLook.Blue).Place(At.Top, 0, -290);
        new TextButton(panel, ButtonLook.Blue, Texts.Get("txtMoreLanguages"), CallSelectLanguage, new(350, 84))
            .Place(At.Bottom, 0, 90);
    }

    private TextButton AddChoice(Panel panel, Locale locale, ButtonLook look)
    {
        var button = new TextButton(panel, look, locale.LanguageTitle, () => Choose(locale), new(430, 110));
        button.Icon = "icons/flag-" + locale.LanguageLocale;
        return button;
    }

    private void Choose(Locale locale)
    {
        LocaleManager.Instance.ChangeLocale(locale);
        Close();
    }

    private void CallSelectLanguage()
    {
        Close();
        StackManager.Instance.SpawnUIScreen(SelectLanguage.ScreenName);
    }
}
