using System.Globalization;

namespace Marrowbloom.Services.Common;

/// <summary>What a login to the friends' network brings.</summary>
/// <param name="Text">What goes with each call.</param>
/// <param name="Renewal">What brings the next one; none: it lasts until the network rejects it.</param>
/// <param name="RenewAt">When to ask for that, some time before this one ends.</param>
internal sealed record SocialToken(string Text, string Renewal = "", DateTime RenewAt = default)
{
    /// <summary>Reads what <see cref="ToString"/> wrote. Former versions kept the text alone.</summary>
    public static SocialToken Read(string stored) => stored.Split('\t') is [var text, var renewal, var ticks]
        && long.TryParse(ticks, CultureInfo.InvariantCulture, out var at)
        && at >= 0 && at <= DateTime.MaxValue.Ticks
            ? new(text, renewal, new DateTime(at, DateTimeKind.Utc))
            : new(stored);

    public bool IsDue(DateTime now) => Renewal.Length > 0 && now >= RenewAt;

    public override string ToString() =>
        Renewal.Length == 0 ? Text : string.Create(CultureInfo.InvariantCulture, $"{Text}\t{Renewal}\t{RenewAt.Ticks}");
}
