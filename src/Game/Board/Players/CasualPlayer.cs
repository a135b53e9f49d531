namespace Marrowbloom.Game.Board.Players;

/// <summary>Likes big groups and loud powers; the goals only decide between taps that look alike.</summary>
public sealed class CasualPlayer : HeadlessPlayer
{
    internal override double Value(GamePlay level, TapForecast tap) =>
        (tap.IsPower ? tap.Cleared.Count * 0.6 : tap.Cleared.Count) + 0.1 * GoalWorth.Of(level, tap);
}
