using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Levels.Averages;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Content;

/// <summary>
/// The cloud's table of values that tune the game without an update. It is read shortly after consent and at every new
/// session; a name that the game doesn't know changes nothing.
/// </summary>
public sealed class RemoteConstants : Singleton<RemoteConstants>
{
    private static readonly (int UpTo, int Retries)[] RetryBands =
        [(20, 1), (30, 2), (40, 3), (60, 4), (80, 4), (100, 6), (120, 6), (140, 6), (160, 6), (180, 6)];

    private Dictionary<string, Constant>? _constants;

    /// <summary>Tells the name of each constant that was just applied.</summary>
    public Signal<string> Applied { get; } = new();

    /// <summary>The banners of the makers' other games that the constants have named.</summary>
    public PictureShelf Banners { get; } = new("Banners");

    /// <summary>Tells the name of a banner that has just come.</summary>
    public Signal<string> OnBannerSaved { get; } = new();

    /// <summary>Hours from one look at the table of other games to the next.</summary>
    public int TemporaryTimeForQuery { get; private set; }

    public bool DoShowCrumblewickSpotAd { get; private set; }

    public void GetAllConstantsValues()
    {
        if (Gateway.IsOpen)
            Gateway.Tables.ScanEach(Tables.Constants, ApplyRow).Report(nameof(GetAllConstantsValues));
    }

    /// <summary>Reads the same rows from the makers' web server, which may set only some of them.</summary>
    public void MWGetAllConstantsValues() =>
        MakerScripts.Constants().Do(ApplyScript).Report(nameof(MWGetAllConstantsValues));

    private static Constant Number(string name, int otherwise, Preference<int>? stored = null) =>
        new(name, value => (stored ?? new(name, otherwise)).Value = StoredText.WholeOr(value, otherwise));

    private static Constant Text(string name, Preference<string>? stored = null) =>
        new(name, value => (stored ?? new(name, "")).Value = value);

    // the videos for a booster, "_" and those for going on
    private static Constant VideoCounts(string name) => new(name, value =>
    {
        var counts = value.Split('_');
        Number($"{name}_Boost", 0).Apply(counts[0]);
        Number($"{name}_Rescue", 0).Apply(counts.ElementAtOrDefault(1) ?? "");
    });

    private static Constant NewestVersion(string name, string platform) => new(name, version =>
    {
        if (UserProfile.PlatForm == platform)
            GameUpdate.CheckForGameUpdate(version);
    });

    private static void SwitchFriends(string value)
    {
        TunedValues.IsEnableFaceBook.Value = StoredText.WholeOr(value, 1);
        Constants.IsFacebookAvailable =
            TunedValues.IsEnableFaceBook.Value != 0 && Constants.IsAgeAbove13 && Gateway.HasSocial;
    }

    private IEnumerable<Constant> OfBothSources() =>
    [
        new("BigBanner_Name", DownloadBanner),
        new("SmallBanner_Name", DownloadBanner),
        Number("Ads_Min_Last_Unlocked_Level", 0, TunedValues.AdLastUnlockedLevel),
        Number("Session_Duration", 5, ProfilePreferences.SessionDuration),
        Number("LimitedOfferCapLimit", 21, TunedValues.LimitedOfferCapLimit),
        Number("Check_Level_Difficulty", 1),
        Number("Level_20_to_25_Avg_Objective", 50, AveragePreferences.Objective20To25),
        Number("Level_26_to_35_Avg_Objective", 40, AveragePreferences.Objective26To35),
        Number("Level_36_to_50_Avg_Objective", 30, AveragePreferences.Objective36To50),
        .. from store in (string[])["", "_Amazon", "_Samsung"]
           from band in RetryBands
           select Number($"AvgRetry_LevelUpto_{band.UpTo}{store}", band.Retries),
        .. Enumerable.Range(1, 3).Select(stars => Text($"Star_{stars}_Reward_Range")),
        .. Enumerable.Range(1, 9).Select(band => VideoCounts($"LevelUpto_{20 * band}_SPL_Video_Watch_Count")),
    ];

    private IEnumerable<Constant> OfTheTableAlone() =>
    [
        NewestVersion("Google_Update_Version", "Google"),
        NewestVersion("Amazon_Update_Version", "Amazon"),
        NewestVersion("Samsung_Update_Version", "Samsung"),
        NewestVersion("IOS_Update_Version", "Ios"),
        new("SpotAdQueryTime", value => TemporaryTimeForQuery = StoredText.WholeOr(value, 0)),
        new("CrumblewickGoogle", value => DoShowCrumblewickSpotAd = StoredText.WholeOr(value, 0) == 1),
        new("IsEnableFaceBook", SwitchFriends),
        Number("EnableThemeSale", 0, TunedValues.EnableThemeSale),
        Number("LCLeaderBoardLevelSlot", 0, TunedValues.LeaderBoardLevelSlot),
        Number("LCLeaderBoardDays", 0, TunedValues.LeaderBoardDays),
        Number("LCLeaderBoardUserCount", 0, TunedValues.LeaderBoardUserCount),
        Number("LeaderboardRequestTime", 5),
        Text("CoinBannerNames", TunedValues.CoinBannerNames),
        Text("BundleBannerNames", TunedValues.BundleBannerNames),
        Text("AmazonGameOnSubmitScoreCount"),
        Text("AmazonGameOn_Enable", TunedValues.AmazonGameOnEnable),
    ];

    private void ApplyRow(Row row)
    {
        _constants ??= OfBothSources().Concat(OfTheTableAlone()).ToDictionary(constant => constant.Name);
        FillMWConstantsData(_constants, row);
    }

    private void ApplyScript(string reply)
    {
        var known = OfBothSources().ToDictionary(constant => constant.Name);
        foreach (var row in Json.Read(reply).Field("data").Items().Select(Json.TypedRow))
            FillMWConstantsData(known, row);
    }

    private void FillMWConstantsData(Dictionary<string, Constant> known, Row row)
    {
        if (!known.TryGetValue(row.Text("ConstantName"), out var constant))
            return;
        constant.Apply(row.Text("ConstantValue"));
        Applied.Emit(constant.Name);
    }

    private void DownloadBanner(string value)
    {
        var name = $"{value}.png";
        if (value is "" or "NA" || (PlayerFiles.IsPlainName(name) && Banners.Has(name)))
            return;
        Downloads.Fetch(Banners, Location.Content("other-games-banners"), [name]).Then(this, present =>
        {
            if (present.Value.Count > 0)
                OnBannerSaved.Emit(name);
        });
    }

    private sealed record Constant(string Name, Action<string> Apply);
}
