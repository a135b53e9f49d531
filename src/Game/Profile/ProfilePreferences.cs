using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Game.Profile;

/// <summary>
/// What the profile remembers outside its files. Every key of the game stands once, with its type and default, in the
/// list of the lowest folder that uses it; a key that carries a number is a method.
/// </summary>
public static class ProfilePreferences
{
    // who the player is
    public static readonly Preference<string> UserUniqueId = new("UserUniqueId", "");
    public static readonly Preference<string> GameUserName = new("GameUserName", "");
    public static readonly Preference<string> UserEmailId = new("UserEmailId", "NA");

    /// <summary>The chosen picture; 0: none yet.</summary>
    public static readonly Preference<int> AvatarId = new("AvatarID", 0);

    /// <summary>True while the picture is one that chance has given.</summary>
    public static readonly Preference<bool> MayExchangeAvatar = new("MayExchangeAvatar", false);

    /// <summary>True once the player has saved a picture or a name.</summary>
    public static readonly Preference<bool> SetAvatarByUser = new("setAvatarByUser", false);

    /// <summary>True from the start that found no player file on.</summary>
    public static readonly Preference<bool> IsNewUser = new("IsNewUser", false);

    /// <summary>A <see cref="UserType"/> as a number.</summary>
    public static readonly Preference<int> CurrentUserType = new("CurrentUserType", (int)UserType.NotDefined);

    /// <summary>True once the player was sent to the store's review page.</summary>
    public static readonly Preference<bool> RateUsDone = new("RateUsDone", false);

    // set anew by every start
    /// <summary>True once the window of lives has been closed.</summary>
    public static readonly Preference<bool> ClickedCinderholmLifeController =
        new("ClickedCinderholmLifeController", false);

    public static readonly Preference<bool> StoryStep1Completed = new("StoryStep1Completed", false);

    /// <summary>A form of the coin shop. There is but one, and nothing asks.</summary>
    public static readonly Preference<int> ShopScreenType = new("ShopScreenType", 0);

    // levels
    /// <summary>The number of the order in which this player meets the levels.</summary>
    public static readonly Preference<int> LevelSequence = new("LevelSequence", 1);

    /// <summary>The number of levels in the version that ran last.</summary>
    public static readonly Preference<int> TotalLevelBeforeUpdate = new("TotalLevelBeforeUpdate", 40);

    // gifts
    /// <summary>The free coins on level 4: 0 not seen yet, 1 seen on the map, 2 paid.</summary>
    public static readonly OwnPreference<int> FreeCoinsGiven = new("FreeCoinsGiven", 0);

    /// <summary>
    /// The version that ran when the player went to fetch a newer one, until they are thanked for it.
    /// </summary>
    public static readonly Preference<string> UpdateClaimVersion = new("UpdateClaimVersion", "");

    // the shop and adverts
    public static readonly Preference<int> TotalInAppCount = new("TotalInAppCount", 0);
    public static readonly Preference<int> ShopOpenCount = new("ShopOpenCount", 0);
    public static readonly Preference<int> ShopCountBeforePurchase = new("ShopCountBeforePurchase", 0);
    public static readonly Preference<int> TotalAdsShown = new("TotalAdsShown", 0);

    // boosters
    /// <summary>True once the boosters of later versions were given to an old player file.</summary>
    public static readonly Preference<bool> NewPowersAddedInXml = new("newPowersAddedInXml", false);

    // sessions
    public static readonly Preference<int> SessionCount = new("SessionCount", 0);

    /// <summary>When the player last left or began to play, in UTC.</summary>
    public static readonly Preference<string> LastActiveTime = new("LastActiveTime", "");

    /// <summary>Minutes away after which the next session begins.</summary>
    public static readonly Preference<int> SessionDuration = new("SessionDuration", 5);

    /// <summary>Since when sessions are counted in <see cref="GAUserSessionCount"/>, in local time.</summary>
    public static readonly Preference<string> GAUserStartDate = new("GAUserStartDate", "");

    /// <summary>Sessions of these nine days.</summary>
    public static readonly Preference<int> GAUserSessionCount = new("GAUserSessionCount", 0);

    // lives
    public static readonly Preference<int> StoredLivesCount = new("StoredLivesCount", LifeController.MaxLivesCount);

    /// <summary>Start of the running refill, as a <see cref="App.Formats.StoredMoment"/>.</summary>
    public static readonly Preference<string> LastLifeRefillTime = new("LastLifeRefillTime", "");

    /// <summary>End of the infinite lives, as a <see cref="App.Formats.StoredMoment"/>.</summary>
    public static readonly Preference<string> InfiniteTimer = new("InfiniteTimer", "");

    // the tournament of five levels
    public static readonly OwnPreference<int> TournamentLevelStarted = new("Tournament_LevelStarted", 0);
    public static readonly OwnPreference<int> TournamentLevelCompleted = new("Tournament_LevelCompleted", 0);

    // what was collected on each of its levels: five numbers joined by "-"
    public static readonly OwnPreference<string> LevelFiveStars = new("Level-5-Event-StarsCnt", NoCounts);
    public static readonly OwnPreference<string> LevelFiveBlasts = new("Level-5-Event-BlastCnt", NoCounts);
    public static readonly OwnPreference<string> LevelFivePrizeBlasts = new("Level-5-GameOnBlastCnt", NoCounts);

    // what was drawn for the level tournaments
    public static readonly OwnPreference<string> LevelTournamentDetails = new("LevelTournamentDetails", "");
    public static readonly OwnPreference<string> LevelTournamentRewardsDetails =
        new("LevelTournamentRewardsDetails", "");

    // the trophy event
    /// <summary>True while the event runs.</summary>
    public static readonly OwnPreference<bool> TrophyTournamentStarted = new("TrophyTournamentStarted", false);
    public static readonly OwnPreference<string> TrophyTournamentStartTime = new("TrophyTournamentStartTime", "");
    public static readonly OwnPreference<string> TrophyTournamentEndTime = new("TrophyTournamentEndTime", "");
    public static readonly OwnPreference<string> TrophyTournamentStartReward = new("TrophyTournamentStartReward", "");

    /// <summary>The end by the device's clock.</summary>
    public static readonly OwnPreference<string> TrophyEventCompleteUnbiased = new("TrophyEventCompleteUnbiased", "");
    public static readonly OwnPreference<bool> TrophyTournamentPopup = new("TrophyTournamentPopup", false);

    /// <summary>The streak: its length, "_" and the last level that counted.</summary>
    public static readonly OwnPreference<string> TrophyStatus = new("TrophyStatus", "");

    private const string NoCounts = "0-0-0-0-0";

    /// <summary>True once a version with so many levels has unlocked its first new one.</summary>
    public static Preference<bool> NewVersionWithLevels(int total) => new($"NewVersionWith{total}Levels", false);

    /// <summary>How often a booster was used.</summary>
    public static Preference<int> TotalPowerUsed(int powerId) => new($"TotalPower{powerId}Used", 0);

    /// <summary>True once the booster is unlocked.</summary>
    public static Preference<bool> PowerStatus(int powerId) => new($"Power_{powerId}_Status", false);
}
