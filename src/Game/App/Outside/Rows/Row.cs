using System.Collections;

namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>
/// A row of a table: attributes by name, as in <c>new Row { ["Coin"] = 50 }</c>. Anybody may have written it, so each
/// reader names what it takes for an attribute that is missing or malformed.
/// </summary>
public sealed class Row : IEnumerable<KeyValuePair<string, Value>>
{
    private readonly Dictionary<string, Value> _values;

    public Row() => _values = [];

    public Row(IEnumerable<KeyValuePair<string, Value>> values) => _values = new(values);

    public int Count => _values.Count;

    /// <summary>The attribute, or none. Setting none removes it.</summary>
    public Value? this[string name]
    {
        get => _values.TryGetValue(name, out var value) ? value : default(Value?);
        set
        {
            if (value is { } given)
                _values[name] = given;
            else
                _values.Remove(name);
        }
    }

    public bool Has(string name) => _values.ContainsKey(name);

    public string Text(string name, string otherwise = "") => this[name]?.Text ?? otherwise;

    public decimal Number(string name, decimal otherwise = 0) => this[name]?.Number ?? otherwise;

    public float Float(string name, float otherwise = 0) => (float?)this[name]?.Number ?? otherwise;

    public int Int(string name, int otherwise = 0) => Whole(name) ?? otherwise;

    /// <summary>None where it is missing or malformed, as a fraction is, or a number beyond the range.</summary>
    public int? Whole(string name) =>
        this[name]?.Number is { } number and >= int.MinValue and <= int.MaxValue && decimal.IsInteger(number)
            ? (int)number
            : null;

    /// <summary>Whether both rows hold the same attributes with the same values.</summary>
    public bool IsSameAs(Row other) => Count == other.Count && _values.All(pair => other[pair.Key] == pair.Value);

    public IEnumerator<KeyValuePair<string, Value>> GetEnumerator() => _values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => string.Join(' ', _values.Select(pair => $"{pair.Key}={pair.Value}"));
}
