using Marrowbloom.Game.App.Configuration;

namespace Marrowbloom.Game.Profile.Wallet;

/// <summary>
/// The levels at which the player's powers and boosters open. The profile keeps what is open for other screens.
/// </summary>
public static class PowerUnlocks
{
    /// <summary>The first level with boosters.</summary>
    public const int BoosterLevel = 8;

    private static readonly int[] Boosters = [6, 7, 8];

    private static readonly (int PowerId, string Name, int Level)[] PanelPowers =
        [(1, "Hammer", 11), (4, "Vertical_Stripe", 15), (3, "Shuffle", 17), (2, "Horizontal_Stripe", 19)];

    /// <summary>A power stays open wherever the player plays.</summary>
    public static void UpdatePanelPowers()
    {
        foreach (var (powerId, name, usual) in PanelPowers)
        {
            var level = UserProfile.LevelSequenceDetails?.UnlockLevelOf(name, UserProfile.CurrentLevel) ?? usual;
            SetOpen(powerId, Constants.WithCreator || UserProfile.LastUnlokedLevel >= level);
        }
    }

    /// <summary>Boosters are open or not by the level that they are for, however far the player has come.</summary>
    public static bool UpdateBoosters(int level)
    {
        var isOpen = level >= BoosterLevel || !UserProfile.IsMainMap;
        foreach (var powerId in Boosters)
            SetOpen(powerId, isOpen);
        return isOpen;
    }

    private static void SetOpen(int powerId, bool isOpen) =>
        ProfilePreferences.PowerStatus(powerId).Value = isOpen;
}
