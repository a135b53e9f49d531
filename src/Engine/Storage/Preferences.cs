using System.Globalization;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Storage;

/// <summary>
/// Small values by key: whole numbers, decimals and texts; true and false are kept as 1 and 0. Written one second after
/// a change, with any other file, on <see cref="Flush"/>, and when the game pauses or quits. Code names a key once, as
/// a <see cref="Preference{T}"/>.
/// </summary>
public sealed class Preferences
{
    private const string FileName = "Preferences";
    private const string FirstLine = "preferences 1";
    private const double Delay = 1;

    private readonly PlayerFiles _files;
    private readonly GameClock _clock;
    private readonly Dictionary<string, object> _values;
    private double _due = double.PositiveInfinity;

    internal Preferences(PlayerFiles files, GameClock clock)
    {
        _files = files;
        _clock = clock;
        _values = files.Read(FileName, Parse) ?? [];
        files.Saving = Flush;
    }

    /// <summary>
    /// Stands before all names of what the present player has for themselves: keys, and files. Empty for the first
    /// player of this computer.
    /// </summary>
    public string Drawer { get => Get(nameof(Drawer), ""); set => Set(nameof(Drawer), value); }

    public bool Has(string key) => _values.ContainsKey(key);

    /// <summary>The value, or the default where there is none or one of another type.</summary>
    public T Get<T>(string key, T fallback)
        where T : notnull => _values.GetValueOrDefault(key) switch
        {
            T typed => typed,
            int whole when typeof(T) == typeof(bool) => (T)(object)(whole != 0),
            _ => fallback,
        };

    public void Set(string key, int value) => Put(key, value);

    public void Set(string key, double value) => Put(key, value);

    public void Set(string key, string value) => Put(key, value);

    public void Delete(string key)
    {
        if (_values.Remove(key))
            Changed();
    }

    /// <summary>Writes a change now, without waiting out the second.</summary>
    public void Flush() => SaveIfDue(now: true);

    /// <summary>
    /// Waits for the disk, before a rare step that can't be taken back. False: it has refused, and nothing is kept.
    /// </summary>
    public bool TryKeep()
    {
        Flush();
        _files.Flush();
        return !_files.IsRefused(FileName);
    }

    internal void Put(string key, object value)
    {
        if (value is bool isSo)
            value = isSo ? 1 : 0;
        if (value is not (int or double or string))
            throw new ArgumentException($"{key}: {value.GetType().Name} is no type for a preference", nameof(value));
        if (_values.TryGetValue(key, out var old) && old.Equals(value))
            return;
        _values[key] = value;
        Changed();
    }

    internal void SaveIfDue(bool now = false)
    {
        if (!double.IsPositiveInfinity(_due) && (now || _clock.Game >= _due))
            Save();
    }

    private void Save()
    {
        _due = double.PositiveInfinity;
        var values = _values.ToArray();
        _files.Save(FileName, text => Write(text, values));
    }

    private static void Write(TextWriter text, KeyValuePair<string, object>[] values)
    {
        text.Write(FirstLine);
        foreach (var (key, value) in values)
        {
            var (type, form) = value switch
            {
                int whole => ('i', whole.ToString(CultureInfo.InvariantCulture)),
                double number => ('d', number.ToString("R", CultureInfo.InvariantCulture)),
                _ => ('t', Uri.EscapeDataString((string)value)),
            };
            text.Write($"\n{Uri.EscapeDataString(key)} {type} {form}");
        }
    }

    private static Dictionary<string, object> Parse(string text)
    {
        var lines = text.Split('\n');
        if (lines[0] != FirstLine)
            throw new FormatException("no preferences");
        return lines.Skip(1).Select(line => line.Split(' ')).ToDictionary(
            parts => Uri.UnescapeDataString(parts[0]),
            parts => parts[1] switch
            {
                "i" => int.Parse(parts[2], CultureInfo.InvariantCulture),
                "d" => double.Parse(parts[2], CultureInfo.InvariantCulture),
                "t" => (object)Uri.UnescapeDataString(parts[2]),
                _ => throw new FormatException($"no type {parts[1]}"),
            });
    }

    private void Changed() => _due = Math.Min(_due, _clock.Game + Delay);
}
