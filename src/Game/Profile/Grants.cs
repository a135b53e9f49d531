using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.Profile;

/// <summary>
/// The one way to give something exactly once, whenever the game is killed: a gift, a prize, a purchase. The goods, the
/// mark that they were given and all else that the same step saves reach the disk together.
/// </summary>
public static class Grants
{
    /// <summary>
    /// Gives, unless this was given before. Animations come afterwards and only show what has happened.
    /// </summary>
    /// <param name="kind">What sort of thing it is: "DailyBox". Of each kind the last hundred are remembered.</param>
    /// <param name="id">Which of them: the day, the event's run, the receipt.</param>
    /// <param name="give">Changes the profile, the lives and any preferences, in the ordinary ways and at once.</param>
    /// <returns>False when it was given before.</returns>
    public static bool Once(string kind, string id, Action give)
    {
        if (WasGiven(kind, id))
            return false;
        GameHost.Current.Files.SaveTogether();
        UserProfile.File.MarkGranted(kind, id);
        give();
        return true;
    }

    public static bool WasGiven(string kind, string id) => UserProfile.File.IsGranted(kind, id);
}
