using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.OtherGames;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>
/// Holds the icons and banners of our other games, read from the folder to which they were downloaded.
/// </summary>
public sealed class CrossPromotionBannerManager : Singleton<CrossPromotionBannerManager>, ISpotAds
{
    public const string Folder = "Banners";

    private readonly Dictionary<string, int> _imageToDisplay = [];

    public static PictureShelf Shelf { get; } = new(Folder);

    public IReadOnlyList<SpotAdPicture> SpotAdSpriteList { get; private set; } = [];

    /// <summary>How many icons and banners the list names.</summary>
    public int NumberOfImagesToDownload { get; private set; }

    internal LocalBanners LocalBanners { get; } = new();

    /// <summary>The files of a game: its icons, then its banners.</summary>
    public static IEnumerable<(string Name, bool IsIcon)> FilesOf(OtherGamesBanner game) =>
        Names(game.IconName).Select(name => (name, true)).Concat(Names(game.BannerName).Select(name => (name, false)));

    /// <summary>A picture that is missing keeps none of the others from being shown.</summary>
    public bool CheckForBannerCount() => SpotAdSpriteList.Count > 0;

    /// <summary>The icon whose name holds this word, or the game's first.</summary>
    public Sprite? IconOf(string gameName, string word)
    {
        var icons = SpotAdSpriteList.Where(picture => picture.IsIcon && picture.GameName == gameName).ToList();
        return (icons.Find(icon => icon.Name.Contains(word, StringComparison.Ordinal))
            ?? icons.FirstOrDefault())?.Sprite;
    }

    /// <summary>The banner that the remote settings choose, or the game's first.</summary>
    public SpotAdPicture? BannerOf(string gameName)
    {
        var banners = SpotAdSpriteList.Where(picture => !picture.IsIcon && picture.GameName == gameName).ToList();
        return banners.ElementAtOrDefault(_imageToDisplay.GetValueOrDefault(gameName, 1) - 1)
            ?? banners.FirstOrDefault();
    }

    /// <summary>Reads the pictures of all listed games; a second later they count as ready.</summary>
    /// <param name="read">Where they come from, if not from the folder.</param>
    public void LoadSpotAdSprites(Func<string, Sprite?>? read = null)
    {
        read ??= name => PlayerFiles.IsPlainName(name) ? Shelf.Read(name) : null;
        var known = SpotAdSpriteList;
        NumberOfImagesToDownload = UserProfile.SpotAdPriorityList.Sum(game => FilesOf(game).Count());
        SpotAdSpriteList =
        [
            .. from game in UserProfile.SpotAdPriorityList
               from file in FilesOf(game)
               let sprite = known.FirstOrDefault(picture => picture.Name == file.Name)?.Sprite ?? read(file.Name)
               where sprite is not null
               select new SpotAdPicture(game.GameName, file.IsIcon, file.Name, sprite),
        ];
        if (CheckForBannerCount())
            After(1, SetIsBannerDownloaded);
    }

    public void TakeBannerChoices()
    {
        foreach (var name in UserProfile.SpotAdPriorityList.Select(game => game.GameName))
            _imageToDisplay.TryAdd(name, (int)RemoteConfig.Instance.GetLongValue($"spotad_banner_{name}", 1));
    }

    public void ExpectPictures(int count) => NumberOfImagesToDownload = count;

    public void LoadStoredBanners()
    {
        SpotAdsManager.Instance.FillSpotAdListData();
        LoadSpotAdSprites();
    }

    public void ShowOnMap() => SpotAdsManager.Instance.ShowOnMap();

    protected override void OnShow() =>
        Listen(RemoteConstants.Instance.OnBannerSaved, name => LocalBanners.CheckAndLoadBanners([name], Shelf.Read));

    private static string[] Names(string joined) =>
        joined.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    private static void SetIsBannerDownloaded()
    {
        SpotAdsManager.Instance.IsBannerDownloaded = true;
        UserProfile.InitiateSpotAd();
    }
}
