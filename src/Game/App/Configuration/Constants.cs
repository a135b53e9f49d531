namespace Marrowbloom.Game.App.Configuration;

/// <summary>
/// The game's switches, one set for a running game. They are read from the <see cref="KeyManager"/> when the managers
/// are made; the player's consent changes some of them later.
/// </summary>
public sealed class Constants : Singleton<Constants>
{
    /// <summary>The highest age that counts as a child's: consent needs an age above it.</summary>
    public const int ChildMaxAge = 16;

    public const string GameName = "Marrowbloom";
    public const string ShortGameName = "MWB";
    public const string DefaultServerUserId = "1111111";

    /// <summary>Downloaded level packs of this version or older are replaced.</summary>
    public const int LastXMLVersion = 15;

    public const bool LevelTournamentWithRepeatMode = true;

    private bool _awsSync;
    private bool _showHelp;
    private bool _isAdMobAdsEnable;
    private bool _isAgeAbove13;
    private bool _isFamilyApp;
    private bool _isFacebookAvailable;
    private bool _isLowMemoryDevice;
    private bool _isDevelopmentBuild;
    private bool _withCreator;
    private int _repeatModeStartSeconds;
    private int _repeatModeMinSeconds;
    private int _repeatModeEndSeconds;
    private string _specialEvent = "";

    /// <summary>Whether the cloud is asked at all.</summary>
    public static bool AWSSync
    {
        get => Instance._awsSync && !WithCreator;
        set => Instance._awsSync = value;
    }

    /// <summary>What the build says of <see cref="AWSSync"/>, whatever the player consented to.</summary>
    public static bool ConfiguredAWSSync => KeyManager.Instance.GetFieldValue("AWSSync", false);

    /// <summary>Whether the developers' aids show. Players start debug builds too, so this is a setting.</summary>
    public static bool DevelopmentBuild => Instance._isDevelopmentBuild;

    /// <summary>Whether this copy is for making levels: no progress is saved, and cloud and friends stay off.</summary>
    public static bool WithCreator => Instance._withCreator;

    /// <summary>Whether tutorials run.</summary>
    public static bool ShowHelp => Instance._showHelp;

    public static bool IsAdMobAdsEnable
    {
        get => Instance._isAdMobAdsEnable;
        set => Instance._isAdMobAdsEnable = value;
    }

    /// <summary>The player's consent: set by the age and consent windows, asked by all that needs it.</summary>
    public static bool IsAgeAbove13
    {
        get => Instance._isAgeAbove13;
        set => Instance._isAgeAbove13 = value;
    }

    /// <summary>Whether this build asks for the player's age.</summary>
    public static bool IsFamilyApp => Instance._isFamilyApp;

    public static bool IsFacebookAvailable
    {
        get => Instance._isFacebookAvailable && !WithCreator;
        set => Instance._isFacebookAvailable = value;
    }

    public static bool IsLowMemoryDevice
    {
        get => Instance._isLowMemoryDevice;
        set => Instance._isLowMemoryDevice = value;
    }

    // no such service is attached
    public static bool IsFirebaseEnable => false;

    public static bool IsGoogleAnalyticsEnable => false;

    public static bool IsAppFlyerEnable => false;

    /// <summary>Level tournaments: seconds after which a finished one may be played again.</summary>
    public static int LT_RepeatModeStartSeconds => Instance._repeatModeStartSeconds;

    /// <summary>Level tournaments: a repeat needs at least so many seconds left.</summary>
    public static int LT_MinSeconds => Instance._repeatModeMinSeconds;

    /// <summary>Level tournaments: a repeat is granted only if so many seconds will be left after its wait.</summary>
    public static int LT_EndSecondsbeforEndTime => Instance._repeatModeEndSeconds;

    public static string CurrentSpecialEvent => Instance._specialEvent;

    protected override void OnWake()
    {
        var keys = KeyManager.Instance;
        _awsSync = ConfiguredAWSSync;
        _isDevelopmentBuild = keys.GetFieldValue("DevelopmentBuild", false);
        _withCreator = keys.GetFieldValue("withCreator", false);
        _showHelp = keys.GetFieldValue("showHelp", true);
        _isAdMobAdsEnable = keys.GetFieldValue("isAdMobAdsEnable", false);
        _isAgeAbove13 = keys.GetFieldValue("isAgeAbove13", false);
        _isFamilyApp = keys.GetFieldValue("isFamilyApp_Google", true);
        _repeatModeStartSeconds = keys.GetFieldValue("LT_RepeatModeStartSeconds", 9000);
        _repeatModeEndSeconds = keys.GetFieldValue("LT_EndSecondsbeforEndTime", 7200);
        _specialEvent = keys.GetFieldValue("CurrentSpecialEvent", "Christmas2018");
        _repeatModeMinSeconds = keys.GetFieldValue("LT_MinSeconds", 900);
    }
}
