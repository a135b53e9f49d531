using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.App.Localisation;

/// <summary>The player's language and its texts. Shown windows build themselves anew when it changes.</summary>
public sealed class LocaleManager : Singleton<LocaleManager>
{
    private StringTable? _english;
    private StringTable? _texts;
    private HashSet<string>? _missing;

    public Signal<Locale> OnLocaleChangedEvent { get; } = new();

    /// <summary>A language was asked for that this machine has no font for: the texts stay as they were.</summary>
    public Signal<Locale> FontMissed { get; } = new();

    /// <summary>The last language for which a font was missing.</summary>
    public Locale? Unshown { get; private set; }

    public Locale CurrentLocale { get; private set; } = Locale.English;

    /// <summary>Whether this machine has the letters of a language.</summary>
    public bool CanShow(Locale locale) => Host.Fonts.CanShow(locale.LanguageTitle);

    public void ChangeLocale(Locale locale)
    {
        if (!CanShow(locale))
        {
            Unshown = locale;
            FontMissed.Emit(locale);
            return;
        }

        AppPreferences.CurrentLanguage.Value = locale.LanguageName;
        Speak(locale);
    }

    /// <summary>Takes over the language of the device, until the player has picked one.</summary>
    public void AdoptDeviceLanguage()
    {
        var locale = Locale.OfDevice(Host.Device.Language);
        if (!AppPreferences.SystemLanguageOnLaunch.Value && locale != CurrentLocale)
            ChangeLocale(locale);
    }

    /// <summary>The text of this id; in English where the language lacks it, empty where English does too.</summary>
    public string GetTextFromID(string id) => _texts?.Find(id) ?? _english?.Find(id) ?? Missing(id);

    /// <summary>The id of a text of the player's language, in any case of letters; empty where there is none.</summary>
    public string GetIDFromText(string text) => _texts?.Ids.FirstOrDefault(
        id => text.Equals(_texts.Find(id), StringComparison.OrdinalIgnoreCase)) ?? "";

    /// <summary>The picture that is drawn for the player's language, as in "icons/flag-de"; none without one.</summary>
    public Sprite? GetSpriteFromID(string folderName, string imgID) =>
        Host.Assets.Sprite($"{folderName}/{imgID}-{CurrentLocale.LanguageLocale}");

    // a stored language that the game no longer speaks falls back to English, and so does one without a font
    protected override void OnWake()
    {
        Speak(Locale.English);
        var stored = AppPreferences.CurrentLanguage.Value;
        if (stored != Locale.English.LanguageName)
            ChangeLocale(Locale.All.FirstOrDefault(locale => locale.LanguageName == stored) ?? Locale.English);
    }

    private void Speak(Locale locale)
    {
        CurrentLocale = locale;
        _english ??= ReadTexts(Locale.English);
        _texts = locale == Locale.English ? _english : ReadTexts(locale);
        Host.Fonts.LineHeight = locale.LineHeight;
        OnLocaleChangedEvent.Emit(locale);
    }

    private string Missing(string id)
    {
        if ((_missing ??= []).Add(id))
            Host.Log($"There is no text '{id}'.");
        return "";
    }

    private StringTable? ReadTexts(Locale locale) =>
        Host.Assets.Text($"texts/{locale.LanguageLocale}") is { } text ? StringTable.Read(text) : null;
}
