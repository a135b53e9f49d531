using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Profile.Files;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Profile;

/// <summary>
/// Level records. A theme says which map is meant: the empty text the main map,
/// <see cref="Constants.CurrentSpecialEvent"/> the special event, any other text the tournament of that name.
/// </summary>
public sealed partial class UserProfile
{
    /// <summary>The levels of an event's map.</summary>
    public const int TotalSpecialEventLevles = 30;

    /// <summary>The levels that came with the game.</summary>
    public const int PackagedLevels = 2490;

    private readonly Signal<int> _onLevelToSync = new();
    private int _currentLevel = 1;
    private int _runtimeLevels;
    private Func<string> _runningTheme = () => "";

    /// <summary>A level of the main map was won, lost or unlocked, which the cloud shall know of at once.</summary>
    public static Signal<int> OnLevelToSync => Instance._onLevelToSync;

    /// <summary>The special event and its sales are on under one name only; under any other they sleep.</summary>
    public static bool SpecialEventAvailable => Constants.CurrentSpecialEvent == "Easter2019";

    /// <summary>The main map's records, sorted by number. A live list: it changes when a level is unlocked.</summary>
    public static IReadOnlyList<LevelData> LevelDetails => Instance._levels.Records;

    /// <summary>The records of the tournament that was loaded last.</summary>
    public static IReadOnlyList<LevelData> ThemelevelDetails => Instance._tournamentLevels.Records;

    public static IReadOnlyList<LevelData> SpecialEventLevelDetails => Instance._specialEventLevels.Records;

    public static int LastUnlokedLevel
    {
        get => Instance._levels.LastUnlocked;
        set => Instance._levels.LastUnlocked = value;
    }

    public static int Theme_LastUnlokedLevel
    {
        get => Instance._tournamentLevels.LastUnlocked;
        set => Instance._tournamentLevels.LastUnlocked = value;
    }

    public static int SpecialEvent_LastUnlokedLevel
    {
        get => Instance._specialEventLevels.LastUnlocked;
        set => Instance._specialEventLevels.LastUnlocked = value;
    }

    /// <summary>The level being played, or chosen last.</summary>
    public static int CurrentLevel { get => Instance._currentLevel; set => Instance._currentLevel = value; }

    /// <summary>The levels of the main map, downloaded ones included.</summary>
    public static int TotalLevels => PackagedLevels + Instance._runtimeLevels;

    /// <summary>False on the map of an event and in its levels.</summary>
    public static bool IsMainMap => GetCurrentRunningSpecialTheme().Length == 0;

    /// <summary>Whether a level of the main map belongs to a downloaded episode.</summary>
    public static bool IsRuntimeEpisode(int level) => level > PackagedLevels;

    /// <summary>
    /// Lengthens the main map. Records beyond its former end count again, and who had won its last level finds the next
    /// one unlocked.
    /// </summary>
    public static void AddRuntimeLevels(int count)
    {
        var formerLast = TotalLevels;
        Instance._runtimeLevels += count;
        if (GetLevelData(formerLast) is { LevelScore: > 0 })
            CreatenodeWithDefaultValue(formerLast + 1);
        Instance._levels.RaiseLastUnlocked();
        ProfilePreferences.TotalLevelBeforeUpdate.Value = TotalLevels;
    }

    /// <summary>Events and the map say here which theme is being played.</summary>
    public static void TellRunningTheme(Func<string> theme) => Instance._runningTheme = theme;

    public static string GetCurrentRunningSpecialTheme() => Instance._runningTheme();

    /// <summary>The last unlocked level of a theme's map.</summary>
    public static int LastUnlockedOf(string theme) => Instance.StoreOf(theme).LastUnlocked;

    /// <summary>The live record of a level; null while it is locked.</summary>
    public static LevelData? GetLevelData(int levelNumber, string theme = "") =>
        Instance.StoreOf(theme).Find(levelNumber, Stored(theme));

    /// <summary>Stores a level's record; the best stars, score and moves left ever stored survive.</summary>
    public static void UpdateLevelData(LevelData data, bool save = true, string theme = "")
    {
        data.Theme = Stored(theme);
        data.FB_Id = FacebookId;
        data.Status = 1;
        data.TotalCoins = CoinBalance;
        data.UserType = CurrentUserType.ToString();
        Instance.StoreOf(theme).Store(data, save);
    }

    /// <summary>
    /// Stores all records of the main map in one go, under the player's ids. The highest is unlocked.
    /// </summary>
    /// <param name="added">Records of levels that had none.</param>
    /// <param name="socialId">The player's id in the social network.</param>
    public static void StoreAllLevels(IEnumerable<LevelData> added, string socialId)
    {
        var id = UniqueId;
        List<LevelData> records = [.. LevelDetails, .. added];
        records.ForEach(record => (record.Unique_Id, record.FB_Id) = (id, socialId));
        Instance._levels.Replace(records);
        Instance._levels.RaiseLastUnlocked();
    }

    /// <summary>Unlocks a level. Nothing happens if it is unlocked already.</summary>
    public static void CreatenodeWithDefaultValue(int levelNumber, string theme = "") =>
        Unlock(levelNumber, theme, save: true);

    /// <summary>
    /// In a development build, makes up results that lead to the last level but one of the special event.
    /// </summary>
    public static void UnlockTemporarySpecialLevels()
    {
        const int Last = TotalSpecialEventLevles - 1;
        if (!Constants.DevelopmentBuild || SpecialEvent_LastUnlokedLevel >= Last)
            return;
        var first = Math.Max(1, SpecialEventLevelDetails.Count(level => level.Status == 1));
        for (var number = first; number <= Last; number++)
        {
            Unlock(number, Constants.CurrentSpecialEvent, save: false);
            var level = GetLevelData(number, Constants.CurrentSpecialEvent)!;
            level.LevelStar = number == first ? 2 : Instance.Host.Effects.Next(1, 4);
            level.LevelScore = number == first ? 12321 : 12354;
            UpdateLevelData(level, save: number == Last, Constants.CurrentSpecialEvent);
        }

        SpecialEvent_LastUnlokedLevel = Last;
    }

    /// <summary>Another player's progress takes the place of this one's on the main map.</summary>
    public static void DeleteLevelData()
    {
        Instance._levels.Remove(_ => true);
        Instance.Load("");
    }

    // what the player is given or shown counts on the level they are at

    private static void UpdateFreeCoinsInLevel(int coins) =>
        ChangeLastLevel(level => level.FreeCoins = level.FreeCoins.Plus(coins));

    public static void UpdateFreeRescueInLevel() => ChangeLastLevelOfMap(level => level.FreeRescue++);

    public static void UpdateTotalAdSeenInLevel() => ChangeLastLevelOfMap(level => level.TotalAdSeen++);

    /// <param name="powers">How many powers were given.</param>
    /// <param name="alsoInEvents">Counts them also while an event's level is played.</param>
    public static void UpdateFreePowersInLevel(int powers, bool alsoInEvents)
    {
        if (alsoInEvents || IsMainMap)
            ChangeLastLevel(level => level.FreePowers = level.FreePowers.Plus(powers));
    }

    private static void ChangeLastLevelOfMap(Action<LevelData> change)
    {
        if (IsMainMap)
            ChangeLastLevel(change);
    }

    private static void ChangeLastLevel(Action<LevelData> change) => ChangeLevel(LastUnlokedLevel, change);

    private static void ChangeLevel(int levelNumber, Action<LevelData> change)
    {
        if (GetLevelData(levelNumber) is not { } level)
            return;
        change(level);
        UpdateLevelData(level);
    }

    private static string Stored(string theme) => theme.Length == 0 ? LevelData.MainTheme : theme;

    private static void Unlock(int levelNumber, string theme, bool save)
    {
        if (GetLevelData(levelNumber, theme) is null)
            Instance.StoreOf(theme).Store(
                new LevelData
                {
                    LevelNo = levelNumber,
                    Theme = Stored(theme),
                    Unique_Id = UniqueId,
                    FB_Id = FacebookId,
                    TotalCoins = CoinBalance,
                },
                save);
    }

    private LevelStore StoreOf(string theme) =>
        theme.Length == 0 ? _levels : theme == Constants.CurrentSpecialEvent ? _specialEventLevels : _tournamentLevels;

    private void OpenLevelFiles()
    {
        _levels = new(LevelFile("LevelData.xml", "LevelData"), LevelDataFields.Main, () => TotalLevels);
        OpenEventLevels();
    }

    private void OpenEventLevels()
    {
        _tournamentLevels = OpenEventLevels("Theme_LevelData.xml");
        _specialEventLevels = OpenEventLevels("SpecialEvent_LevelData.xml");
    }

    private static LevelStore OpenEventLevels(string name) =>
        new(
            LevelFile(GameHost.Current.Preferences.Drawer + name, "Theme_LevelData"), LevelDataFields.Themed,
            () => TotalSpecialEventLevles);

    private static PlayerFile LevelFile(string name, string template) =>
        new(name, template) { IsKeptFromCreator = true };

    private void LoadLevelData()
    {
        Load("");
        Load(Constants.CurrentSpecialEvent);
    }

    /// <summary>Takes a map's records out of its file; its first level is always unlocked.</summary>
    private void Load(string theme)
    {
        var store = StoreOf(theme);
        store.Load(Stored(theme));
        if (store.Records.Count == 0)
            CreatenodeWithDefaultValue(1, theme);
        store.RaiseLastUnlocked();
    }

    /// <summary>Who had won the last level of the version before finds the first new one unlocked.</summary>
    private void UpdateLevelIfCompelteAll()
    {
        var before = ProfilePreferences.TotalLevelBeforeUpdate.Value;
        var isDone = ProfilePreferences.NewVersionWithLevels(TotalLevels);
        if (LastUnlokedLevel == before && !isDone.Value && GetLevelData(before) is { LevelScore: > 0 })
        {
            CreatenodeWithDefaultValue(before + 1);
            LastUnlokedLevel = before + 1;
        }

        ProfilePreferences.TotalLevelBeforeUpdate.Value = TotalLevels;
        isDone.Value = true;
    }

    private void FillMissingLevels()
    {
        foreach (var theme in (string[])["", Constants.CurrentSpecialEvent])
        {
            var store = StoreOf(theme);
            var missing = store.MissingLevels();
            foreach (var level in missing)
                Unlock(level, theme, save: false);
            if (missing.Count > 0)
                store.Save();
        }
    }
}
