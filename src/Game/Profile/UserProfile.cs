using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Profile.Files;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Sessions;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Profile;

/// <summary>
/// The player: what they own and have done, in one front over small stores, each with its own file. All members are
/// called on the class and answer for the running game. Every change is saved at the end of the step that makes it.
/// </summary>
public sealed partial class UserProfile : Singleton<UserProfile>
{
    /// <summary>Seconds that a screen waits for a cloud's answer.</summary>
    public const double DefaultThresoldTime = 10;

    private LevelStore _levels = null!;
    private LevelStore _tournamentLevels = null!;
    private LevelStore _specialEventLevels = null!;
    private UserFile _user = null!;
    private CoinStore _coins = null!;
    private BoosterStore _boosters = null!;
    private SessionStore _sessions = null!;
    private float _gameLoadingTime;

    public static string AppVersion => KeyManager.Instance.GetFieldValue("Version", "1.2.9");

    public static string PlatForm => KeyManager.Instance.GetFieldValue("Platform", "Google");

    /// <summary>Seconds from the start of the program until the main menu was ready.</summary>
    public static float GameLoadingTime { get => Instance._gameLoadingTime; set => Instance._gameLoadingTime = value; }

    internal static UserFile File => Instance._user;

    private static DateTime Now => IpAddressManager.Now;

    /// <summary>Forgets coins, boosters and statistics: another player's take their place.</summary>
    public static void DeleteUserData()
    {
        Instance._user.Reset();
        Instance.ReadUserFile();
    }

    /// <summary>Opens another <see cref="Preferences.Drawer"/>, and reads the files in it.</summary>
    public static void OpenDrawer(string name)
    {
        File["Drawer"] = Instance.Host.Preferences.Drawer = name;
        File.Save();
        Instance.OpenEventLevels();
        Instance.Load(Constants.CurrentSpecialEvent);
        Instance.LoadPurchaseDetails();
    }

    /// <summary>Begins as a new player on the main map: no coins, no boosters, no levels, no purchases.</summary>
    public static void DeleteAllFiles()
    {
        DeleteUserData();
        DeleteLevelData();
        Instance._purchases.Clear();
        Instance.StartPlayingDays();
    }

    protected override void OnWake()
    {
        foreach (var (_, run) in LoadSteps())
            run();
        After(2, SetPlayingDaysPrefs);
    }

    /// <summary>
    /// Everything that loading does, in its order. The events follow in their <see cref="Area.Load"/>.
    /// </summary>
    private IEnumerable<(string Name, Action Run)> LoadSteps() =>
    [
        ("user file", OpenUserFile),
        ("level files", OpenLevelFiles),
        ("purchases", LoadPurchaseDetails),
        ("sessions", () => _sessions = new SessionStore()),
        ("quests", () => _quests = new()),
        ("other games", () => _otherGamesList = new()),
        ("avatar and name", LoadIdentity),
        ("levels", LoadLevelData),
        // what was spent on other devices has no record here
        ("spent coins", () => _coins.SetSpent(
            Math.Max(_coins.Spent, LevelDetails.Total(level => level.TotalSpentCoin)))),
        ("levels of a new version", UpdateLevelIfCompelteAll),
        ("missing levels", FillMissingLevels),
        ("boosters of a new version", AddNewPowerElements),
        ("first day", StartPlayingDays),
        ("skill", UpdateCurrentUserType),
        ("level sequence", StartLevelSequence),
        ("values of one run", StartRun),
        ("trophy event of an old version", EndOldTrophyTournament),
    ];

    private void OpenUserFile()
    {
        _user = new UserFile();
        if (_user.IsNew)
            ProfilePreferences.IsNewUser.Value = true;
        // who has lost the preferences must not get the first player's things
        if (!Host.Preferences.Has(nameof(Preferences.Drawer)))
            Host.Preferences.Drawer = _user["Drawer"];
        RecallPlayer();
        ReadUserFile();
    }

    private void ReadUserFile()
    {
        _coins = new CoinStore(_user);
        _boosters = new BoosterStore(_user);
    }
}
