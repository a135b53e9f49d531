using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services;

/// <summary>
/// What an operator does to a cloud of either side, through the workbench. Each says what it has done.
/// </summary>
public sealed class CloudOperator(ICloud cloud)
{
    private const string TextMark = ":S";

    // what the tables call a player's id where it is their key
    private static readonly string[] PlayerIds = ["Unique_Id", "UniqueId"];

    /// <summary>Adds the packaged rows and objects that the cloud lacks, and changes none that it has.</summary>
    public IEnumerable<string> Seed(PackagedCloud packaged)
    {
        foreach (var (table, text) in packaged.Seeds)
        {
            var added = RowText.Read(text, table).Count(row => cloud.Tables.Insert(table, row));
            yield return $"{table}: {added} rows added";
        }

        foreach (var bucket in Location.BucketsOf(cloud.Backend))
        {
            var folder = packaged.ObjectsOf(bucket);
            foreach (var key in PackagedCloud.KeysIn(folder))
            {
                if (cloud.Objects.List(bucket, key, after: null).Items.Contains(key))
                    continue;
                cloud.Objects.Put(bucket, key, File.ReadAllBytes(Path.Combine(folder, key)));
                yield return $"{bucket}/{key} added";
            }
        }
    }

    /// <summary>
    /// Sets attributes of one row, which is made if it is missing, and returns the whole row. What reads as a number is
    /// one, unless it is a key of texts, the row holds a text there, or its name ends in ":S"; a text in the place of a
    /// number is refused. A player's id may be the short one that their settings show, and must be somebody's.
    /// </summary>
    public Row Put(Table table, IEnumerable<string> assignments)
    {
        var given = assignments.Select(text => text.Split('=', 2) is [var name, var value]
            ? (Name: name, Text: value)
            : throw new PortException($"'{text}' is not NAME=VALUE")).ToList();
        if (PlayerIds.Contains(table.Hash.Name))
            given = [.. given.Select(one => one.Name == table.Hash.Name ? (one.Name, PlayerOf(one.Text)) : one)];
        var key = table.KeyOf(new Row(given.Select(one => Attribute(table, one.Name, one.Text, stored: null))));
        var stored = cloud.Tables.Load(table, key);
        cloud.Tables.Save(table, new Row(given.Select(one => Attribute(table, one.Name, one.Text, stored))));
        return cloud.Tables.Load(table, key)!;
    }

    /// <summary>
    /// Writes the events of the coming days, or none when the calendar has a fault. One that runs already stays as the
    /// players know it, and keeps others out of its table until it is over: players would see neither of two.
    /// </summary>
    public IEnumerable<string> Schedule(EventCalendar calendar, DateTime now, int days)
    {
        if (calendar.Faults().ToList() is { Count: > 0 } faults)
            throw new PortException($"The calendar is refused, and nothing was written:\n{string.Join('\n', faults)}");
        var events = new List<(Table Table, Row Row, string State)>();
        foreach (var table in EventCalendar.EventTables)
        {
            var stored = cloud.Tables.ScanAll(table);
            var running = stored.FindAll(row => Date(row, "StartDate") <= now && Date(row, "EndDate") > now);
            var planned = calendar.Between(table, now, now.AddDays(days))
                .Where(row => !running.Exists(other => IsSame(table, row, other)))
                .ToLookup(row => running.TrueForAll(other => Date(other, "EndDate") <= Date(row, "StartDate")));
            CallOff(table, stored.Where(row => Date(row, "StartDate") > now
                && !planned[true].Any(other => IsSame(table, row, other))));
            foreach (var row in planned[true])
                cloud.Tables.Save(table, row);
            events.AddRange(running.Select(row => (table, row, ", runs already")));
            events.AddRange(planned[true].Select(row => (table, row, "")));
            events.AddRange(planned[false].Select(row => (table, row, ", not written: another still runs then")));
        }

        yield return $"Today is day {EventCalendar.DayOf(now)} of the calendar.";
        foreach (var (table, row, state) in events.OrderBy(one => Date(one.Row, "StartDate")))
        {
            var (first, last) = (Date(row, "StartDate"), Date(row, "EndDate")?.AddDays(-1));
            yield return $"{first:yyyy-MM-dd} to {last:yyyy-MM-dd} UTC  {EventCalendar.Describe(table, row)}{state}";
        }
    }

    /// <summary>Uploads all the files under their names, or none when the game would refuse one of them.</summary>
    public IEnumerable<string> Upload(Location where, IEnumerable<string> files)
    {
        var uploads = files.Select(file => (Name: Path.GetFileName(file), Bytes: File.ReadAllBytes(file))).ToList();
        foreach (var (name, bytes) in uploads)
        {
            if (LevelFiles.Refusal(where, name, bytes) is { } refusal)
                throw new PortException($"{name} is refused, and nothing was uploaded: {refusal}");
        }

        foreach (var (name, bytes) in uploads)
        {
            cloud.Objects.Put(where.Bucket, where.KeyOf(name), bytes);
            yield return $"{where}/{name} {bytes.Length} bytes";
        }
    }

    private string PlayerOf(string id)
    {
        if (cloud.Tables.Load(Tables.Profile, new(id)) is not null)
            return id;
        var players = cloud.Tables.ScanAll(Tables.Profile).Select(row => row.Text("Unique_Id"))
            .Where(player => UserProfile.GetShortUniqueId(player) == id).ToList();
        return players is [var player] ? player : throw new PortException($"no player has the id '{id}'");
    }

    // what a former calendar planned and this one doesn't ends before it begins
    private void CallOff(Table table, IEnumerable<Row> rows)
    {
        foreach (var row in rows)
            cloud.Tables.Save(table, new Row(row) { ["EndDate"] = row.Text("StartDate") });
    }

    private static bool IsSame(Table table, Row one, Row other) => table.KeyOf(one).Equals(table.KeyOf(other));

    private static DateTime? Date(Row row, string name) => StoredText.Date(row.Text(name));

    private static KeyValuePair<string, Value> Attribute(Table table, string name, string text, Row? stored)
    {
        if (name.EndsWith(TextMark, StringComparison.Ordinal))
            return new(name[..^TextMark.Length], text);
        var (plain, value) = RowText.Attribute(name, text, table, stored);
        var isText = table.Keys.Any(key => key.Name == plain) || stored?[plain] is { IsNumber: false };
        return new(plain, !isText && value.Number is { } number ? number : value);
    }
}
