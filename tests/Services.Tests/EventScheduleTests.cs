using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local;

namespace Marrowbloom.Services.Tests;

/// <summary>An operator's calendar on its way into the events' tables.</summary>
public sealed class EventScheduleTests : IDisposable
{
    private const string Head = "table\tfirst day\tlast day\tattributes\n";

    private readonly Database _database = new(folder: null);
    private readonly ICloud _cloud;

    // the first of a calendar's fourteen days
    private DateTime _now = new(2026, 1, 15, 12, 0, 0, DateTimeKind.Utc);
    private List<string> _told = [];

    public EventScheduleTests()
    {
        var context = new SideContext(new GameObject(new GameHost().Root), new KeyManager(), isInline: true);
        _cloud = new LocalCloud(context, _database, folder: null, new PackagedCloud());
    }

    public void Dispose() => _database.Dispose();

    [Fact]
    public void Events_are_written_once_and_a_new_calendar_calls_off_what_has_not_begun()
    {
        var calendar = Trophies(1, 2, 1) + Trophies(5, 6, 2);
        Assert.Equal(["Bomb_1 15-17", "Bomb_2 19-21"], Plan(calendar));
        Assert.Equal(["Bomb_1 15-17", "Bomb_2 19-21"], Plan(calendar));
        Assert.Equal(["Bomb_1 15-17", "Bomb_2 19-19", "Bomb_9 22-23"], Plan(Trophies(8, 8, 9)));
    }

    [Fact]
    public void An_event_that_runs_stays_as_it_is_and_alone()
    {
        Plan(Trophies(1, 3, 1));
        _now = _now.AddDays(1);
        Assert.Equal(["Bomb_1 15-18"], Plan(Trophies(2, 5, 9)));
        Assert.Equal("Today is day 2 of the calendar.", _told[0]);
        Assert.Equal("2026-01-15 to 2026-01-17 UTC  the trophy run (Bomb_1;Bomb_1;Bomb_1), runs already", _told[1]);
        Assert.StartsWith("2026-01-16 to 2026-01-19 UTC  the trophy run (Bomb_9", _told[2]);
        Assert.EndsWith("not written: another still runs then", _told[2]);

        _now = _now.AddDays(2);
        Assert.Equal(["Bomb_1 15-18", "Bomb_9 16-20"], Plan(Trophies(2, 5, 9)));
    }

    [Theory]
    [InlineData("mw_tropy_tournament\t1\t2\t", "is none of")]
    [InlineData("mw_trophy_tournament\t5\t4\t", "do not lie within")]
    [InlineData("mw_trophy_tournament\t13\t15\t", "do not lie within")]
    [InlineData("mw_trophy_tournament\t1\t5\t", "longer than 4 days")]
    [InlineData("mw_trophy_tournament\t1\t2\t\nmw_trophy_tournament\t2\t3\t", "players see only one")]
    [InlineData("mw_trophy_tournament\t1\t2\tRewards=Bomb_1;Bmb_1", "only some of the rewards")]
    [InlineData("mw_trophy_tournament\t1\t2\tRewards=Bomb_1;Bomb_1", "it has 2")]
    [InlineData("mw_trophy_tournament\t1\t2\tRewards=Bomb_1;Bomb_1;Coin_5", "never pays all of 'Coin_5'")]
    [InlineData("mw_level_tournament\t1\t2\tEventType=Level_5 Rewards=Rocket_1", "never pays all of 'Rocket_1'")]
    [InlineData("mw_level_tournament\t1\t2\tEventType=Level_7 Rewards=Bomb_1", "EventType")]
    [InlineData("mw_star_tournament\t1\t2\tSloatLimit=15", "UserLimit")]
    [InlineData("mw_gift_tournament_details\t1\t2\tLevel_CapLimit_1=1-1 Rewards=Bomb_1;Bomb_1;Bomb_1", "Limit_1")]
    [InlineData("mw_gift_tournament_details\t1\t2\tLevel_CapLimit_3=9_5 Rewards=Bomb_1;Bomb_1;Bomb_1", "Limit_3")]
    [InlineData("", "holds no event")]
    public void A_calendar_with_a_fault_writes_nothing(string lines, string fault)
    {
        var refusal = Assert.Throws<PortException>(() => Plan(lines));
        Assert.Contains(fault, refusal.Message);
        Assert.Empty(Rows());
    }

    [Fact]
    public void The_packaged_calendar_has_no_fault() =>
        Assert.Empty(new EventCalendar(new PackagedCloud().Text("calendar.tsv")!).Faults());

    [Fact]
    public void A_run_of_levels_may_leave_its_kind_to_chance() =>
        Assert.Empty(new EventCalendar($"{Head}mw_level_tournament\t1\t2\tEventType=Random Rewards=Bomb_1").Faults());

    private static string Trophies(int first, int last, int bombs) =>
        $"mw_trophy_tournament\t{first}\t{last}\tRewards=Bomb_{bombs};Bomb_{bombs};Bomb_{bombs}\n";

    private List<string> Plan(string lines)
    {
        _told = [.. new CloudOperator(_cloud).Schedule(new(Head + lines), _now, days: 10)];
        return [.. Rows()];
    }

    private IEnumerable<string> Rows() => _cloud.Tables.ScanAll(Tables.TrophyTournaments)
        .Select(row => $"{row.Text("Rewards").Split(';')[0]} {Day(row, "StartDate")}-{Day(row, "EndDate")}").Order();

    private static int Day(Row row, string name) => Game.App.Formats.StoredText.Date(row.Text(name))!.Value.Day;
}
