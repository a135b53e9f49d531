using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using static Marrowbloom.Game.Spare.Texts.Locales;

namespace Marrowbloom.Game.Spare.Texts;

/// <summary>
/// The language of texts that stand in the world, with a size for each language and text. It does not follow the
/// language of the windows, and the start doesn't make it: who needs it calls <see cref="Init"/>.
/// </summary>
public sealed class LocaleManager_Cinder : Singleton<LocaleManager_Cinder>
{
    private static readonly Preference<int> LastSelectedLanguage = new("LastSelectedLanguage", -1);

    /// <summary>True once the device's language has been taken over.</summary>
    private static readonly Preference<bool> WasLaunched = new("launchCount", false);

    private static readonly (string Name, Locales Locale)[] DeviceLanguages =
    [
        ("Czech", CS), ("Danish", DA), ("German", DE), ("Greek", EL), ("English", EN), ("Spanish", ES),
        ("Finnish", FI), ("French", FR), ("Hungarian", HU), ("Indonesian", IN), ("Italian", IT), ("Japanese", JA),
        ("Korean", KO), ("Dutch", NL), ("Norwegian", NO), ("Polish", PL), ("Portuguese", PT), ("Romanian", RO),
        ("Russian", RU), ("Slovak", SK), ("Swedish", SV), ("Turkish", TR), ("Vietnamese", VI),
        ("ChineseSimplified", ZHsi), ("ChineseTraditional", ZHtr),
    ];

    private StringTable? _texts;

    public static int TotalLanguage => Enum.GetValues<Locales>().Length;

    public Signal<Locales> OnLocaleChangedEvent { get; } = new();

    public Locales CurrentLocale { get; private set; }

    /// <summary>How large the language is written, in percent: longer words get smaller letters.</summary>
    public int CurrentLocaleScale => CurrentLocale switch
    {
        EN or NO or ZHtr or TH or HE => 100,
        DA or NL or FR or KO or PT or ZHsi or SV or AR or IN or RO => 90,
        _ => 80,
    };

    /// <summary>The running game's manager, made now if there is none yet.</summary>
    public static LocaleManager_Cinder Init() => GameHost.Current.Find<LocaleManager_Cinder>()
        ?? new GameObject(GameHost.Current.Root, "LocaleManager").Add<LocaleManager_Cinder>();

    /// <summary>Breaks the line before the word of this number, counted from 0.</summary>
    public static string WrapBySpace(string text, int placeToBreakLine)
    {
        var words = text.Split(' ');
        return placeToBreakLine > 0 && placeToBreakLine < words.Length
            ? $"{string.Join(' ', words[..placeToBreakLine])}\n{string.Join(' ', words[placeToBreakLine..])}"
            : text;
    }

    public Locales GetSystemLanguage() =>
        Array.Find(DeviceLanguages, row => Host.Device.Language.Contains(row.Name, StringComparison.Ordinal)).Locale;

    /// <summary>A language without a file reads English.</summary>
    public void ChangeLocale(Locales locale)
    {
        LastSelectedLanguage.Value = (int)locale;
        CurrentLocale = locale;
        var file = Host.Assets.Has($"texts/{locale}") ? locale : EN;
        _texts = StringTable.Read(Host.Assets.Text($"texts/{file}") ?? "");
        OnLocaleChangedEvent.Emit(locale);
    }

    public void ChangeToNextLocale() => ChangeLocale((Locales)(((int)CurrentLocale + 1) % TotalLanguage));

    /// <summary>Null for a text that is missing or empty.</summary>
    public string? GetLocaleString(string txtID) => _texts?.Find(txtID) is { Length: > 0 } text ? text : null;

    /// <summary>How much larger than the rest of its language one text is written.</summary>
    public float GetScaleFactor(string txtID) => _texts?.ScaleFactor(txtID) ?? 1;

    protected override void OnWake()
    {
        if (!WasLaunched.Value)
            (LastSelectedLanguage.Value, WasLaunched.Value) = ((int)GetSystemLanguage(), true);
        var stored = (Locales)LastSelectedLanguage.Value;
        ChangeLocale(Enum.IsDefined(stored) ? stored : EN);
    }
}
