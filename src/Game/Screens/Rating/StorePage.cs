using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Rating;

/// <summary>
/// The ways to the game's page in its store. A copy without one says so, and the player's answer counts.
/// </summary>
internal static class StorePage
{
    public static void OpenToRate() => TellIfMissing(UserProfile.OpenApplicationReviewPage());

    public static void OpenToUpdate() => TellIfMissing(UserProfile.OpenStorePage());

    private static void TellIfMissing(bool wasOpened)
    {
        if (!wasOpened)
            Toast.Show("txtNoStorePage");
    }
}
