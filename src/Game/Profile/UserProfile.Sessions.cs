using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Profile;

/// <summary>The records of play sessions; <see cref="SessionManager"/> begins and counts them.</summary>
public sealed partial class UserProfile
{
    public static IReadOnlyList<SessionData> SessionDetails => Instance._sessions.Sessions;

    public static SessionData? GetSessionData(int sessionId) => Instance._sessions.Find(sessionId);

    public static void SetSessionData(SessionData data, bool save = true) => Instance._sessions.Store(data, save);

    public static void DeleteSessionData() => Instance._sessions.Clear();

    public static void CommitSessionDataXML() => Instance._sessions.Save();

    /// <summary>The time played in all sessions, the running one included.</summary>
    public static TimeSpan GetTotalSessionDuration()
    {
        var total = TimeSpan.Zero;
        foreach (var session in SessionDetails.Where(session => session.TimeChanged == 0))
        {
            total += session.SessionId == SessionManager.Instance.SessionCount && session.StartTime is { } start
                ? Now - start
                : session.SessionDuration;
        }

        return total;
    }

    /// <summary>The most sessions begun on one calendar day.</summary>
    public static int GetMaxSessionPerDay() =>
        SessionDetails.CountBy(session => session.StartTime.GetValueOrDefault().Date)
            .Select(day => day.Value).DefaultIfEmpty(0).Max();

    /// <summary>Keeps the highest session number that the cloud has seen.</summary>
    public static void CheckMaxSessionCount(int session)
    {
        if (session > ProfilePreferences.MaxSessionCount.Value)
            ProfilePreferences.MaxSessionCount.Value = session;
    }
}
