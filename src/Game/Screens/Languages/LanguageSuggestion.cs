using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Languages;

/// <summary>
/// Offers the language of the player's country beside the present one. Whoever opens it says which language that is.
/// </summary>
public sealed class LanguageSuggestion : Window, INamedWindow
{
    public static string ScreenName => "languageSelection_new";

    public Locale Suggested { get; set; } = Locale.English;

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtLanguage")).Choices;
        AddChoice(column, Suggested, ButtonLook.Green);
        AddChoice(column, LocaleManager.Instance.CurrentLocale, ButtonLook.Blue);
        _ = new TextButton(column, ButtonLook.Blue, Texts.Get("txtMoreLanguages"), CallSelectLanguage, new(350, 84));
    }

    private void AddChoice(SheetColumn column, Locale locale, ButtonLook look)
    {
        var button = new TextButton(column, look, locale.LanguageTitle, () => Choose(locale), new(430, 110));
        button.Icon = "icons/flag-" + locale.LanguageLocale;
    }

    private void Choose(Locale locale)
    {
        LocaleManager.Instance.ChangeLocale(locale);
        Close();
    }

    private void CallSelectLanguage()
    {
        Close();
        StackManager.Instance.SpawnUIScreen<SelectLanguage>();
    }
}
