using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.OtherGames;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>Decides whether the map shows its bubble, and takes the other games in turns for it.</summary>
public sealed class SpotAdsManager : Singleton<SpotAdsManager>
{
    private static readonly Preference<int> SpotAdButtonIndex = new("SpotAdButtonIndex", 0);

    private bool _isMapSeen;
    private bool _isInvited;
    private bool _wasGameSeen;

    public IReadOnlyList<OtherGamesBanner> LstSpotAdsDisplay { get; private set; } = [];

    /// <summary>Which of them the bubble shows; -1 before the first pick.</summary>
    public int DisplaySpotAdIndex { get; private set; } = -1;

    public OtherGamesBanner? Displayed => LstSpotAdsDisplay.ElementAtOrDefault(DisplaySpotAdIndex);

    public bool IsBannerDownloaded { get; internal set; }

    public Signal OnSpotAdsUpdate { get; } = new();

    /// <summary>Whether this player may be shown other games, and there are pictures of some.</summary>
    public bool IsDisplaySpotAds =>
        IsBannerDownloaded && CrossPromotionBannerManager.Instance.CheckForBannerCount() && Constants.IsAgeAbove13
        && UserProfile.LastUnlokedLevel
            > (LocaleManager.Instance.CurrentLocale.LanguageLocale is "JA" or "KO" ? 10 : 3);

    public bool IsOnMap => _isInvited && DisplaySpotAdIndex >= 0 && IsDisplaySpotAds;

    /// <summary>Takes up the profile's list. A game whose turn has come keeps it until it was seen.</summary>
    public void FillSpotAdListData()
    {
        var before = Displayed?.GameName;
        LstSpotAdsDisplay = UserProfile.SpotAdPriorityList;
        if (Constants.WithCreator || LstSpotAdsDisplay.Count == 0)
            DisplaySpotAdIndex = -1;
        else if (before is null || Displayed?.GameName != before)
            DisplayIndexinScreen();
    }

    /// <summary>It is the next game's turn, also from run to run.</summary>
    public void DisplayIndexinScreen()
    {
        if (LstSpotAdsDisplay.Count == 0)
            return;
        var next = SpotAdButtonIndex.Value;
        DisplaySpotAdIndex = next >= 0 && next < LstSpotAdsDisplay.Count ? next : 0;
        SpotAdButtonIndex.Value = DisplaySpotAdIndex + 1;
        _wasGameSeen = _isInvited;
        OnSpotAdsUpdate.Emit();
    }

    internal void ShowOnMap()
    {
        if (_isInvited || !_isMapSeen || !IsBannerDownloaded || DisplaySpotAdIndex < 0)
            return;
        if (_wasGameSeen)
            DisplayIndexinScreen();
        _isInvited = _wasGameSeen = true;
    }

    protected override void OnShow() => Listen(StackManager.Instance.Changed, () =>
    {
        var isSeen = EpisodeScreen.Seen is not null;
        if (isSeen == _isMapSeen)
            return;
        (_isMapSeen, _isInvited) = (isSeen, false);
        if (isSeen && IsBannerDownloaded)
            UserProfile.InitiateSpotAd();
    });
}
