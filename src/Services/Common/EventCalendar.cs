using System.Globalization;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Services.Common;

/// <summary>
/// The events of fourteen whole UTC days, which then begin again. The file has a line a period: the event's table, its
/// first and last day, and the attributes of its row as "NAME=VALUE", divided by blanks. A row's key is the number of
/// its period in that table, so whoever writes the calendar writes the same rows.
/// </summary>
public sealed class EventCalendar(string text)
{
    public const int Days = 14;

    private static readonly DateTime FirstDay = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private static readonly Dictionary<Table, string> Names = new()
    {
        [Tables.LevelTournaments] = "a run of levels for a chest",
        [Tables.GiftTournaments] = "gifts on three levels",
        [Tables.TrophyTournaments] = "the trophy run",
        [Tables.BlastTournaments] = "the blast tournament",
        [Tables.StarTournaments] = "the star tournament",
    };

    private readonly List<Row> _periods = RowText.Read(text);

    /// <summary>The tables that hold an event's rows.</summary>
    public static IEnumerable<Table> EventTables => Names.Keys;

    /// <summary>What is wrong with it, a sentence for each fault.</summary>
    public IEnumerable<string> Faults()
    {
        if (_periods.Count == 0)
            yield return "it holds no event";
        foreach (var (index, period) in _periods.Index())
        {
            var (name, first, last) = (period.Text("table"), period.Int("first day"), period.Int("last day"));
            if (name.StartsWith("local_", StringComparison.Ordinal))
                continue;
            var line = $"line {index + 2}: ";
            if (EventTables.All(table => table.Name != name))
                yield return $"{line}'{name}' is none of {string.Join(", ", EventTables)}";
            if (first < 1 || last < first || last > Days)
                yield return $"{line}the days {first} to {last} do not lie within 1 to {Days}";
            if (_periods.Take(index).Any(other => other.Text("table") == name
                && other.Int("first day") <= last && first <= other.Int("last day")))
                yield return $"{line}another {name} runs on one of these days, and players see only one";
            foreach (var list in Attributes(period).Text("Rewards").Split(';'))
            {
                if (list.Length > 0 && RewardList.GetRewardsList(list).Count < list.Split(',').Length)
                    yield return $"{line}the game knows only some of the rewards '{list}'";
            }
        }
    }

    /// <summary>The rows of a table whose events run at some time between two moments, with their beginnings.</summary>
    public IEnumerable<(DateTime Start, DateTime End, Row Row)> Between(Table table, DateTime from, DateTime to)
    {
        var periods = _periods.FindAll(row => row.Text("table") == table.Name);
        var firstRound = (int)Math.Floor((from - FirstDay).TotalDays / Days);
        for (var round = firstRound; FirstDay.AddDays(round * Days) <= to; round++)
        {
            var eve = FirstDay.AddDays(round * Days - 1);
            foreach (var (index, period) in periods.Index())
            {
                var (start, end) = (eve.AddDays(period.Int("first day")), eve.AddDays(period.Int("last day") + 1));
                if (end <= from || start > to)
                    continue;
                var number = round * periods.Count + index + 1;
                var row = Attributes(period);
                row[table.Hash.Name] =
                    table.Hash.IsNumber ? (Value)number : number.ToString(CultureInfo.InvariantCulture);
                (row["StartDate"], row["EndDate"]) = (StoredText.Of(start), StoredText.Of(end));
                yield return (start, end, row);
            }
        }
    }

    /// <summary>What players see of an event, in a few words.</summary>
    public static string Describe(Table table, Row row)
    {
        string[] facts = [.. new[] { row.Text("EventType"), row.Text("Rewards") }.Where(fact => fact.Length > 0)];
        return Names[table] + (facts.Length > 0 ? $" ({string.Join(": ", facts)})" : "");
    }

    // "EventType=Level_5 TotalUsers:N=0" as a table of one row
    private static Row Attributes(Row period)
    {
        var pairs = period.Text("attributes").Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(pair => pair.Split('=', 2)).Where(pair => pair.Length == 2).ToList();
        return RowText.Read($"{Column(0)}\n{Column(1)}").FirstOrDefault() ?? [];

        string Column(int which) => string.Join('\t', pairs.Select(pair => pair[which]));
    }
}
