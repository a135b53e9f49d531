using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Common;

/// <summary>
/// Rows as a person writes them: a first line of names, then a line a row, divided by tabs. A value is a text unless
/// its name ends in ":N" or it is a key of numbers; an empty cell is no attribute.
/// </summary>
public static class RowText
{
    private const string NumberMark = ":N";

    /// <exception cref="PortException">A cell holds no number where one must stand.</exception>
    public static List<Row> Read(string text, Table? table = null)
    {
        var lines = text.Split('\n').Select(line => line.TrimEnd('\r')).Where(line => line.Length > 0).ToList();
        var names = lines.FirstOrDefault()?.Split('\t') ?? [];
        return [.. lines.Skip(1).Select(line => new Row(names.Zip(line.Split('\t'))
            .Where(cell => cell.Second.Length > 0)
            .Select(cell => Attribute(cell.First, cell.Second, table))))];
    }

    /// <summary>
    /// One attribute, by its name as written, with or without ":N". Where the stored row holds a number it must be one.
    /// </summary>
    public static KeyValuePair<string, Value> Attribute(string name, string text, Table? table, Row? stored = null)
    {
        var isMarked = name.EndsWith(NumberMark, StringComparison.Ordinal);
        if (isMarked)
            name = name[..^NumberMark.Length];
        Value value = text;
        if (isMarked || stored?[name] is { IsNumber: true }
            || table?.Keys.Any(key => key.Name == name && key.IsNumber) == true)
            value = value.Number ?? throw new PortException($"{name} must be a number, and '{text}' is none");
        return KeyValuePair.Create(name, value);
    }
}
