/*
 * Holds each language's table against the English one, so an id that only another language has
 * goes unnoticed.
 */
using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Workbench.Check;

/// <summary>Each language has a text for every id of the English ones.</summary>
internal static class Texts
{
    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments)
    {
        var english = Read(assets, Locale.English);
        foreach (var locale in Locale.All)
        {
            // A missing file reads as an empty table, so the language then lacks every English id.
            var texts = Read(assets, locale);
            foreach (var id in english.Ids.Where(id => texts.Find(id) is not { Length: > 0 }))
                yield return $"{locale.LanguageName} lacks '{id}'";
        }
    }

    private static StringTable Read(AssetStore assets, Locale locale) =>
        StringTable.Read(assets.Text($"texts/{locale.LanguageLocale}") ?? "");
}
