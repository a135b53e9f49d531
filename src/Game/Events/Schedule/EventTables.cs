using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;

namespace Marrowbloom.Game.Events.Schedule;

/// <summary>What the game asks of the tables of all events and rankings: which row is live, and to count.</summary>
public static class EventTables
{
    /// <summary>Looks for what runs now. With no live row, with several, or on an error nothing is found.</summary>
    public static void FindLiveRow(Table table, Action<EventRow> found)
    {
        if (!Gateway.IsOpen)
            return;
        var now = CloudCall.Now;
        Gateway.Tables.ScanAll(table, Test.AtMost("StartDate", now), Test.Greater("EndDate", now)).ForThisPlayer()
            .Then(EventCheck.Instance, reply =>
            {
                if (reply.IsOk && reply.Value.DistinctBy(table.KeyOf).ToList() is [var row])
                    found(new(row));
            });
    }

    /// <summary>Changes a counter of an event's row. An id below 1 belongs to no row, and nothing is sent.</summary>
    /// <param name="table">The event's table.</param>
    /// <param name="eventId">The row's key.</param>
    /// <param name="change">What is counted.</param>
    /// <param name="counted">Called only if it was.</param>
    public static void Count(Table table, int eventId, Change change, Action? counted = null)
    {
        if (eventId > 0)
            Update(table, _ => new(eventId), change, counted);
    }

    /// <summary>Counts on the player's row that they have joined: "Level_5_Tournament", "Gift_Tournament".</summary>
    public static void UpdateUserTournamentCount(string attribute) => UpdatePlayer(Change.Add(attribute));

    public static void UpdatePlayer(Change change, Action? counted = null) =>
        Update(Tables.Profile, player => new(player), change, counted);

    /// <summary>Counts a look at a ranking on the player's entry in it.</summary>
    public static void UpdateTournamentButtonClick(Table entries, string tournamentId) =>
        Update(entries, player => new(player, tournamentId), Change.Add("ButtonClick"), null);

    private static void Update(Table table, Func<string, Key> key, Change change, Action? counted) => CloudCall.Start(
        $"{table.Name} {change.Name}",
        player => Gateway.Tables.Update(table, key(player), [change]),
        status =>
        {
            if (status == RequestStatus.Success)
                counted?.Invoke();
        });
}
