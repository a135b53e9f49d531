using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.Sessions;

/// <summary>
/// The latest play sessions in their order, and their file. It is written whole, again and again while somebody plays,
/// so older sessions are added up in its first record.
/// </summary>
public sealed class SessionStore
{
    /// <summary>More than anybody begins on one day.</summary>
    public const int MostRecords = 50;

    private static readonly Field<SessionData>[] Fields =
    [
        new("id", r => r.SessionId, (r, v) => r.SessionId = v),
        new("StartTime", r => r.StartTime, (r, v) => r.StartTime = v),
        new("CompTime", r => r.CompTime, (r, v) => r.CompTime = v),
        new("SpentAmount", r => r.SpentAmount, (r, v) => r.SpentAmount = v),
        new("TotalPurchase", r => r.TotalPurchase, (r, v) => r.TotalPurchase = v),
        new("InterSessionTime", r => r.InterSessionTime, (r, v) => r.InterSessionTime = v),
        new("SessionDuration", r => r.SessionDuration, (r, v) => r.SessionDuration = v),
        new("PlayedTotalLevels", r => r.PlayedTotalLevels, (r, v) => r.PlayedTotalLevels = v),
        new("TimeChanged", r => r.TimeChanged, (r, v) => r.TimeChanged = v),
        new("CompletedLevels", r => r.CompletedLevels, (r, v) => r.CompletedLevels = v),
        new("TotalRetries", r => r.TotalRetries, (r, v) => r.TotalRetries = v),
        new("TotalSpentCoins", r => r.TotalSpentCoins, (r, v) => r.TotalSpentCoins = v),
        new("GameLoadingTime", r => r.GameLoadingTime, (r, v) => r.GameLoadingTime = v),
        new("ScreenFlow", r => r.ScreenFlow, (r, v) => r.ScreenFlow = v),
        new("Count", r => r.Count, (r, v) => r.Count = v),
        new("MostPerDay", r => r.MostPerDay, (r, v) => r.MostPerDay = v),
    ];

    private readonly RecordFile<SessionData> _file =
        new(new PlayerFile("SessionDetails.xml", "SessionDetails"), "Session", Fields);

    private readonly List<SessionData> _sessions;

    public SessionStore() =>
        _sessions = _file.Open().Where(session => session.SessionId > 0).OrderBy(session => session.SessionId).ToList();

    public IReadOnlyList<SessionData> SessionDetails => _sessions;

    /// <summary>How many sessions there were.</summary>
    public int Count => _sessions.Sum(session => session.Count);

    /// <summary>The most sessions begun on one calendar day.</summary>
    public int MostPerDay => _sessions.CountBy(session => session.StartTime.GetValueOrDefault().Date)
        .Select(day => day.Value).Concat(_sessions.Select(session => session.MostPerDay)).DefaultIfEmpty(0).Max();

    public SessionData? GetSessionData(int id) => _sessions.FindLast(session => session.SessionId == id);

    public void SetSessionData(SessionData session, bool save = true)
    {
        var index = _sessions.FindLastIndex(other => other.SessionId == session.SessionId);
        if (index < 0)
            _sessions.Add(session);
        else
            _sessions[index] = session;
        _file.Store(session, save);
        if (_sessions.Count > MostRecords)
            AddUpOldest();
    }

    public void CommitSessionDataXML() => _file.Save();

    public void DeleteSessionData()
    {
        _sessions.Clear();
        _file.Remove(_ => true);
    }

    // what is asked of them all
    private void AddUpOldest()
    {
        var oldest = _sessions[..^(MostRecords - 1)];
        var sum = new SessionData
        {
            SessionId = oldest[^1].SessionId,
            SessionDuration = oldest.Where(session => session.TimeChanged == 0)
                .Aggregate(TimeSpan.Zero, (time, session) => time + session.SessionDuration),
            TotalPurchase = oldest.Sum(session => session.TotalPurchase),
            Count = oldest.Sum(session => session.Count),
            MostPerDay = MostPerDay,
        };
        _sessions.RemoveRange(0, oldest.Count);
        _sessions.Insert(0, sum);
        _file.Replace(_sessions);
    }
}
