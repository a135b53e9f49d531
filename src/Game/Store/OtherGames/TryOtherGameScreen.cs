using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.OtherGames;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>
/// Our other games, each a banner that leads to its page in the store: in a list, or on a strip that turns.
/// </summary>
internal sealed class TryOtherGameScreen(bool isStrip) : Window, INamedWindow
{
    /// <summary>The strip, which nothing opens yet.</summary>
    public const string StripName = "TryOtherGameScreenLC";

    private const float Gap = 12;

    private static readonly Vector2 Banner = new(Panel.ContentWidth, 222);

    private string _clickedBannerName = "";

    public static string ScreenName => "TryOtherGameScreen";

    protected override void OnOpening()
    {
        var banners = CrossPromotionBannerManager.Instance;
        if (banners.SpotAdSpriteList.Count != banners.NumberOfImagesToDownload)
            banners.LoadSpotAdSprites();
    }

    protected override void OnClosed() => SpotAdRecords.UpdateIndividualDataForSpotAd(
        isStrip ? SpotAdRecords.FromLives : SpotAdRecords.FromMap, _clickedBannerName);

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtMoreGames"));
        var rows = UserProfile.SpotAdPriorityList
            .Select(game => (Game: game, Picture: CrossPromotionBannerManager.Instance.BannerOf(game.GameName)))
            .Where(row => row.Picture is not null).ToList();
        var shelf = isStrip ? new TryOtherGameSwip(sheet.About, Banner, rows.Count).Pages : AddList(sheet, rows.Count);
        var lines = isStrip ? 1 : sheet.IsWide ? 2 : Math.Max(1, rows.Count);
        foreach (var (i, (game, picture)) in rows.Index())
        {
            var place = new Vector2(i / lines, i % lines) * (Banner + new Vector2(Gap)) + Banner / 2;
            AddBanner(shelf, game, picture!).Place(At.TopLeft, place.X, -place.Y);
        }
    }

    // upright one column that scrolls down, wide two rows that scroll sideways
    private static UiRect AddList(Sheet sheet, int count)
    {
        var (all, seen) = sheet.IsWide
            ? (new Vector2((count + 1) / 2, Math.Min(count, 2)), new Vector2(2))
            : (new Vector2(1, count), new Vector2(1, 3.4f));
        all = Vector2.Max(all, Vector2.One);
        var column = sheet.IsWide && all.X > 1 ? sheet.Head : sheet.About;
        var scroll = new UiScroll(column, isSideways: sheet.IsWide) { Size = SizeOf(Vector2.Min(all, seen)) };
        return new UiRect(scroll, "Games") { Size = SizeOf(all), Anchor = At.TopLeft, Pivot = At.TopLeft };

        static Vector2 SizeOf(Vector2 banners) => banners * (Banner + new Vector2(Gap)) - new Vector2(Gap);
    }

    private GatedButton AddBanner(UiRect shelf, OtherGamesBanner game, SpotAdPicture picture)
    {
        var row = new GatedButton(shelf, "", Banner, OnDownload);
        row.Face.Sprite = picture.Sprite;
        new TextButton(row.Face, ButtonLook.Green, Texts.Get("txtDownload"), OnDownload, new(230, 72))
            .Place(At.BottomRight, -132, 54);
        return row;

        void OnDownload()
        {
            _clickedBannerName = picture.Name;
            Analytics.LogEvent(isStrip ? "AdClick_Popup" : "AdClick_MoreGames");
            OtherGamesStore.OpenPage(game.PackageName);
            SpotAdsManager.Instance.DisplayIndexinScreen();
            Close();
        }
    }
}
