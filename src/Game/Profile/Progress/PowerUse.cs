using System.Globalization;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Profile.Progress;

/// <summary>How one power was used on a level.</summary>
/// <param name="Held">How many the player held after its last use there.</param>
/// <param name="Uses">How often it was used there.</param>
public readonly record struct PowerUse(int Held, int Uses)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Held}_{Uses}");

    internal static PowerUse Read(string text) =>
        text.Split('_') is [var held, var uses] ? new(StoredText.Whole(held), StoredText.Whole(uses)) : default;
}
