using System.Globalization;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Events.Trophies;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Services.Common;

/// <summary>
/// The events of fourteen whole UTC days, which then begin again. The file has a line a period: the event's table, its
/// first and last day, and the attributes of its row as "NAME=VALUE", divided by blanks. A row's key is the number of
/// the day on which it begins, so whoever writes the calendar writes the same rows, and no later event finds the
/// entries of an earlier one.
/// </summary>
public sealed class EventCalendar(string text)
{
    public const int Days = 14;

    /// <summary>No clock that is right lies before it.</summary>
    public static readonly DateTime FirstDay = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private static readonly Dictionary<Table, Kind> Kinds = new()
    {
        [Tables.LevelTournaments] = new("a run of levels for a chest", RewardLists: 1, MostDays: 4),
        [Tables.GiftTournaments] = new("gifts on three levels", RewardLists: 3, MostDays: 4),
        [Tables.TrophyTournaments] = new("the trophy run", RewardLists: 3, MostDays: 4),
        [Tables.BlastTournaments] = new("the blast tournament", RewardLists: 0, MostDays: Days),
        [Tables.StarTournaments] = new("the star tournament", RewardLists: 0, MostDays: Days),
    };

    private readonly List<Row> _periods = RowText.Read(text);

    /// <summary>The tables that hold an event's rows.</summary>
    public static IEnumerable<Table> EventTables => Kinds.Keys;

    /// <summary>Which of its days this is.</summary>
    public static int DayOf(DateTime moment) => (moment - FirstDay).Days % Days + 1;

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
            var table = EventTables.FirstOrDefault(table => table.Name == name);
            if (table is null)
            {
                yield return $"{line}'{name}' is none of {string.Join(", ", EventTables)}";
                continue;
            }

            if (first < 1 || last < first || last > Days)
                yield return $"{line}the days {first} to {last} do not lie within 1 to {Days}";
            else if (last - first >= Kinds[table].MostDays)
                yield return $"{line}it lasts longer than {Kinds[table].MostDays} days, after which games would end it";
            if (_periods.Take(index).Any(other => other.Text("table") == name
                && other.Int("first day") <= last && first <= other.Int("last day")))
                yield return $"{line}another {name} runs on one of these days, and players see only one";
            foreach (var fault in Faults(table, Attributes(period)))
                yield return line + fault;
        }
    }

    /// <summary>The rows of a table whose events run at some time between two moments.</summary>
    public IEnumerable<Row> Between(Table table, DateTime from, DateTime to)
    {
        var periods = _periods.FindAll(row => row.Text("table") == table.Name);
        var firstRound = Math.Max(0, (int)Math.Floor((from - FirstDay).TotalDays / Days));
        for (var round = firstRound; FirstDay.AddDays(round * Days) <= to; round++)
        {
            var eve = FirstDay.AddDays(round * Days - 1);
            foreach (var period in periods)
            {
                var (start, end) = (eve.AddDays(period.Int("first day")), eve.AddDays(period.Int("last day") + 1));
                if (end <= from || start > to)
                    continue;
                var number = (start - FirstDay).Days + 1;
                var row = Attributes(period);
                row[table.Hash.Name] =
                    table.Hash.IsNumber ? (Value)number : number.ToString(CultureInfo.InvariantCulture);
                (row["StartDate"], row["EndDate"]) = (StoredText.Of(start), StoredText.Of(end));
                yield return row;
            }
        }
    }

    /// <summary>What players see of an event, in a few words.</summary>
    public static string Describe(Table table, Row row)
    {
        string[] facts = [.. new[] { row.Text("EventType"), row.Text("Rewards") }.Where(fact => fact.Length > 0)];
        return Kinds[table].Name + (facts.Length > 0 ? $" ({string.Join(": ", facts)})" : "");
    }

    // what the game needs to offer such an event at all
    private static IEnumerable<string> Faults(Table table, Row row)
    {
        if (table == Tables.LevelTournaments && row.Text("EventType") is not ("Level_5" or "Level_10" or "Random"))
            yield return "its EventType is none of Level_5, Level_10 and Random";
        if (Kinds[table].RewardLists == 0 && (row.Int("SloatLimit") < 1 || row.Int("UserLimit") < 1))
            yield return "it needs a SloatLimit and a UserLimit";
        foreach (var (name, value) in row.Where(one => one.Key.StartsWith("Level_CapLimit_", StringComparison.Ordinal)))
        {
            var levels = value.Text.Split('_').Select(text => StoredText.WholeOr(text, -1)).ToList();
            if (levels is not [>= 0 and var from, var to] || to <= from)
                yield return $"{name} is '{value}', not two rising numbers such as 2_4";
        }

        var lists = row.Text("Rewards").Split(';', StringSplitOptions.RemoveEmptyEntries);
        if (lists.Length < Kinds[table].RewardLists)
            yield return $"of its {Kinds[table].RewardLists} lists of Rewards it has {lists.Length}";
        foreach (var list in lists)
        {
            var rewards = RewardList.GetRewardsList(list);
            if (rewards.Count < list.Split(',').Length)
                yield return $"the game knows only some of the rewards '{list}'";
            if (!rewards.All(reward => Pays(table, reward.Id)))
                yield return $"it never pays all of '{list}'";
        }
    }

    // a trophy stands on the board as powers, all else goes to what the player owns
    private static bool Pays(Table table, GameRewardType kind) => table == Tables.TrophyTournaments
        ? TrophyTournamentManager.IsOnBoard(kind) : RewardKind.Of(kind).Pay is not null;

    // "EventType=Level_5 TotalUsers=0": what reads as a number is one
    private static Row Attributes(Row period) => new(
        from pair in period.Text("attributes").Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let pieces = pair.Split('=', 2)
        where pieces.Length == 2
        let one = RowText.Attribute(pieces[0], pieces[1], table: null)
        select KeyValuePair.Create(one.Key, one.Value.Number is { } number ? number : one.Value));

    /// <param name="Name">What players see of it.</param>
    /// <param name="RewardLists">So many lists its row must have.</param>
    /// <param name="MostDays">Players' games would end a longer one early.</param>
    private sealed record Kind(string Name, int RewardLists, int MostDays);
}
