namespace Marrowbloom.Board.Players;

/// <summary>Likes big groups and loud powers near a goal, and never thinks of what comes after.</summary>
public sealed class CasualPlayer : HeadlessPlayer
{
    internal override double Value(GamePlay level, TapForecast tap) =>
        (tap.IsPower ? tap.Cleared.Count * 0.6 : tap.Cleared.Count) + 2 * GoalWorth.Of(level, tap);
}
