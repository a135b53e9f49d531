using System.Globalization;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.App.Formats;

/// <summary>
/// The one rule for moments that were stored, of whatever form: one that lies further ahead than its kind can last was
/// written while the device's clock was wrong, and never was. All that waits for such a moment reads it through here.
/// </summary>
/// <param name="Longest">How far ahead a true one can lie.</param>
public sealed record MomentKind(TimeSpan Longest)
{
    /// <summary>What has happened: a life that was sent, the start of a sale, the last look for something.</summary>
    public static readonly MomentKind Past = new(TimeSpan.Zero);

    /// <summary>
    /// What has happened by another clock: a server's, or the local one of a player who has travelled since.
    /// </summary>
    public static readonly MomentKind Day = new(TimeSpan.FromDays(1));

    /// <summary>The end of level tournaments, gifts, trophies and of the waits in them.</summary>
    public static readonly MomentKind Event = new(TimeSpan.FromDays(7));

    /// <summary>The end of star, blast and prize tournaments.</summary>
    public static readonly MomentKind Ranking = new(TimeSpan.FromDays(31));

    /// <summary>The end of infinite lives, which add up.</summary>
    public static readonly MomentKind InfiniteLives = new(TimeSpan.FromDays(3650));

    /// <summary>Null for what is no moment or never was.</summary>
    /// <param name="text">A date, a <see cref="StoredMoment"/> or whole seconds since 1970.</param>
    /// <param name="now">By the clock that it was taken from; else the running game's, in UTC.</param>
    public DateTime? Read(string text, DateTime? now = null) => Check(Parse(text), now);

    /// <summary>A moment stands there that can't be.</summary>
    public bool Refuses(string text) => Parse(text) is { } moment && Check(moment) is null;

    /// <summary>The moment itself; null if it never was.</summary>
    /// <param name="moment">As it was stored.</param>
    /// <param name="now">By the clock that it was taken from; else the running game's, in UTC.</param>
    public DateTime? Check(DateTime? moment, DateTime? now = null) =>
        moment - (now ?? GameHost.Current.Clock.Utc) <= Longest ? moment : null;

    private static DateTime? Parse(string text) =>
        uint.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var seconds)
            ? seconds > 0 ? DateTime.UnixEpoch.AddSeconds(seconds) : null
            : StoredMoment.Read(text) ?? StoredText.Date(text);
}
