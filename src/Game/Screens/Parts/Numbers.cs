using System.Globalization;
using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Writes numbers as the player's language does.</summary>
public static class Numbers
{
    private static Figures Figures => LocaleManager.Instance.CurrentLocale.Figures;

    /// <summary>For figures with a rim.</summary>
    public static string Wide(int number) => Figures.Rimmed(number);

    /// <summary>For plain figures.</summary>
    public static string Narrow(int number) => Figures.Plain(number);

    public static string Percent(int number) => Figures.Percent(number);

    public static string Tenths(double number) => Figures.Tenths(number);

    /// <summary>Two figures each for minutes and seconds, before them hours and days where there are any.</summary>
    public static string Time(TimeSpan time)
    {
        if (time < TimeSpan.Zero)
            time = TimeSpan.Zero;
        var form = time.TotalDays >= 1 ? @"dd\:hh\:mm\:ss" : time.TotalHours >= 1 ? @"hh\:mm\:ss" : @"mm\:ss";
        return time.ToString(form, CultureInfo.InvariantCulture);
    }

    /// <summary>From one day on days and hours, as 02d:03h.</summary>
    public static string Days(TimeSpan time) => time.Days < 1 ? Clock(time)
        : string.Create(CultureInfo.InvariantCulture, $"{time.Days:00}d:{time.Hours:00}h");

    /// <summary>Hours, minutes and seconds with two figures each; two days are 48 hours.</summary>
    public static string Clock(TimeSpan time) =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)time.TotalHours:00}:{time.Minutes:00}:{time.Seconds:00}");
}
