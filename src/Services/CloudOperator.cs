using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services;

/// <summary>
/// What an operator does to a cloud of either side, through the workbench. Each says what it has done.
/// </summary>
public sealed class CloudOperator(ICloud cloud)
{
    private const string TextMark = ":S";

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
    /// one, unless it is a key of texts, the row holds a text there, or its name ends in ":S".
    /// </summary>
    public Row Put(Table table, IEnumerable<string> assignments)
    {
        var given = assignments.Select(text => text.Split('=', 2) is [var name, var value]
            ? (Name: name, Text: value)
            : throw new PortException($"'{text}' is not NAME=VALUE")).ToList();
        var key = table.KeyOf(new Row(given.Select(one => Attribute(table, one.Name, one.Text, stored: null))));
        var stored = cloud.Tables.Load(table, key);
        cloud.Tables.Save(table, new Row(given.Select(one => Attribute(table, one.Name, one.Text, stored))));
        return cloud.Tables.Load(table, key)!;
    }

    /// <summary>
    /// Writes the events of the coming days, or none when the calendar has a fault. One that runs already stays as the
    /// players know it.
    /// </summary>
    public IEnumerable<string> Schedule(EventCalendar calendar, DateTime now, int days)
    {
        if (calendar.Faults().ToList() is { Count: > 0 } faults)
            throw new PortException($"The calendar is refused, and nothing was written:\n{string.Join('\n', faults)}");
        var coming = EventCalendar.EventTables
            .SelectMany(
                table => calendar.Between(table, now, now.AddDays(days)),
                (table, one) => (Table: table, Event: one))
            .OrderBy(one => one.Event.Start).ToList();
        foreach (var table in EventCalendar.EventTables)
            CallOff(table, [.. coming.Where(one => one.Table == table).Select(one => one.Event.Row)], now);
        foreach (var (table, (start, end, row)) in coming)
        {
            var runs = start <= now && cloud.Tables.Load(table, table.KeyOf(row)) is not null;
            if (!runs)
                cloud.Tables.Save(table, row);
            var (first, last) = (DateOnly.FromDateTime(start), DateOnly.FromDateTime(end.AddDays(-1)));
            var what = EventCalendar.Describe(table, row);
            yield return $"{first:O} to {last:O} UTC  {what}{(runs ? ", runs already" : "")}";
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

    // what a former calendar planned and this one doesn't ends before it begins
    private void CallOff(Table table, List<Row> planned, DateTime now)
    {
        foreach (var row in cloud.Tables.ScanAll(table))
        {
            if (StoredText.Date(row.Text("StartDate")) > now
                && !planned.Exists(one => table.KeyOf(one).Equals(table.KeyOf(row))))
                cloud.Tables.Save(table, new Row(row) { ["EndDate"] = row.Text("StartDate") });
        }
    }

    private static KeyValuePair<string, Value> Attribute(Table table, string name, string text, Row? stored)
    {
        if (name.EndsWith(TextMark, StringComparison.Ordinal))
            return new(name[..^TextMark.Length], text);
        var (plain, value) = RowText.Attribute(name, text, table);
        var isText = table.Keys.Any(key => key.Name == plain) || stored?[plain] is { IsNumber: false };
        return new(plain, !isText && value.Number is { } number ? number : value);
    }
}
