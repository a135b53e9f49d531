using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts;

/// <summary>
/// Shows interstitials and videos, one at a time, from the preferred network or else from the other. Only a video that
/// was watched to its end pays, and only what it was asked for.
/// </summary>
public sealed class Admanager : Singleton<Admanager>
{
    public const int CoinsForVideo = 5;

    private static readonly AdNetwork[] FirstThenSecond = [AdNetwork.First, AdNetwork.Second];
    private static readonly AdNetwork[] SecondThenFirst = [AdNetwork.Second, AdNetwork.First];

    // runs while an advert shows: a network that never answers must not keep all further adverts away
    private GameTimer? _patience;

    // the player has asked for a video that doesn't stand yet
    private bool _isAwaited;

    public bool IsShowing => _patience is { IsOver: false };

    private static AdNetwork[] ForInterstitials =>
        Flag("AdmobPriorityInter", true) ? FirstThenSecond : Flag("AltPriorityInter", false) ? SecondThenFirst : [];

    private static AdNetwork[] ForVideos =>
        Flag("AltPriorityRewarded", false) ? SecondThenFirst
        : Flag("AdmobPriorityRewarded", true) ? FirstThenSecond
        : [];

    /// <summary>Shows an interstitial, if one is there.</summary>
    public void ShowGenericVideoAd()
    {
        if (Gateway.HasAdverts && AdmobAds.CanShowAds && !IsShowing)
            Show(AdKind.Interstitial, ForInterstitials, static _ => { });
    }

    /// <summary>Shows a video, or tells the player that there is none.</summary>
    public void ShowRewardedVideAdGeneric(RewardKey key)
    {
        if (IsShowing)
            return;
        AdPreferences.RewardKey.Value = (int)key;
        Show(AdKind.Rewarded, ForVideos, end =>
        {
            if (end == AdEnd.Completed)
                RewardOfRewardedVideo(key);
            else if (end is null)
                Toast.Show("txtNoVideo");
        });
    }

    private static bool Flag(string setting, bool usual) => KeyManager.Instance.GetFieldValue(setting, usual);

    internal static void RewardOfRewardedVideo(RewardKey key)
    {
        if (key == RewardKey.Coins)
        {
            UserProfile.AddCoins(CoinsForVideo, shouldUpdateAWS: true, CoinType.Purchased);
            if (EpisodeScreen.Seen is { } map)
                map.ReceiveCoins(CoinsForVideo);
            else
                GameHost.Current.Sound.Play("coincollectSound");
        }
        else
        {
            AdMobController.Instance.AdsSuccessfullyCallback(key);
        }
    }

    // 'ended' hears nothing in place of an end when no network has shown one
    private void Show(AdKind kind, AdNetwork[] networks, Action<AdEnd?> ended)
    {
        if (networks is not [var network, .. var others])
        {
            ended(null);
            return;
        }

        var slot = AdmobAds.Instance.Slot(network, kind);
        if (!slot.IsLoaded)
        {
            slot.Load();
            Show(kind, others, ended);
            return;
        }

        var patience = _patience = After(Gateway.Patience, () => Host.Log($"The {network} network is silent."));
        _isAwaited = kind == AdKind.Rewarded;
        slot.Show(EndWait, reply =>
        {
            patience.Stop();
            EndWait();
            if (reply.IsOk)
            {
                ended(reply.Value);
                return;
            }

            Host.Log($"The {network} network could not show its {kind} advert: {reply.Error}");
            Show(kind, others, ended);
        });
        if (_isAwaited)
            DataBaseManager.EnableCommonSync(shouldCallDisableLoading: true, Gateway.Patience);
    }

    private void EndWait()
    {
        if (_isAwaited)
            DataBaseManager.DisableCommonSync(disableForcefully: true);
        _isAwaited = false;
    }
}
