using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Cloud.Sync.Player;

/// <summary>
/// All attributes of the profile row, with what is written and what is taken over. Level, ids and balances are merged
/// by <see cref="ProfileMerge"/>.
/// </summary>
internal static class UsersProfileData
{
    private const string None = "NA";

    public static readonly IReadOnlyList<ProfileAttribute> Attributes =
    [
        Always("Unique_Id", () => UserProfile.UniqueId),
        new("LastUnlockedLevel", () => HasPlayed ? Last : 0, row => Math.Max(Last, row.Int("LastUnlockedLevel"))),
        Always("Coin", () => UserProfile.CoinBalance),
        Always("FreeCoin", () => UserProfile.FreeCoin),
        Always("PurchasedCoin", () => UserProfile.PurchasedCoin),
        Always("SpentCoin", () => UserProfile.SpentCoin),
        Always("SellType", () => "0"),
        Always("UserType", () => UserProfile.CurrentUserType.ToString()),
        new("FB_Id", () => AccountId, _ => AccountId == SocialIdentity.DefaultId ? default(Value?) : AccountId),
        Power("HammerPower", 1),
        Power("ShufflePower", 3),
        Power("VerticleStripe", 4),
        Power("HorizontalStripe", 2),
        Power("RainbowPower", 7),
        Power("BombPower", 8),
        Power("MovesPlusPower", 6),
        Always("FirstPlayingDay", () => StoredText.Of(UserProfile.FirstPlayingDay)) with { Adopt = AdoptFirstDay },
        Counter("ShopOpenCount", UserProfile.GetShopOpenCount, ProfilePreferences.ShopOpenCount),
        Always("UserName", () => UserName),
        Always("AdvertisingId", () => CloudCall.AdvertisingId),
        Kept("PushWooshId"),
        Always("TotalInAppCount", () => ProfilePreferences.TotalInAppCount.Value),
        Always("Version", () => UserProfile.AppVersion),
        Always("PlatForm", () => UserProfile.PlatForm),
        Always("EmailId", () => ProfilePreferences.UserEmailId.Value),
        new("LastLevelRetry", () => RetriesOf(Last), _ => RetriesOf(UserProfile.CurrentLevel)),
        Always("LastPlayedDate", () => CloudCall.Now),
        Always("DeviceInfo", () => UserProfile.DeviceInfo),
        Always("TotalRescueCount", () => UserProfile.LevelDetails.Total(level => level.TotalRescueCount)),
        Always("TotalMultiRescueCount", () => UserProfile.LevelDetails.Total(level => level.TotalMultiRescueCount)),
        Kept("XmlName", None),
        Kept("CoinsToAdd", 0),
        Always("LanguageCode", () => LocaleManager.Instance.CurrentLocale.LanguageLocale),
        Always("InstalledGames", () => UserProfile.OtherInstalledGames),
        Always("ShowAds", () => 0),
        Kept("IsAdEnabledFromServer", 1),
        Kept("UserOfferId", 0),
        Kept("UserOfferStartDate", None),
        Always("TotalPlayingTime", () => StoredText.Of(UserProfile.GetTotalSessionDuration())),
        Always("TotalSpentAmount", () => UserProfile.TotalSpentAmount) with { Adopt = AdoptSpentAmount },
        new("TotalPlayingDays", () => 1, _ => UserProfile.GetPlayingDay()),
        new("ActivePlayingDays", () => 1, _ => UserProfile.GetActivePlayingDay()),
        new("MaxSessionPerDay", () => 0, _ => UserProfile.GetMaxSessionPerDay()),
        Always("DeviceRam", () => Device.MemoryMegabytes),
        Always("DeviceModel", () => Device.Model),
        Always("DeviceOS", () => Device.System),
        new("OneSignalUserId", () => null, _ => None),
        Always("UpdatedDateTime", () => CloudCall.Now),
        Kept("NextLevelWithDifficulty"),
        Always("GameLoadingTime", () => UserProfile.GameLoadingTime),
        Always("FBGender", () => SocialIdentity.MeGender),
        Always("FBAge_Range", () => SocialIdentity.MeAge_Range),
        Always("IpAddress", () => ""),
        Kept("CountryCode"),
        Always("FBEmailId", () => None),
        new("InstalledVersion", () => Version, row => CloudCall.Or(row.Text("InstalledVersion"), Version)),
        Kept("NewUser", 1),
        Counter("TotalAdsShown", () => ProfilePreferences.TotalAdsShown.Value, ProfilePreferences.TotalAdsShown),
        Always("AvgAdsPerSession", () => 0),
        Kept("Gift_Tournament", 0),
        Always("AvatarId", () => ProfilePreferences.AvatarId.Value),
    ];

    /// <summary>The social network's name while logged in, else the chosen one.</summary>
    public static string UserName => CloudCall.Or(
        UserProfile.FacebookName, CloudCall.Or(ProfilePreferences.GameUserName.Value, SocialIdentity.DefaultName));

    public static bool HasPlayed =>
        Last > 1 || UserProfile.GetLevelData(1) is { TotalLevelRetry: > 0 } or { LevelScore: > 0 };

    // the account of a player who is yet to be joined is not this row's
    private static string AccountId =>
        CloudPreferences.UniqueIdToMerge.IsSet ? SocialIdentity.DefaultId : SocialIdentity.MeId;

    private static DeviceFacts Device => GameHost.Current.Device;

    private static string Version => UserProfile.AppVersion;

    private static int Last => UserProfile.LastUnlokedLevel;

    private static int RetriesOf(int level) => UserProfile.GetLevelData(level)?.TotalLevelRetry ?? 0;

    private static ProfileAttribute Always(string name, Func<Value?> value) => new(name, value, _ => value());

    /// <summary>What an operator or another area sets.</summary>
    private static ProfileAttribute Kept(string name, Value? first = null) => new(name, () => first, _ => null);

    private static ProfileAttribute Counter(string name, Func<int> count, Preference<int> adopted) =>
        Always(name, () => count()) with { Adopt = row => adopted.Value = row.Int(name) };

    // only the uses come back, not the powers that were held
    private static ProfileAttribute Power(string name, int id)
    {
        var uses = ProfilePreferences.TotalPowerUsed(id);
        return Always(name, () => PowerUse.Total(id).ToString()) with
        {
            Adopt = row => uses.Value = PowerUse.Read(row.Text(name))?.Uses ?? uses.Value,
        };
    }

    private static void AdoptFirstDay(Row row)
    {
        if (MomentKind.Day.Read(row.Text("FirstPlayingDay")) is { } day)
            UserProfile.SetPlayingDay(day);
    }

    private static void AdoptSpentAmount(Row row) => UserProfile.TotalSpentAmount = row.Float("TotalSpentAmount");
}
