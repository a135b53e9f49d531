using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.Screens.Wheel;

/// <summary>
/// What the wheel's eight segments give and how often they come up. Segments count from 0, against the clock.
/// </summary>
public static class WheelPrizes
{
    // chances in percent: a player's first spin, a free one, a paid one
    private static readonly int[] First = [0, 0, 0, 0, 0, 100, 0, 0];
    private static readonly int[] Free = [12, 13, 13, 10, 12, 15, 13, 12];
    private static readonly int[] Paid = [2, 30, 1, 10, 1, 25, 1, 30];

    /// <summary>The extra moves of each segment. What paid spins mostly win is small.</summary>
    public static IReadOnlyList<int> Moves { get; } = [5, 1, 4, 2, 8, 3, 6, 1];

    public static int Draw(RandomStream chance, bool isFree) =>
        chance.PickWeighted(!ScreenPreferences.FisrtSpin.Value ? First : isFree ? Free : Paid);
}
