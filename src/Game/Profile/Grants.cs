using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile;

/// <summary>
/// The one way to give something exactly once, whenever the game is killed: a gift, a prize, a purchase. The goods, the
/// mark that they were given and all else that the same step saves reach the disk together. Marks that are shared reach
/// the player's other devices with the next sync.
/// </summary>
public static class Grants
{
    /// <summary>
    /// Gives, unless this was given before. Animations come afterwards and only show what has happened.
    /// </summary>
    /// <param name="kind">What sort of thing it is: "DailyBox". Of each kind the last hundred are remembered.</param>
    /// <param name="id">Which of them: the day, the event's run, the receipt.</param>
    /// <param name="give">Changes the profile, the lives and any preferences, in the ordinary ways and at once.</param>
    /// <param name="isShared">The player gets it once on all their devices, which ask before they offer it.</param>
    /// <returns>False when it was given before, on this device.</returns>
    public static bool Once(string kind, string id, Action give, bool isShared = false)
    {
        if (UserProfile.File.IsGranted(kind, id, isShared))
            return false;
        GameHost.Current.Files.SaveTogether();
        UserProfile.File.MarkGranted(kind, id, isShared);
        give();
        return true;
    }

    /// <summary>Whether this device has given it, to whomever; what is shared, to the present player.</summary>
    public static bool WasGiven(string kind, string id, bool isShared = false) =>
        UserProfile.File.IsGranted(kind, id, isShared);

    /// <summary>Whether another device of the player has given it, as far as this one has heard.</summary>
    public static bool WasGivenElsewhere(string kind, string id) =>
        UserProfile.File.MarksOfOthers.Split('|').Contains(UserFile.MarkOf(kind, id));
}
