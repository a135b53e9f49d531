using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Social;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>Tells the makers of the campaign link through which the game was installed, if there was one.</summary>
public static class InstallCampaign
{
    private const string None = "NA";
    private const int Due = 0;
    private const int DueWithId = 1;
    private const int Finished = 2;

    private static readonly Preference<string> Ref = new("Facebook_Ref", None);
    private static readonly Preference<string> TargetUrl = new("Facebook_TargetUrl", None);
    private static readonly Preference<string> Url = new("Facebook_Url", None);
    private static readonly Preference<int> State = new("FetchDeferredAppLinkData", Due);

    /// <summary>
    /// Reports the stored link; only the live backend hears of it, and only from a device with such an id.
    /// </summary>
    public static void SendCampaignData(bool updateUniqueId, string advertisingId)
    {
        if (!IpAddressManager.IsLive || advertisingId.Length == 0)
            return;
        FacebookManager.Instance.After(1.5, () => MakerScripts.Post(
                "tmgames/plumdrift/pd_api/insertfbcampaign.php",
                ("advertisingid", advertisingId),
                ("targeturl", TargetUrl.Value),
                ("ref", Ref.Value),
                ("url", Url.Value),
                ("version", UserProfile.AppVersion),
                ("platform", UserProfile.PlatForm),
                ("uniqueid", updateUniqueId ? UserProfile.UniqueId : None))
            .Do(reply => State.Value = reply == "true" && !updateUniqueId ? DueWithId : Finished)
            .Report(nameof(SendCampaignData)));
    }

    /// <summary>Runs once the network's client is initialised.</summary>
    internal static void Check()
    {
        if (!Url.IsSet)
            Gateway.Social.DeferredLink().Do(Store).Report(nameof(InstallCampaign));
        else if (State.Value == Due && Ref.Value + TargetUrl.Value + Url.Value == "")
            State.Value = Finished;
        else if (State.Value == Due || (State.Value == DueWithId && UserProfile.UniqueId.Length > 0))
            SendCampaignData(updateUniqueId: State.Value == DueWithId, DeviceBridges.AdvertisingId);
    }

    private static void Store(AppLink? link)
    {
        (Ref.Value, TargetUrl.Value, Url.Value) = link ?? new("", "", "");
        Check();
    }
}
