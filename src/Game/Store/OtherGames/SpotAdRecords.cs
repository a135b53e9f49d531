using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>What the cloud counts of a player's looks at our other games.</summary>
public static class SpotAdRecords
{
    public const string FromLives = "PopupViewedFromLC";
    public const string FromMap = "PopupViewedFromEpisode";

    /// <summary>Counts one view of the list, and the banner that was tapped in it, if one was.</summary>
    public static void UpdateIndividualDataForSpotAd(string popupName, string clickedBannerName)
    {
        List<Change> changes =
            [.. new[] { FromLives, FromMap }.Select(name => Change.Add(name, name == popupName ? 1 : 0))];
        if (clickedBannerName.Length > 0)
            changes.Add(Change.Add(clickedBannerName));
        CloudCall.Start(nameof(UpdateIndividualDataForSpotAd),
            id => Gateway.Tables.Update(Tables.SpotAds, new(id), changes));
    }

    /// <summary>
    /// Counts a tap on a local banner in the player's row for that game. Nothing shows such banners yet.
    /// </summary>
    /// <param name="gameTitle">The game.</param>
    /// <param name="bannerId">Which of its four banners.</param>
    /// <param name="clickedFrom">"EpisodeBanner", "LevelComplete" or "LifeController".</param>
    /// <param name="clickedDownload">Whether it led to the store.</param>
    public static void UpdateCrossPlatformAdsData(
        string gameTitle, int bannerId, string clickedFrom, int clickedDownload)
    {
        Change[] changes =
        [
            .. Enumerable.Range(1, 4).Select(banner => Change.Add($"Banner{banner}", banner == bannerId ? 1 : 0)),
            Change.Add("EpisodeClick", clickedFrom == "EpisodeBanner" ? 1 : 0),
            Change.Add("LevelCompleteClick", clickedFrom == "LevelComplete" ? 1 : 0),
            clickedFrom == "LifeController" ? Change.Set("LifeControllerClick", 1)
                : Change.Add("LifeControllerClick", 0),
            Change.Add("DownloadStatus", 0),
            Change.Set("ClickDownload", clickedDownload),
            Change.Set("IsPaying", ProfilePreferences.TotalInAppCount.Value > 0 ? 1 : 0),
            Change.Set("FacebookLogin", SocialIdentity.MeId != SocialIdentity.DefaultId ? 1 : 0),
            Change.Set("UpdatedDate", CloudCall.Today),
            Change.Set("UpdatedDateTime", CloudCall.Now),
        ];
        CloudCall.Start(
            nameof(UpdateCrossPlatformAdsData),
            id => Gateway.Tables.Update(Tables.CrossPlatformBanners, new(id, gameTitle), changes));
    }

    /// <summary>Notes that a game was installed, if the player has a row for it.</summary>
    public static void UpdateCrossPlatformAdsStatus(string gameTitle) => CloudCall.Start(
        nameof(UpdateCrossPlatformAdsStatus),
        id => Gateway.Tables.Update(
            Tables.CrossPlatformBanners,
            new(id, gameTitle),
            [Change.Set("DownloadStatus", 1), Change.Raise("EpisodeClick", 0)]), // a raise fails without the row
        status =>
        {
            if (status == RequestStatus.Success)
                new Preference<int>($"Clicked{gameTitle}", 0).Value = 2;
        });
}
