namespace Marrowbloom.Game.Profile;

/// <summary>How often the player has looked at the shop, and bought in it.</summary>
public sealed partial class UserProfile
{
    public static int GetTotalInAppCount() => ProfilePreferences.TotalInAppCount.Value;

    public static void UpdateTotalInAppCount() => ProfilePreferences.TotalInAppCount.Value++;

    /// <summary>The visits that the main map's records have counted.</summary>
    public static int GetShopOpenCount() => LevelDetails.Total(level => level.ShopOpenCount);
}
