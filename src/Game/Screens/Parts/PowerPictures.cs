namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The pictures of powers and boosters by their numbers in the profile.</summary>
public static class PowerPictures
{
    public static string Of(int powerId) => "icons/reward-" + powerId switch
    {
        1 => "hammer",
        2 or 11 => "row-rocket",
        3 => "shuffle",
        4 => "column-rocket",
        5 => "swap",
        7 => "rainbow",
        8 or 9 or 10 => "bomb",
        _ => "moves",
    };
}
