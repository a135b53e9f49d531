/*
 * Holds one AdSlot for each pair of network and kind, and the player's stored choices about
 * adverts. OnWake fills the slots and, where there are adverts, starts their loading; Admanager
 * then takes them through Slot and moves on to the other network when one isn't loaded.
 */
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.Store.Adverts.Banners;

namespace Marrowbloom.Game.Store.Adverts;

/// <summary>The two networks: their units, what each has loaded, and what the player has allowed them.</summary>
public sealed class AdmobAds : Singleton<AdmobAds>
{
    private readonly Dictionary<(AdNetwork, AdKind), AdSlot> _slots = [];

    /// <summary>Whether interstitials and banners may show. Videos always may: the player asks for them.</summary>
    public static bool CanShowAds => !AdPreferences.RemoveAds.Value;

    public BannerSlots Banners { get; } = new();

    public static void SetUserConsent(bool accept) => AdPreferences.UserConsent.Value = Stored(accept);

    public static void SetCCPAConsent(bool accept) => AdPreferences.CcpaConsent.Value = Stored(accept);

    public static UserConsent GetConsent(Preference<int> question) => (UserConsent)question.Value;

    /// <summary>
    /// The choice is stored before the corners are hidden, so CanShowAds already refuses new
    /// banners by then. Videos aren't touched.
    /// </summary>
    public void RemoveAds(bool remove)
    {
        AdPreferences.RemoveAds.Value = remove;
        if (remove)
            Banners.HideCorners();
    }

    /// <summary>
    /// Needs OnWake to have run: the dictionary throws for a pair that wasn't added.
    /// </summary>
    internal AdSlot Slot(AdNetwork network, AdKind kind) => _slots[(network, kind)];

    protected override void OnWake()
    {
        Add(AdNetwork.First, AdKind.Rewarded, "rewarded_Ad_ID", "rewarded");
        Add(AdNetwork.First, AdKind.Interstitial, "InterstitialAdID", "interstitial");
        Add(AdNetwork.Second, AdKind.Interstitial, "adIdInter", "Interstitial_Android");
        Add(AdNetwork.Second, AdKind.Rewarded, "adIdReward", "Rewarded_Android");
        // The slots exist even without adverts, so Slot still finds them; they just load nothing
        // here.
        if (!Gateway.HasAdverts)
            return;
        foreach (var slot in _slots.Values)
            After(0, slot.Load);
    }

    private static int Stored(bool accept) => (int)(accept ? UserConsent.Accept : UserConsent.Deny);

    /// <summary>
    /// The configured unit wins; the one given here is the fallback.
    /// </summary>
    private void Add(AdNetwork network, AdKind kind, string setting, string unit) =>
        _slots[(network, kind)] = new(network, kind, KeyManager.Instance.GetFieldValue(setting, unit));
}
