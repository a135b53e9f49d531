using System.Globalization;
using System.Xml;

namespace Marrowbloom.Game.App.Formats;

/// <summary>
/// The forms of numbers, moments and spans in files, preferences and cloud rows: the same in every country.
/// </summary>
public static class StoredText
{
    private const string DateForm = "yyyy-MM-dd HH':'mm':'ss";

    private const string SlashedDateForm = "yyyy'/'MM'/'dd HH':'mm':'ss";

    public static string Of(int number) => number.ToString(CultureInfo.InvariantCulture);

    public static string Of(float number) => number.ToString(CultureInfo.InvariantCulture);

    public static string Of(DateTime utc) => utc.ToString(DateForm, CultureInfo.InvariantCulture);

    /// <summary>A moment that may not have come yet: "0".</summary>
    public static string Of(DateTime? utc) => utc is { } moment ? Of(moment) : "0";

    /// <summary>A moment without a "-", for texts in which that sign parts the pieces.</summary>
    public static string Slashed(DateTime utc) => utc.ToString(SlashedDateForm, CultureInfo.InvariantCulture);

    /// <summary>hh:mm:ss, with the days before it from one day on.</summary>
    public static string Of(TimeSpan span)
    {
        var time = string.Create(CultureInfo.InvariantCulture, $"{span.Hours:D2}:{span.Minutes:D2}:{span.Seconds:D2}");
        return span.Days < 1 ? time : string.Create(CultureInfo.InvariantCulture, $"{span.Days:D2}:{time}");
    }

    /// <summary>
    /// A text from outside without the signs that no document can hold: most control signs and halves of a pair.
    /// </summary>
    public static string Clean(string text) => text.AsSpan().IndexOfAnyExceptInRange(' ', '~') < 0
        ? text
        : string.Concat(text.EnumerateRunes().Where(sign => !sign.IsBmp || XmlConvert.IsXmlChar((char)sign.Value)));

    public static int WholeOr(string? text, int otherwise) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    public static int Whole(string text) => WholeOr(text, 0);

    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The number in a text such as a price: all but its digits and points is left out.</summary>
    public static float Parse1(string input) =>
        Number(string.Concat(input.Where(sign => sign is '.' or (>= '0' and <= '9'))));

    /// <summary>The value of exactly this name. Parsing alone would take any number, too.</summary>
    public static T? Named<T>(string? name)
        where T : struct, Enum => Enum.GetNames<T>().Contains(name) ? Enum.Parse<T>(name!) : null;

    /// <summary>Null for a text that is no date. Old files hold dates in the form of the device's country.</summary>
    public static DateTime? Date(string text)
    {
        const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DateTime.TryParseExact(text, [DateForm, SlashedDateForm], CultureInfo.InvariantCulture, Utc, out var date)
            || DateTime.TryParse(text, CultureInfo.CurrentCulture, Utc, out date))
            return date;
        return null;
    }

    public static TimeSpan? Span(string text) =>
        TimeSpan.TryParse(text, CultureInfo.InvariantCulture, out var span) ? span : null;
}
