using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Profile;

/// <summary>The records of play sessions; <see cref="SessionManager"/> begins and counts them.</summary>
public sealed partial class UserProfile
{
    public static SessionStore Sessions => Instance._sessions;

    /// <summary>The time played in all sessions, the running one included.</summary>
    public static TimeSpan GetTotalSessionDuration()
    {
        var total = TimeSpan.Zero;
        foreach (var session in Sessions.SessionDetails.Where(session => session.TimeChanged == 0))
        {
            total += session.SessionId == SessionManager.Instance.SessionCount && session.StartTime is { } start
                ? Now - start
                : session.SessionDuration;
        }

        return total;
    }

    public static int GetMaxSessionPerDay() => Sessions.MostPerDay;
}
