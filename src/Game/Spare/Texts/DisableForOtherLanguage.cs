using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Texts;

/// <summary>Shows things with English words painted on them only while the world speaks English.</summary>
/// <param name="objectToDisable">The things. Its own object is none of them: hidden, it would hear nothing.</param>
public sealed class DisableForOtherLanguage(params GameObject[] objectToDisable) : Component
{
    protected override void OnShow()
    {
        var manager = LocaleManager_Cinder.Init();
        Listen(manager.OnLocaleChangedEvent, Apply);
        Apply(manager.CurrentLocale);
    }

    private void Apply(Locales locale)
    {
        foreach (var thing in objectToDisable)
            thing.IsOn = locale == Locales.EN;
    }
}
