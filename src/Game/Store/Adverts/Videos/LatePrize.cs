using Marrowbloom.Board.Boosters;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>
/// A video was watched, and the player is no longer where its prize would have helped: it goes to their boosters.
/// </summary>
internal static class LatePrize
{
    /// <param name="power">One that only ever comes onto a board, as a rocket does, becomes a rainbow.</param>
    public static void Pay(int power)
    {
        if (UserProfile.PowerDetails.All(held => held.PowerId != power))
            power = (int)BoostPower.Rainbow;
        UserProfile.AddPowers(power, 1);
        Toast.ShowText(Texts.Get("txtWatchVideo2", Texts.Get($"txt_pwrPurchseTitle{power}")));
    }
}
