using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Screens;

/// <summary>What the windows around a level remember.</summary>
public static class ScreenPreferences
{
    /// <summary>Until when the wheel costs coins, in UTC; none: the next spin is free.</summary>
    public static readonly Preference<string> PaidSpinEndTime = new("PaidSpinEndTime", "");

    /// <summary>1 after the first reward of the wheel.</summary>
    public static readonly Preference<int> FisrtSpin = new("FisrtSpin", 0);

    /// <summary>How often the player has paid coins to go on.</summary>
    public static readonly Preference<int> RescueUsingGems = new("RescueUsingGems", 0);
}
