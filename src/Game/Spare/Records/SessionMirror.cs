using System.Text.Json;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>
/// Keeps the player's sessions in the cloud, and brings them back from there. Play starts none of this. Sessions that
/// the profile has added up by then don't go up any more.
/// </summary>
public static class SessionMirror
{
    public static readonly Preference<int> MaxSessionCount = new("MaxSessionCount", 0);

    /// <summary>Reads the player's rows from the table, then restores or uploads.</summary>
    public static bool GetUserSessionsData() => CloudCall.Start(nameof(GetUserSessionsData), id => Gateway.Tables
        .QueryAll(new(Tables.Sessions, id) { IsDescending = true }).ForThisPlayer().Next(CompareServerSessions));

    /// <summary>
    /// The same through the maker's script. A reply that holds no rows to compare with is a failed read.
    /// </summary>
    public static bool MWGetUserSessionsData() => CloudCall.Start(nameof(MWGetUserSessionsData), id =>
        MakerScripts.Sessions(id).ForThisPlayer().Next(reply =>
            Json.Read(reply).Field("data") is { ValueKind: JsonValueKind.Array } data
                ? CompareServerSessions([.. data.Items().Select(Json.TypedRow)])
                : Answer.Error<Done>("the reply holds no data")));

    /// <summary>Writes the profile's record of a session.</summary>
    public static bool InsertSessionData(int sessionId) =>
        UserProfile.Sessions.GetSessionData(sessionId) is { } session && UpdateSessionData(session);

    /// <summary>Writes a session's row, which is made if it is missing.</summary>
    public static bool UpdateSessionData(SessionData updatedSession) =>
        CloudCall.Start(nameof(UpdateSessionData), _ => Gateway.Tables.Save(Tables.Sessions, RowOf(updatedSession)));

    /// <summary>Keeps the highest session number that the cloud has seen.</summary>
    public static void CheckMaxSessionCount(int session)
    {
        if (session > MaxSessionCount.Value)
            MaxSessionCount.Value = session;
    }

    private static Answer<Done> CompareServerSessions(IReadOnlyList<Row> rows)
    {
        var inCloud = rows.Select(SessionOf).Where(session => session.SessionId > 0)
            .DistinctBy(session => session.SessionId).OrderBy(session => session.SessionId).ToList();
        if (UserProfile.Sessions.Count >= inCloud.Count)
        {
            var finished = inCloud.Where(session => session.CompTime is not null).Select(session => session.SessionId);
            var unsent = UserProfile.Sessions.SessionDetails.Where(session => session.Count == 1)
                .ExceptBy(finished, session => session.SessionId);
            return Gateway.Tables.PutAll(Tables.Sessions, unsent.Select(RowOf));
        }

        UserProfile.Sessions.DeleteSessionData();
        inCloud.ForEach(session => UserProfile.Sessions.SetSessionData(session, save: false));
        SessionManager.Instance.SetCurrentSession(inCloud.Count);
        UserProfile.Sessions.CommitSessionDataXML();
        return Answer.Done();
    }

    private static Row RowOf(SessionData session) => PlayerRecords.Dated(new Row
    {
        ["UniqueId"] = UserProfile.UniqueId,
        ["SessionId"] = session.SessionId,
        ["StartTime"] = StoredText.Of(session.StartTime),
        ["CompTime"] = StoredText.Of(session.CompTime),
        ["SpentAmount"] = session.SpentAmount,
        ["TotalPurchase"] = session.TotalPurchase,
        ["InterSessionTime"] = StoredText.Of(session.InterSessionTime),
        ["SessionDuration"] = StoredText.Of(session.SessionDuration),
        ["PlayedTotalLevels"] = session.PlayedTotalLevels,
        ["TimeChanged"] = session.TimeChanged,
        ["CompletedLevels"] = session.CompletedLevels,
        ["TotalRetries"] = session.TotalRetries,
        ["TotalSpentCoins"] = session.TotalSpentCoins,
        ["GameLoadingTime"] = session.GameLoadingTime,
        ["ScreenFlow"] = CloudCall.Or(session.ScreenFlow, "NA"),
    });

    private static SessionData SessionOf(Row row) => new()
    {
        SessionId = row.Int("SessionId"),
        StartTime = StoredText.Date(row.Text("StartTime")),
        CompTime = StoredText.Date(row.Text("CompTime")),
        SpentAmount = row.Float("SpentAmount"),
        TotalPurchase = row.Int("TotalPurchase"),
        InterSessionTime = StoredText.Span(row.Text("InterSessionTime")) ?? default,
        SessionDuration = StoredText.Span(row.Text("SessionDuration")) ?? default,
        PlayedTotalLevels = row.Int("PlayedTotalLevels"),
        TimeChanged = row.Int("TimeChanged"),
        CompletedLevels = row.Int("CompletedLevels"),
        TotalRetries = row.Int("TotalRetries"),
        TotalSpentCoins = row.Int("TotalSpentCoins"),
        GameLoadingTime = row.Float("GameLoadingTime"),
        ScreenFlow = row.Text("ScreenFlow", "NA"),
    };
}
