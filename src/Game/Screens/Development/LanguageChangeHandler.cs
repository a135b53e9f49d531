using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Development;

/// <summary>Steps through the languages above any window, to see how its texts fit.</summary>
internal sealed class LanguageChangeHandler : UiImage
{
    public LanguageChangeHandler(GameObject parent)
        : base(parent, "ui/slot")
    {
        Name = nameof(LanguageChangeHandler);
        Size = new(300, 56);
        var locales = LocaleManager.Instance;
        var name = new UiText(this, locales.CurrentLocale.LanguageName, Ink.Plain with { Size = 26 })
        {
            Size = new(190, 40),
            LeastSize = 16,
            Position = new(0, 3),
        };
        locales.OnLocaleChangedEvent.Connect(this, locale => name.Text = locale.LanguageName);
        new GatedButton(this, "ui/arrow", new(40), () => Step(1)) { BlockTime = 0 }.Place(At.Right, -34, 3);
        new GatedButton(this, "ui/arrow", new(40), () => Step(-1)) { BlockTime = 0, Turn = 180 }.Place(At.Left, 34, 3);
    }

    private static void Step(int by)
    {
        var (locales, all) = (LocaleManager.Instance, Locale.All);
        var present = all.TakeWhile(locale => locale != locales.CurrentLocale).Count();
        locales.ChangeLocale(all[(present + by + all.Count) % all.Count]);
    }
}
