using System.Globalization;
using Marrowbloom.Game.App.Formats;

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

    internal static PowerUse Read(string text) =>
        text.Split('_') is [var held, var uses] ? new(StoredText.Whole(held), StoredText.Whole(uses)) : default;
}
