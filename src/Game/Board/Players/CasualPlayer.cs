namespace Marrowbloom.Game.Board.Players;

/// <summary>Likes big groups and sets powers off as soon as they look better than that.</summary>
public sealed class CasualPlayer : HeadlessPlayer
{
    internal override double Value(GamePlay level, TapForecast tap) => tap.IsPower ? tap.Cleared.Count * 0.6 : tap.Cleared.Count;
}
