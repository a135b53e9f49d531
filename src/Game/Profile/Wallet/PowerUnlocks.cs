namespace Marrowbloom.Game.Profile.Wallet;

/// <summary>The levels at which the player's powers and boosters open. The profile keeps what is open for other screens.</summary>
public static class PowerUnlocks
{
    /// <summary>The first level with boosters.</summary>
    public const int BoosterLevel = 8;

    private static readonly int[] Boosters = [6, 7, 8];

    private static readonly (int PowerId, int Level)[] PanelPowers = [(1, 11), (4, 15), (3, 17), (2, 19)];

    /// <summary>A power stays open wherever the player plays.</summary>
    public static void UpdatePanelPowers()
    {
        foreach (var (powerId, level) in PanelPowers)
            SetOpen(powerId, UserProfile.LastUnlokedLevel >= level);
    }

    /// <summary>Boosters are open or not by the level that they are for, however far the player has come.</summary>
    public static bool UpdateBoosters(int level)
    {
        var isOpen = level >= BoosterLevel || UserProfile.GetCurrentRunningSpecialTheme().Length > 0;
        foreach (var powerId in Boosters)
            SetOpen(powerId, isOpen);
        return isOpen;
    }

    private static void SetOpen(int powerId, bool isOpen) =>
        ProfilePreferences.PowerStatus(powerId).Value = isOpen ? 1 : 0;
}
