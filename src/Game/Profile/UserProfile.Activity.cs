using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Profile;

/// <summary>On how many days the game was played, and how well.</summary>
public sealed partial class UserProfile
{
    private DateTime _firstPlayingDay;
    private UserType _userType = UserType.NotDefined;

    public static UserType CurrentUserType => Instance._userType;

    public static DateTime FirstPlayingDay => Instance._firstPlayingDay;

    /// <summary>Calendar days since the first one, which counts.</summary>
    public static int GetPlayingDay() => Math.Max(0, (Now.Date - Instance._firstPlayingDay.Date).Days) + 1;

    /// <summary>Calendar days on which the game was played.</summary>
    public static int GetActivePlayingDay() => Instance._user.Number("ActivePlayingDay");

    public static void SetPlayingDay(DateTime firstDay)
    {
        Instance._firstPlayingDay = firstDay;
        Instance._user["PlayingDay"] = StoredText.Of(firstDay);
        Instance._user.Save();
    }

    public static void UpdateActiveDaysPrefs(DateTime lastDay, int days)
    {
        Instance._user["LastPlayedDate"] = StoredText.Of(lastDay);
        Instance._user.SetNumber("ActivePlayingDay", days);
        Instance._user.Save();
    }

    /// <summary>Counts today, unless it has been counted.</summary>
    public static void SetPlayingDaysPrefs()
    {
        var days = GetActivePlayingDay();
        if (days == 0 || StoredText.Date(Instance._user["LastPlayedDate"])?.Date != Now.Date)
            UpdateActiveDaysPrefs(Now, Math.Min(days + 1, GetPlayingDay()));
    }

    public static void UpdateCurrentUserType()
    {
        Instance._userType = (UserType)ProfilePreferences.CurrentUserType.Value;
        Instance._user["UserType"] = CurrentUserType.ToString();
    }

    private void StartPlayingDays()
    {
        if (MomentKind.Day.Read(_user["PlayingDay"]) is { } firstDay)
            _firstPlayingDay = firstDay;
        else
            SetPlayingDay(Now);
    }
}
