using System.Globalization;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Calendar;

/// <summary>
/// Writes the row of the event that runs today into its table. The calendar has fourteen whole UTC days and then begins
/// again. A row's key is the number of its period in that table, so every copy of the game computes the same rows.
/// </summary>
public sealed class CalendarKeeper(Table table) : Keeper(table)
{
    private const int Days = 14;
    private static readonly DateTime FirstDay = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private List<Row>? _periods;

    public override void Before(Reading reading, LocalCloud cloud)
    {
        _periods ??= RowText.Read(cloud.Packaged.Text("calendar.tsv") ?? "")
            .FindAll(row => row.Text("table") == Table.Name);
        var round = (int)Math.Floor((cloud.Now - FirstDay).TotalDays / Days);
        var eve = FirstDay.AddDays(round * Days - 1);
        foreach (var (index, period) in _periods.Index())
        {
            var (start, end) = (eve.AddDays(period.Int("first day")), eve.AddDays(period.Int("last day") + 1));
            if (cloud.Now < start || cloud.Now >= end)
                continue;
            var number = round * _periods.Count + index + 1;
            var row = Attributes(period.Text("attributes"));
            row[Table.Hash.Name] = Table.Hash.IsNumber ? (Value)number : number.ToString(CultureInfo.InvariantCulture);
            (row["StartDate"], row["EndDate"]) = (StoredText.Of(start), StoredText.Of(end));
            if (cloud.Tables.Load(Table, Table.KeyOf(row)) is null)
                cloud.Tables.Save(Table, row);
        }
    }

    // "EventType=Level_5 TotalUsers:N=0" as a table of one row
    private static Row Attributes(string text)
    {
        var pairs = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=', 2)).ToList();
        return RowText.Read($"{Column(0)}\n{Column(^1)}").FirstOrDefault() ?? [];

        string Column(Index which) => string.Join('\t', pairs.Select(pair => pair[which]));
    }
}
