using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Screens;

/// <summary>What the windows around a level remember.</summary>
public static class ScreenPreferences
{
    /// <summary>Until when the wheel costs coins, in UTC; none: the next spin is free.</summary>
    public static readonly Preference<string> PaidSpinEndTime = new("PaidSpinEndTime", "");

    /// <summary>True after the first reward of the wheel.</summary>
    public static readonly Preference<bool> FisrtSpin = new("FisrtSpin", false);

    /// <summary>The number of levels there were when the player won the last one.</summary>
    public static readonly Preference<int> GameComplete = new("gameComplete", 0);

    /// <summary>True while a designer wants to go between menu and level without the map.</summary>
    public static readonly Preference<bool> EnableSortFlow = new("enableSortFlow", false);

    /// <summary>How often the player has paid coins to go on.</summary>
    public static readonly Preference<int> RescueUsingGems = new("RescueUsingGems", 0);

    /// <summary>"powerPurchase" and the power for which the gold shop is open; else empty.</summary>
    public static readonly Preference<string> PowerPurchasePowerId = new("PowerPurchasePowerId", "");

    /// <summary>1 once the last level was won, 2 when that was celebrated.</summary>
    /// <param name="map">The event's name, or the number of levels on the main map.</param>
    public static OwnPreference<int> LastLevelComplete(string map) => new($"LastLevelComplete_{map}", 0);
}
