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

    // the first of a calendar's fourteen days
    private static readonly DateTime Now = new(2026, 1, 15, 12, 0, 0, DateTimeKind.Utc);

    private readonly Database _database = new(folder: null);
    private readonly ICloud _cloud;

    public EventScheduleTests()
    {
        var context = new SideContext(new GameObject(new GameHost().Root), new KeyManager(), isInline: true);
        _cloud = new LocalCloud(context, _database, folder: null, new PackagedCloud());
    }

    public void Dispose() => _database.Dispose();

    [Fact]
    public void Events_are_written_once_and_a_new_calendar_calls_off_what_has_not_begun()
    {
        var calendar = Head + "mw_trophy_tournament\t1\t2\tRewards=Bomb_1\nmw_trophy_tournament\t5\t6\tRewards=Bomb_2";
        Assert.Equal(["Bomb_1 15-17", "Bomb_2 19-21"], Plan(calendar, days: 10));
        Assert.Equal(["Bomb_1 15-17", "Bomb_2 19-21"], Plan(calendar, days: 10));
        Assert.Equal(
            ["Bomb_1 15-17", "Bomb_2 19-19", "Bomb_9 22-23"],
            Plan(Head + "mw_trophy_tournament\t8\t8\tRewards=Bomb_9", days: 10));
    }

    [Theory]
    [InlineData("mw_tropy_tournament\t1\t2\t", "is none of")]
    [InlineData("mw_trophy_tournament\t5\t4\t", "do not lie within")]
    [InlineData("mw_trophy_tournament\t13\t15\t", "do not lie within")]
    [InlineData("mw_trophy_tournament\t1\t2\t\nmw_trophy_tournament\t2\t3\t", "players see only one")]
    [InlineData("mw_trophy_tournament\t1\t2\tRewards=Bomb_1;Bmb_1", "only some of the rewards")]
    [InlineData("", "holds no event")]
    public void A_calendar_with_a_fault_writes_nothing(string lines, string fault)
    {
        var refusal = Assert.Throws<PortException>(() => Plan(Head + lines, days: 20));
        Assert.Contains(fault, refusal.Message);
        Assert.Empty(Rows());
    }

    private List<string> Plan(string calendar, int days)
    {
        _ = new CloudOperator(_cloud).Schedule(new(calendar), Now, days).Count();
        return [.. Rows()];
    }

    private IEnumerable<string> Rows() => _cloud.Tables.ScanAll(Tables.TrophyTournaments)
        .Select(row => $"{row.Text("Rewards")} {Day(row, "StartDate")}-{Day(row, "EndDate")}").Order();

    private static int Day(Row row, string name) => Game.App.Formats.StoredText.Date(row.Text(name))!.Value.Day;
}
