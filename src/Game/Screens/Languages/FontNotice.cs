using Marrowbloom.Engine.Storage;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.Languages;

/// <summary>
/// Tells the player why the game doesn't speak their language: once where a start has found no font for it, and each
/// time that they pick it.
/// </summary>
public sealed class FontNotice : Singleton<FontNotice>
{
    private static readonly Preference<string> Told = new("FontMissedFor", "");

    protected override void OnShow()
    {
        Listen(LocaleManager.Instance.FontMissed, Tell);
        if (LocaleManager.Instance.Unshown is { } locale)
            Tell(locale);
    }

    private void Tell(Locale locale)
    {
        var isPicked = StackManager.Instance.PeekScreen() is not null;
        if (!isPicked && Told.Value == locale.LanguageName)
            return;
        Told.Value = locale.LanguageName;
        Run(Show());
    }

    private static IEnumerator<Wait> Show()
    {
        while (StackManager.Instance.PeekScreen() is not { } top || !top.Host.Gate.IsOpen)
            yield return Wait.Seconds(0.5);
        StackManager.Instance.ShowMessage("txtLanguage", "txtNoFont");
    }
}
