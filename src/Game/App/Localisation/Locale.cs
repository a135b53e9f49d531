namespace Marrowbloom.Game.App.Localisation;

/// <summary>One language that the game speaks.</summary>
/// <param name="LanguageName">Its English name, under which the player's choice is stored.</param>
/// <param name="LanguageTitle">What its speakers call it.</param>
/// <param name="LanguageLocale">Its code, which names its file of texts.</param>
/// <param name="DeviceName">Its name in the device's facts, where that is another.</param>
public sealed record Locale(
    string LanguageName,
    string LanguageTitle,
    string LanguageLocale,
    string? DeviceName = null)
{
    /// <summary>From line to line, as a share of the text size. Capitals with marks on marks need more.</summary>
    public float LineHeight { get; private init; } = 1.25f;

    public Figures Figures { get; private init; } = Commas;

    private static Figures Commas { get; } = new(',');

    private static Figures Points { get; } = new('.');

    private static Figures PointsAndSpace { get; } = new('.', "# %");

    private static Figures Spaces { get; } = new(' ');

    private static Figures SpacesThroughout { get; } = new(' ', "# %");

    /// <summary>The language of a start without any other.</summary>
    public static readonly Locale English = new("English", "English", "EN");

    /// <summary>
    /// All languages in the order of the language window: English first, then by their own titles.
    /// </summary>
    public static readonly IReadOnlyList<Locale> All =
    [
        English,
        new("Indonesian", "Indonesia", "IN") { Figures = Points },
        new("Malay", "Melayu", "MS"),
        new("Czech", "Čeština", "CS") { Figures = SpacesThroughout },
        new("Danish", "Dansk", "DA") { Figures = PointsAndSpace },
        new("German", "Deutsch", "DE") { Figures = PointsAndSpace },
        new("Spanish", "Español", "ES") { Figures = PointsAndSpace },
        new("French", "Français", "FR") { Figures = SpacesThroughout },
        new("Italian", "Italiano", "IT") { Figures = Points },
        new("Dutch", "Nederlands", "NL") { Figures = Points },
        new("Norwegian", "Norsk", "NO") { Figures = SpacesThroughout },
        new("Polish", "Polski", "PL") { Figures = Spaces },
        new("Portuguese", "Português", "PT") { Figures = Points },
        new("Finnish", "Suomi", "FI") { Figures = SpacesThroughout },
        new("Swedish", "Svenska", "SV") { Figures = SpacesThroughout },
        new("Vietnamese", "Tiếng Việt", "VI") { Figures = Points, LineHeight = 1.4f },
        new("Turkish", "Türkçe", "TR") { Figures = new('.', "%#") },
        new("Russian", "Русский", "RU") { Figures = Spaces },
        new("Japanese", "日本語", "JA"),
        new("Korean", "한국어", "KO"),
        new("Chinese Simplified", "简体中文", "ZHsi", "ChineseSimplified"),
        new("Chinese Traditional", "繁體中文", "ZHtr", "ChineseTraditional"),
    ];

    /// <summary>The language of a device, by its English name; English where the game doesn't speak it.</summary>
    public static Locale OfDevice(string language) => All.FirstOrDefault(locale => IsIn(language, locale)) ?? English;

    // "Norwegian Bokmål" is Norwegian and "Swiss German" German, but "Malayalam" isn't Malay
    private static bool IsIn(string language, Locale locale) =>
        language.Split(' ').Contains(locale.DeviceName ?? locale.LanguageName);
}
