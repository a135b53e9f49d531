using System.Globalization;

namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>
/// One attribute of a row: a text or a decimal number. Numbers sort by size, texts by their characters.
/// </summary>
public readonly record struct Value : IComparable<Value>
{
    private const double Largest = 7.9e28;

    private readonly string? _text;
    private readonly decimal _number;

    private Value(string? text, decimal number) => (_text, _number) = (text, number);

    public bool IsNumber => _text is null;

    /// <summary>The text, or the number's digits in their shortest form.</summary>
    public string Text => _text ?? _number.ToString("0.############################", CultureInfo.InvariantCulture);

    /// <summary>The number, or the one that the text spells; none when it spells none.</summary>
    public decimal? Number => _text is null ? _number
        : decimal.TryParse(_text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;

    public static implicit operator Value(string text) => new(text ?? "", 0);

    public static implicit operator Value(decimal number) => new(null, number);

    public static implicit operator Value(int number) => new(null, number);

    public static implicit operator Value(long number) => new(null, number);

    public static implicit operator Value(float number) => new(null, Math.Abs(number) < Largest ? (decimal)number : 0);

    public static implicit operator Value(double number) => new(null, Math.Abs(number) < Largest ? (decimal)number : 0);

    public int CompareTo(Value other) =>
        IsNumber && other.IsNumber ? _number.CompareTo(other._number) : string.CompareOrdinal(Text, other.Text);

    public override string ToString() => Text;
}
