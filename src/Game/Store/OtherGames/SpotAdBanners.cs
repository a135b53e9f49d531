using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.OtherGames;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>
/// Ends a sync by reading which other games are published, now and then, and by fetching their pictures.
/// </summary>
internal static class SpotAdBanners
{
    // this game always comes first
    private const string First = "QV";

    private static readonly Preference<bool> ImagesDeleteManually = new("ImagesDeleteManually", false);
    private static readonly Preference<bool> WasScanned = new("UpdateForCrumblewickSpotAd", false);
    private static readonly Preference<string> LastQueryForSpotAd = new("LastQueryForSpotAd", "");
    private static readonly Preference<int> TimeForQuery = new("TimeForQuery", 0);
    private static readonly Preference<string> SpotAdPriority = new("SpotAdPriority", "");

    /// <summary>Empties the folder once after the installation, before anything is fetched into it.</summary>
    public static void ClearOldPictures()
    {
        if (ImagesDeleteManually.Value)
            return;
        GameHost.Current.Files.Folder(CrossPromotionBannerManager.Folder).DeleteAll();
        (LastQueryForSpotAd.Value, ImagesDeleteManually.Value) = ("", true);
    }

    public static void CheckForSpotAdBanners()
    {
        var host = GameHost.Current;
        var hours = (host.Clock.Utc - MomentKind.Past.Read(LastQueryForSpotAd.Value))?.TotalHours;
        if (WasScanned.Value && hours < TimeForQuery.Value)
        {
            DownloadSpotAdBanners();
            return;
        }

        (WasScanned.Value, TimeForQuery.Value) = (true, RemoteConstants.Instance.TemporaryTimeForQuery);
        LastQueryForSpotAd.Value = StoredText.Of(host.Clock.Utc);
        Gateway.Tables.ScanAll(Tables.OtherGames).Do(Store).Report(nameof(CheckForSpotAdBanners));
    }

    private static OtherGamesBanner FillSpotAdBannerData(Row row) => new()
    {
        GameName = row.Text("GameName"),
        PackageName = row.Text("PackageName"),
        IosAppId = row.Text("IosAppId"),
        IconName = row.Text("IconName"),
        BannerName = row.Text("BannerName"),
        OtherGamePriority = row.Text("OtherGamePriority"),
    };

    /// <summary>This game's own row names the others that it shows, in their order.</summary>
    private static void Store(IReadOnlyList<Row> rows)
    {
        var games = rows.Select(FillSpotAdBannerData).ToList();
        if (games.Find(game => game.GameName == Constants.ShortGameName) is { } own)
        {
            SpotAdPriority.Value = own.OtherGamePriority;
            games.Remove(own);
        }

        var priority = SpotAdPriority.Value;
        if (!priority.Contains(First, StringComparison.Ordinal))
            priority = $"{First},{priority}";
        games.RemoveAll(game => !priority.Contains(game.GameName, StringComparison.Ordinal));
        games.ForEach(game => game.ID = Array.IndexOf(priority.Split(','), game.GameName) + 1);
        if (games.Count == 0 && UserProfile.SpotAdPriorityList.Count == 0)
            return;
        UserProfile.AddDataToSpotAdXML(games.OrderBy(game => game.ID));
        DownloadSpotAdBanners();
    }

    private static Location LocationOf(string name) => Location.SpotAds(
        !name.Contains("Icon", StringComparison.Ordinal) ? "banners&icons"
        : IpAddressManager.IsLive ? "banners&iconsnew"
        : "MWBSpotAdBottomCornerIcon");

    /// <summary>
    /// Fetches what is missing. Only when all of it has been tried is a game without any picture struck.
    /// </summary>
    private static void DownloadSpotAdBanners()
    {
        var (games, banners) = (UserProfile.SpotAdPriorityList, CrossPromotionBannerManager.Instance);
        var files = games.SelectMany(CrossPromotionBannerManager.FilesOf)
            .Select(file => (LocationOf(file.Name), file.Name));
        Downloads.Fetch(CrossPromotionBannerManager.Shelf, files).Then(banners, present =>
        {
            // a later pass has a newer list
            if (games != UserProfile.SpotAdPriorityList)
                return;
            foreach (var game in games)
            {
                if (!CrossPromotionBannerManager.FilesOf(game).Any(file => present.Value.Contains(file.Name)))
                    UserProfile.RemoveSpotAdData(game);
            }

            banners.LoadStoredBanners();
        });
    }
}
