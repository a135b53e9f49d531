using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Profile.Sessions;

/// <summary>
/// Numbers the play sessions and counts into the running one. A session begins shortly after the start, and again when
/// the player comes back after a long pause.
/// </summary>
public sealed class SessionManager : Singleton<SessionManager>
{
    private const string FirstSession = "first session";

    private static readonly TimeSpan EngagementTime = TimeSpan.FromDays(9);

    private readonly List<string> _screenFlow = [];
    private double _pauseStart;

    /// <summary>The next session has begun after a long pause: what counts by session starts anew.</summary>
    public Signal<int> OnSessionCountUpdate { get; } = new();

    /// <summary>The number of the running session; 0 in the first moments after the start.</summary>
    public int SessionCount { get; private set; }

    private static DateTime Now => IpAddressManager.Now;

    public void SetCurrentSession(int session) => ProfilePreferences.SessionCount.Value = SessionCount = session;

    public void UpdatePayedLevelsCount() => Change(session => session.PlayedTotalLevels++);

    public void UpdateCompletedLevels() => Change(session => session.CompletedLevels++);

    public void UpdateTotalRetries() => Change(session => session.TotalRetries++);

    public void UpdateTotalSpentCoins(int coins) => Change(session => session.TotalSpentCoins += coins);

    public void UpdatePurchaseCount() => Change(session => session.TotalPurchase++);

    public void UpdateSpentAmount(float price) => Change(session => session.SpentAmount += price);

    protected override void OnShow()
    {
        After(1.5, StartSession, FirstSession);
        Listen(StackManager.Instance.Opened, window => UpdateScreenFlow(window.Name));
        Listen(Host.Paused, Leave);
        Listen(Host.Resumed, Return);
    }

    private void UpdateScreenFlow(string screenName)
    {
        _screenFlow.Add(screenName);
        // a new player's way is kept closely, later ones now and then and at each pause
        if (SessionCount == 1 || _screenFlow.Count % 4 == 0
            || (SessionCount == 2 && screenName.Contains("_Move_", StringComparison.Ordinal)))
            StoreScreenFlow();
    }

    private void Leave()
    {
        StoreScreenFlow();
        _pauseStart = Host.Clock.Uptime;
        // before the first session the stamp is still the end of the last one
        if (SessionCount > 0)
            StampActivity();
    }

    private void Return()
    {
        var away = Math.Round(Host.Clock.Uptime - _pauseStart);
        if (away <= ProfilePreferences.SessionDuration.Value * 60)
            return;
        StartSession();
        UserProfile.SetPlayingDaysPrefs();
        OnSessionCountUpdate.Emit(SessionCount);
    }

    /// <summary>Closes the record of the last session, also of one that was killed, and begins the next.</summary>
    private void StartSession()
    {
        Cancel(FirstSession);
        _screenFlow.Clear();
        var last = ProfilePreferences.SessionCount.Value;
        var lastActive = StoredText.Date(ProfilePreferences.LastActiveTime.Value) ?? Now;
        if (UserProfile.Sessions.GetSessionData(last) is { StartTime: { } start } session)
        {
            session.CompTime = lastActive;
            session.SessionDuration = lastActive - start;
            session.TimeChanged = lastActive < start ? 1 : 0;
            UserProfile.Sessions.SetSessionData(session);
        }

        SetCurrentSession(last + 1);
        if (UserProfile.Sessions.GetSessionData(SessionCount) is null)
            UserProfile.Sessions.SetSessionData(new SessionData
            {
                SessionId = SessionCount,
                StartTime = Now,
                InterSessionTime = Now - lastActive,
                GameLoadingTime = UserProfile.GameLoadingTime,
            });
        StampActivity();
        if (Constants.IsAgeAbove13)
            CountEngagement();
    }

    private void CountEngagement()
    {
        var now = Host.Clock.Local;
        var start = MomentKind.Day.Check(StoredText.Date(ProfilePreferences.GAUserStartDate.Value), now);
        var isOver = start is { } first && now - first >= EngagementTime;
        if (start is null || isOver)
            ProfilePreferences.GAUserStartDate.Value = StoredText.Of(now);
        ProfilePreferences.GAUserSessionCount.Value = isOver ? 0 : ProfilePreferences.GAUserSessionCount.Value + 1;
    }

    private static void StampActivity() => ProfilePreferences.LastActiveTime.Value = StoredText.Of(Now);

    private void StoreScreenFlow()
    {
        if (_screenFlow.Count > 0)
            Change(session => session.ScreenFlow = string.Join(',', _screenFlow));
    }

    private void Change(Action<SessionData> change)
    {
        if (UserProfile.Sessions.GetSessionData(SessionCount) is not { } session)
            return;
        change(session);
        UserProfile.Sessions.SetSessionData(session);
    }
}
