using System.Globalization;

namespace Marrowbloom.Game.App.Formats;

/// <summary>
/// The form in which the preferences keep the moments of the lives: a 64-bit number in decimal, the UTC ticks in its
/// lower 62 bits, the highest bit set as the mark of a local time.
/// </summary>
public static class StoredMoment
{
    private const long Ticks = 0x3FFF_FFFF_FFFF_FFFF;

    public static string Write(DateTime utc) => (utc.Ticks | long.MinValue).ToString(CultureInfo.InvariantCulture);

    /// <summary>Null for what is no moment, "0" too.</summary>
    public static DateTime? Read(string text) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var stored)
        && stored != 0 && (stored & Ticks) <= DateTime.MaxValue.Ticks
            ? new DateTime(stored & Ticks, DateTimeKind.Utc)
            : null;
}
