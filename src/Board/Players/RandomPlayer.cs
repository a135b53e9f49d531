namespace Marrowbloom.Board.Players;

/// <summary>Taps anything that can be tapped, as someone does who has not understood the game yet.</summary>
public sealed class RandomPlayer : HeadlessPlayer
{
    internal override double Value(GamePlay level, TapForecast tap) =>
        ((level.Seed * 1000 + (ulong)level.MovesMade) * 100 + (ulong)tap.Tapped.Index) * 0x9E3779B97F4A7C15 >> 32;
}
