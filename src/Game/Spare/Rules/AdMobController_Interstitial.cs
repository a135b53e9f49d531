using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Game.Spare.Rules;

/// <summary>
/// Rules by which interstitials could be thinned out. The results don't ask them: the network decides.
/// </summary>
public static class AdMobController_Interstitial
{
    /// <summary>Two times in five, once the player has come far enough.</summary>
    public static bool IsShowInterstitialInLevel() =>
        UserProfile.LastUnlokedLevel >= RemoteConfig.Instance.InterAdsCapLevel && GameHost.Current.Effects.Next(5) < 2;

    /// <summary>Whether the quiet days after a purchase are over. Then the purchase's day is forgotten.</summary>
    public static bool IsDayHigherFromLastPurchase()
    {
        var bought = MomentKind.Day.Read(PurchaseGrant.InAppPurchasedDay.Value) ?? DateTime.MinValue;
        if ((GameHost.Current.Clock.Local - bought).TotalDays < RemoteConfig.Instance.InterAdsPayingDaysInterval)
            return false;
        PurchaseGrant.InAppPurchasedDay.Delete();
        return true;
    }
}
