using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Store.Adverts;

/// <summary>Counts the videos that were watched, and tells who waits for one.</summary>
public sealed class AdMobController : Singleton<AdMobController>
{
    private readonly Dictionary<RewardKey, int> _watched = [];

    /// <summary>Whether a video may be offered: at every place, wherever there are adverts at all.</summary>
    public static bool IsAdAvailable => Gateway.HasAdverts;

    /// <summary>A video for a booster, a life or more moves was watched to its end.</summary>
    public Signal<RewardKey> OnAdVideoCompleted { get; } = new();

    /// <summary>The switch in the player's cloud row. It is kept and not applied.</summary>
    public bool IsAdvertEnabledFromServer { get; set; } = true;

    /// <summary>The most videos of a session. They are kept and not applied.</summary>
    public (int Boost, int Life, int Rescue) MaxAdsInSession { get; private set; } = (3, 3, 4);

    public static bool CheckIfAdsToBeServed() =>
        Constants.IsAdMobAdsEnable && RemoteConfig.Instance.VideoAdsCapLevel < UserProfile.LastUnlokedLevel;

    public static float GetAvgAdsPerSession() => SessionManager.Instance.SessionCount is > 0 and var sessions
        ? (float)ProfilePreferences.TotalAdsShown.Value / sessions
        : 0;

    /// <summary>The videos of one kind in this session; counted only for a player who has bought something.</summary>
    public int ShownCount(RewardKey key) => _watched.GetValueOrDefault(key);

    public void ResetAdsSessionCount() => _watched.Clear();

    public void UpdateAdsCount() => MaxAdsInSession = (
        AdPreferences.BoostVideoCount.Value, AdPreferences.LifeVideoCount.Value, AdPreferences.RescueVideoCount.Value);

    internal void AdsSuccessfullyCallback(RewardKey key)
    {
        if (ProfilePreferences.TotalInAppCount.Value > 0)
            _watched[key] = ShownCount(key) + 1;
        ProfilePreferences.TotalAdsShown.Value++;
        AdPreferences.WatchVideoSession.Value = SessionManager.Instance.SessionCount;
        OnAdVideoCompleted.Emit(key);
    }

    protected override void OnShow()
    {
        Constants.IsAdMobAdsEnable |= Gateway.HasAdverts;
        Listen(SessionManager.Instance.OnSessionCountUpdate, _ => ResetAdsSessionCount());
    }
}
