using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Profile.OtherGames;
using Marrowbloom.Game.Profile.Quests;

namespace Marrowbloom.Game.Profile;

/// <summary>The two lists that the cloud fills: the player's quests and our other games.</summary>
public sealed partial class UserProfile
{
    private const double SpotAdDelay = 2.5;

    private QuestStore _quests = null!;
    private SpotAdStore _otherGamesList = null!;
    private ISpotAds? _spotAds;

    /// <summary>The live list: empty at the start, and filled by who reads the quests.</summary>
    public static List<QuestData> QuestDetails => Instance._quests.Quests;

    /// <summary>Our other games in the order in which they are recommended; empty until read or sent.</summary>
    public static IReadOnlyList<OtherGamesBanner> SpotAdPriorityList => Instance._otherGamesList.Games;

    /// <summary>Who shows our other games; nobody until an area says so.</summary>
    public static ISpotAds? SpotAds { get => Instance._spotAds; set => Instance._spotAds = value; }

    /// <summary>Takes the quests from the player's file instead of the cloud.</summary>
    public static void LoadQuestDetails() => Instance._quests.Load(LastUnlokedLevel);

    /// <summary>Reads the list that was stored last. Offline, its pictures come from the device.</summary>
    public static void FillSpotAdPriorityList()
    {
        Instance._otherGamesList.Load();
        SpotAds?.TakeBannerChoices();
        if (Gateway.IsOnline)
            return;
        SpotAds?.ExpectPictures(SpotAdPriorityList.Sum(game =>
            $"{game.IconName},{game.BannerName}".Split(',', StringSplitOptions.RemoveEmptyEntries).Length));
        if (Instance._otherGamesList.HasStoredGames)
            SpotAds?.LoadStoredBanners();
    }

    /// <summary>Replaces the list and its file.</summary>
    public static void AddDataToSpotAdXML(IEnumerable<OtherGamesBanner> priorityList)
    {
        Instance._otherGamesList.Replace(priorityList);
        SpotAds?.TakeBannerChoices();
    }

    /// <summary>Forgets the first game with the same pictures as this one.</summary>
    public static void RemoveSpotAdData(OtherGamesBanner banner)
    {
        var first = SpotAdPriorityList.FirstOrDefault(game => game.BannerName == banner.BannerName);
        Instance._otherGamesList.Replace(SpotAdPriorityList.Where(game => game != first));
    }

    /// <summary>The main map shows, or a picture has come: its banner may follow in a moment.</summary>
    public static void InitiateSpotAd()
    {
        if (IsMainMap)
            Instance.After(SpotAdDelay, EnableSpotAd);
    }

    private static void EnableSpotAd()
    {
        if (LastUnlokedLevel > 1)
            SpotAds?.ShowOnMap();
    }
}
