using System.Globalization;

namespace Marrowbloom.Game.Profile.Progress;

/// <summary>How one power was used on a level.</summary>
/// <param name="Held">How many the player held after its last use there.</param>
/// <param name="Uses">How often it was used there.</param>
public readonly record struct PowerUse(int Held, int Uses)
{
    /// <summary>The same over all levels, as rows about the player hold it.</summary>
    public static PowerUse Total(int powerId) =>
        new(UserProfile.GetPowerCount(powerId), ProfilePreferences.TotalPowerUsed(powerId).Value);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Held}_{Uses}");

    /// <summary>None for a text that is no such pair.</summary>
    internal static PowerUse? Read(string text) =>
        text.Split('_') is [var first, var second] && int.TryParse(first, CultureInfo.InvariantCulture, out var held)
        && int.TryParse(second, CultureInfo.InvariantCulture, out var uses) ? new(held, uses) : null;
}
