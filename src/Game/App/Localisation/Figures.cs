using System.Globalization;

namespace Marrowbloom.Game.App.Localisation;

/// <summary>How a language writes numbers.</summary>
/// <param name="thousands">What parts the thousands: a comma, a point or a space.</param>
/// <param name="percent">A share of a hundred, with "#" for its number.</param>
public sealed class Figures(char thousands, string percent = "#%")
{
    private const char ThinSpace = '\u2009';

    private readonly NumberFormatInfo _plain = Form(thousands == ' ' ? ThinSpace : thousands);
    private readonly NumberFormatInfo _rimmed = Form(thousands);
    private readonly string _percent = percent.Replace(' ', ThinSpace);

    public string Plain(int number) => number.ToString("N0", _plain);

    /// <summary>For figures with a rim, which would fill a thin space.</summary>
    public string Rimmed(int number) => number.ToString("N0", _rimmed);

    public string Percent(int number) => _percent.Replace("#", Plain(number), StringComparison.Ordinal);

    public string Tenths(double number) => number.ToString("N1", _plain);

    private static NumberFormatInfo Form(char thousands) => new()
    {
        NumberGroupSeparator = thousands.ToString(),
        NumberDecimalSeparator = thousands == ',' ? "." : ",",
    };
}
