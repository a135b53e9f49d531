using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.Spare.Texts;

/// <summary>The language that a player may prefer to English, by their money or their country; null: none.</summary>
public static class LanguageGuess
{
    public static Locale? GetLanguageFromCurrancyCode(string currency) => Find(currency switch
    {
        "IDR" => "IN",
        "DKK" => "DA",
        "MYR" => "MS",
        "SEK" => "SV",
        "JPY" => "JA",
        "CNY" => "ZHsi",
        "CZK" => "CS",
        "RUB" => "RU",
        "NOK" => "NO",
        "KRW" => "KO",
        "TRY" => "TR",
        "VND" => "VI",
        "PLN" => "PL",
        _ => "",
    });

    /// <param name="alpha2Code">The country's two capitals.</param>
    public static Locale? GetcountryFromAlphaCode(string alpha2Code) => Find(alpha2Code switch
    {
        "PL" or "ES" or "TR" or "DE" or "PT" or "NL" or "NO" or "IT" or "RU" or "FR" or "FI" => alpha2Code,
        "MY" or "SG" => "MS",
        "KR" => "KO",
        "JP" => "JA",
        "DK" => "DA",
        "ID" => "IN",
        "SE" => "SV",
        "VN" => "VI",
        "CZ" => "CS",
        "CN" => "ZHsi",
        _ => "",
    });

    private static Locale? Find(string code) => Locale.All.FirstOrDefault(locale => locale.LanguageLocale == code);
}
