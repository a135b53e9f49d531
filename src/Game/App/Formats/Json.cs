using System.Text.Json;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Game.App.Formats;

/// <summary>
/// Reads JSON from outside without ever throwing: what is missing, broken or of another kind is empty.
/// </summary>
public static class Json
{
    public static JsonElement Read(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return document.RootElement.Clone();
        }
        catch (JsonException)
        {
            return default;
        }
    }

    public static bool IsObject(this JsonElement element) => element.ValueKind == JsonValueKind.Object;

    public static JsonElement Field(this JsonElement element, string name) =>
        element.IsObject() && element.TryGetProperty(name, out var field) ? field : default;

    public static IEnumerable<JsonElement> Items(this JsonElement element) =>
        element.ValueKind == JsonValueKind.Array ? element.EnumerateArray() : [];

    /// <summary>
    /// A row as the maker's scripts write it: each value stands in an object of its own, under its kind.
    /// </summary>
    public static Row TypedRow(this JsonElement element)
    {
        var row = new Row();
        foreach (var attribute in element.IsObject() ? element.EnumerateObject().ToList() : [])
        {
            foreach (var typed in attribute.Value.IsObject() ? attribute.Value.EnumerateObject().ToList() : [])
                row[attribute.Name] = attribute.Value.Text(typed.Name);
        }

        return row;
    }

    /// <summary>A field that is a text, a number or a truth value, as text.</summary>
    public static string Text(this JsonElement element, string name, string otherwise = "")
    {
        var field = element.Field(name);
        try
        {
            return field.ValueKind switch
            {
                JsonValueKind.String => field.GetString()!,
                JsonValueKind.Number or JsonValueKind.True or JsonValueKind.False => field.GetRawText(),
                _ => otherwise,
            };
        }
        catch (InvalidOperationException)
        {
            return otherwise; // half of a surrogate pair
        }
    }
}
