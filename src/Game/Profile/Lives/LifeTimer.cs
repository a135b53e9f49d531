using System.Globalization;

namespace Marrowbloom.Game.Profile.Lives;

/// <summary>What a countdown of the lives shows.</summary>
/// <param name="Left">Until the next life, or until the infinite lives end; none while lives are full.</param>
/// <param name="IsInfinite">Infinite lives run.</param>
public readonly record struct LifeTimer(TimeSpan? Left, bool IsInfinite)
{
    public bool IsFull => Left is null;

    /// <summary>As in 09:59, or 1:29:59 of infinite lives; empty while lives are full.</summary>
    public string Text
    {
        get
        {
            if (Left is not { } left)
                return "";
            // rounded: a beat that comes a little early or late must not skip a second
            var seconds = Math.Max(0, (int)Math.Round(left.TotalSeconds));
            var (minutes, hours) = (seconds / 60, seconds / 3600);
            return IsInfinite
                ? string.Create(CultureInfo.InvariantCulture, $"{hours}:{minutes % 60:D2}:{seconds % 60:D2}")
                : string.Create(CultureInfo.InvariantCulture, $"{minutes:D2}:{seconds % 60:D2}");
        }
    }
}
