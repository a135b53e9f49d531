using System.Globalization;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Cloud.Records;

namespace Marrowbloom.Game.Screens.Away;

/// <summary>Notes when the player goes away, and works out what a long absence means when they come back.</summary>
public sealed class Absence : Singleton<Absence>
{
    /// <summary>Seconds after the start in which the window may come and go without meaning anything.</summary>
    private const double Settling = 10;

    private const int SessionTimeOut_spotad = 120;
    private const double ReportAfter = 5;

    /// <summary>When the player last went away with notifications on, in local time.</summary>
    private static readonly Preference<string> DayChangeNotification = new("DayChangeNotification", "");

    /// <summary>When the player last went away, as a <see cref="GetCurrentTimeStamp"/>.</summary>
    private static readonly Preference<string> LastSessionTimeStamp_spotad = new("LastSessionTimeStamp_spotad", "0");

    private static readonly int[] Tiers = [30, 15, 7];
    private static readonly string[] RewardedNotifications = ["Day7", "Day14", "Day30"];

    private bool _pauseCalled;

    /// <summary>The player was away long enough for our other games to be shown anew.</summary>
    public bool SessionReset_spotad { get; set; } = true;

    /// <summary>The player has come back after a week or more.</summary>
    public bool IsGetLocalnotificationReward { get; set; }

    /// <summary>After how long: 7, 15 or 30 days; 0 before any such return.</summary>
    public int GetLocalnotificationDay { get; private set; }

    /// <summary>Whole seconds since the beginning of 1970 in UTC.</summary>
    public long GetCurrentTimeStamp() => (long)(Host.Clock.Utc - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Goes away or comes back, whatever the window does.</summary>
    public void CallFromPause(bool isPaused)
    {
        if (isPaused)
            OnWentBackground();
        else
            OnComingFromBackgroud();
    }

    protected override void OnShow()
    {
        Listen(Host.Paused, () => OnPauseNotice(true));
        Listen(Host.Resumed, () => OnPauseNotice(false));
        After(1, ResetNotification);
    }

    private void OnPauseNotice(bool isPaused)
    {
        if (Host.Clock.Uptime <= Settling || isPaused == _pauseCalled)
            return;
        _pauseCalled = isPaused;
        CallFromPause(isPaused);
    }

    private void OnWentBackground()
    {
        if (NotificationController.Instance.NotificationsEnabled.IsOn && !Constants.WithCreator)
            DayChangeNotification.Value = StoredText.Of(Host.Clock.Local);
        LastSessionTimeStamp_spotad.Value = GetCurrentTimeStamp().ToString(CultureInfo.InvariantCulture);
    }

    private void OnComingFromBackgroud()
    {
        if (NotificationController.Instance.NotificationReward.Split('|') is [_, var id, ..])
        {
            var isRewardGiven = Array.Exists(RewardedNotifications, id.Contains);
            After(ReportAfter, () => PlayerRecords.InsertNotificationData(id, isRewardGiven));
        }

        After(0.2, ResetNotification);
        _ = long.TryParse(LastSessionTimeStamp_spotad.Value, CultureInfo.InvariantCulture, out var left);
        if (GetCurrentTimeStamp() - left > SessionTimeOut_spotad
            || MomentKind.Past.Refuses(LastSessionTimeStamp_spotad.Value))
            SessionReset_spotad = true;
    }

    private void ResetNotification()
    {
        if (Constants.WithCreator)
            return;
        if (DayChangeNotification.IsSet)
        {
            var days = (Host.Clock.Local - (StoredText.Date(DayChangeNotification.Value) ?? DateTime.MinValue)).Days;
            // with notifications off nothing would replace the stamp, and every start would count as a return
            DayChangeNotification.Delete();
            if (Array.Find(Tiers, tier => days >= tier) is > 0 and var reached)
                (IsGetLocalnotificationReward, GetLocalnotificationDay) = (true, reached);
        }
    }
}
