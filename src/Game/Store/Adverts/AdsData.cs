using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;

namespace Marrowbloom.Game.Store.Adverts;

/// <summary>What the cloud counts of adverts: one row for all players, and two values in each player's own.</summary>
public static class AdsData
{
    private static readonly Key ConditionalAds = new("ConditionalAds");

    private static readonly string[] Counters =
    [
        "TotalAffectedUsers", "UsersAvailableForAds", "TotalAdCompleted", "TotalAdFailed", "TotalAdClicked",
        "TotalButtonClicked",
    ];

    public static void UpdateAdViewData(AdResponse type, AdPlacement adFromScreen)
    {
        if (type == AdResponse.Completed)
            Count(null, "TotalButtonClicked", "TotalAdCompleted", adFromScreen.ToString());
        else if (type == AdResponse.Failed)
            Count(null, "TotalButtonClicked", "TotalAdFailed");
        UpdateUserAdsData();
    }

    /// <summary>
    /// Counts the player as one who can see adverts, in a row that has all its counters from then on.
    /// </summary>
    public static void CheckAdsConditionsTable()
    {
        // adding nothing makes what is missing, and never resets what another player has counted meanwhile
        if (Gateway.IsOpen && !AdPreferences.UserAvailableForAds.IsSet)
            Update([.. Counters.Select(name => Change.Add(name, 0))], null);
        Count(AdPreferences.UserAvailableForAds, "UsersAvailableForAds");
    }

    public static void UpdateAdsAffectedUsers() => Count(AdPreferences.AdsEnabledForUser, "TotalAffectedUsers");

    // the player's row is made by a sync only
    private static void UpdateUserAdsData() => CloudCall.Start(nameof(UpdateUserAdsData), id => Gateway.Tables.Update(
        Tables.Profile,
        new(id),
        [Change.Raise("TotalAdsShown"), Change.Set("AvgAdsPerSession", AdMobController.GetAvgAdsPerSession())]));

    private static void Count(Preference<bool>? once, params string[] names)
    {
        if (Gateway.IsOpen && once is not { Value: true })
            Update([.. names.Select(name => Change.Add(name))], once);
    }

    private static void Update(Change[] changes, Preference<bool>? mark) =>
        Gateway.Tables.Update(Tables.Ads, ConditionalAds, changes).Report(nameof(AdsData), status =>
        {
            if (status == RequestStatus.Success && mark is not null)
                mark.Value = true;
        });
}
