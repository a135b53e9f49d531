namespace Marrowbloom.Game.App.Configuration;

/// <summary>
/// Values that a remote service could tune while the game is out with its players. None is attached: every field keeps
/// its built-in value and every keyed read answers with the caller's default.
/// </summary>
public sealed class RemoteConfig : Singleton<RemoteConfig>
{
    public bool IsServiceReady => false;

    /// <summary>First level with rewarded videos.</summary>
    public int VideoAdsCapLevel => 12;

    /// <summary>First level with advertising between levels.</summary>
    public int InterAdsCapLevel => 10;

    /// <summary>Days without advertising after a purchase.</summary>
    public int InterAdsPayingDaysInterval => 3;

    public bool LeaderboardLevelCompleteEnabled => true;

    /// <summary>An event or tournament is for players whose level is above its own number.</summary>
    public int LevelTournament_MinLevel => 30;

    public int GiftTournament_MinLevel => 15;

    public int BlastTournament_MinLevel => 30;

    public int StarTournament_MinLevel => 30;

    public int TrophyTournamentMinlevel => 20;

    /// <summary>Hours until the wheel can be spun again.</summary>
    public int SpinTimer => 48;

    public int SpinPurchaseCoin => 10;

    public int GameUpdateCoin => KeyManager.Instance.GetFieldValue("gameupdate_coin", 0);

    public string SpotAdIconPopupColor => "red";

    public bool BannerAdsEnable => KeyManager.Instance.GetFieldValue("bannerads_enable", false);

    public string GetStringValue(string key, string defaultValue) => defaultValue;

    public long GetLongValue(string key, long defaultValue) => defaultValue;

    public bool GetBoolValue(string key, bool defaultValue) => defaultValue;

    public double GetDoubleValue(string key, double defaultValue) => defaultValue;
}
