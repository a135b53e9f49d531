using System.Globalization;

namespace Marrowbloom.Game.App.Localisation;

/// <summary>The game's visible texts by id, in the player's language.</summary>
public static class Texts
{
    /// <summary>What a text holds in place of a number or a name.</summary>
    public const string Placeholder = "###";

    public static string Get(string id)
    {
        // "@" stands for a text that is empty on purpose
        var text = LocaleManager.Instance.GetTextFromID(id);
        return text == "@" ? "" : text;
    }

    /// <summary>The text with a name in it.</summary>
    public static string Get(string id, string value) => Get(id).Replace(Placeholder, value, StringComparison.Ordinal);

    /// <summary>Two sentences in one line. Chinese and Japanese set no blank between them.</summary>
    public static string Join(string first, string second) =>
        first is [.., '。' or '！' or '？'] ? first + second : $"{first} {second}";

    /// <summary>The text with a number in it.</summary>
    public static string Get(string id, int value) => Get(id, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>The text with several numbers, in this order; it may have room for fewer.</summary>
    public static string Get(string id, params ReadOnlySpan<int> values)
    {
        var parts = Get(id).Split(Placeholder);
        for (var i = 1; i < parts.Length; i++)
            parts[i] = values[i - 1].ToString(CultureInfo.InvariantCulture) + parts[i];
        return string.Concat(parts);
    }
}
