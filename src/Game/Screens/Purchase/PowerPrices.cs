using Marrowbloom.Board;
using Marrowbloom.Board.Boosters;

namespace Marrowbloom.Game.Screens.Purchase;

/// <summary>What powers and boosters cost, wherever they are sold.</summary>
public static class PowerPrices
{
    // by number, from 1
    private static readonly PowerOffer[] Packs =
    [
        new(42, 3), new(30, 3), new(50, 3), new(44, 3), new(44, 3), new(36, 3),
        new(150, 1), new(25, 3), new(120, 1), new(30, 3), new(180, 1), new(220, 1),
    ];

    // during a level there are larger packs, too
    private static readonly (int Packs, int Saving)[] Sizes = [(1, 0), (2, 10), (4, 20)];

    /// <summary>One booster, right before a level.</summary>
    public static int Single(BoostPower power) => power switch
    {
        BoostPower.MovesPlus => 15,
        BoostPower.Rainbow => 10,
        _ => 8,
    };

    public static PowerOffer Pack(int powerId) => Packs[powerId - 1];

    public static IReadOnlyList<PowerOffer> InLevel(PanelPower power)
    {
        var pack = Pack((int)power);
        return [.. Sizes.Select(size =>
            new PowerOffer(pack.Coins * size.Packs * (100 - size.Saving) / 100, pack.Count * size.Packs, size.Saving))];
    }
}
