using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Game.Profile;

/// <summary>Level records and stored state of the tournaments and of the special event.</summary>
public sealed partial class UserProfile
{
    public const string LevelFiveTheme = "Level_5";
    public const string LevelTenTheme = "Level_10";

    private readonly Signal _onTournamentEnding = new();
    private readonly Signal _onTrophyTournamentEnded = new();

    /// <summary>
    /// A level tournament is about to be forgotten: the last moment to take the points that it has kept.
    /// </summary>
    public static Signal OnTournamentEnding => Instance._onTournamentEnding;

    public static Signal OnTrophyTournamentEnded => Instance._onTrophyTournamentEnded;

    /// <summary>Loads the records of one tournament in place of those loaded before.</summary>
    public static void GetThemeLevelDetails(string theme) => Instance.Load(theme);

    /// <summary>Forgets the progress in the tournament of five levels.</summary>
    /// <param name="fillDetails">Begins it again at once.</param>
    public static void DeleteLevelProgress_Tournament(bool fillDetails)
    {
        Instance._tournamentLevels.Remove(level => level.Theme == LevelFiveTheme);
        ProfilePreferences.TournamentLevelStarted.Delete();
        ProfilePreferences.TournamentLevelCompleted.Delete();
        ProfilePreferences.LevelFiveStars.Delete();
        ProfilePreferences.LevelFiveBlasts.Delete();
        ProfilePreferences.LevelFivePrizeBlasts.Delete();
        if (fillDetails)
            GetThemeLevelDetails(LevelFiveTheme);
    }

    /// <summary>Forgets the progress in both level tournaments and what was drawn for them.</summary>
    public static void DeleteAllProgress_Tournament()
    {
        OnTournamentEnding.Emit();
        DeleteLevelProgress_Tournament(fillDetails: false);
        Instance._tournamentLevels.Remove(level => level.Theme == LevelTenTheme);
        ProfilePreferences.LevelTournamentDetails.Delete();
        ProfilePreferences.LevelTournamentRewardsDetails.Delete();
        Theme_LastUnlokedLevel = 1;
    }

    /// <summary>When an event ends, in UTC. What is no date, or can't be the end of one, reads as long past.</summary>
    /// <param name="serverTime">The end by the server's clock.</param>
    /// <param name="deviceTime">The end by the device's clock, which counts while no server is asked.</param>
    public static DateTime GetEventCompletionTime(string serverTime, Preference<string> deviceTime)
    {
        if (IpAddressManager.Instance.IsLocalTimeUsed)
            serverTime = deviceTime.IsSet ? deviceTime.Value : StoredText.Of(Now);
        return MomentKind.Event.Read(serverTime) ?? DateTime.MinValue;
    }

    public static void EndTrophyTournament()
    {
        ProfilePreferences.TrophyTournamentStarted.Value = false;
        ProfilePreferences.TrophyTournamentStartTime.Delete();
        ProfilePreferences.TrophyTournamentEndTime.Delete();
        ProfilePreferences.TrophyTournamentStartReward.Delete();
        ProfilePreferences.TrophyEventCompleteUnbiased.Delete();
        ProfilePreferences.TrophyTournamentPopup.Delete();
        ProfilePreferences.TrophyStatus.Delete();
        OnTrophyTournamentEnded.Emit();
    }
}
