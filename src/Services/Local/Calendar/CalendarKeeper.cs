using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Calendar;

/// <summary>Writes the row of the event that runs today into its table.</summary>
/// <param name="table">Of one kind of event.</param>
/// <param name="calendar">When it runs; none: as packaged.</param>
public sealed class CalendarKeeper(Table table, EventCalendar? calendar = null) : Keeper(table)
{
    private EventCalendar? _calendar = calendar;

    public override void Before(Reading reading, LocalCloud cloud)
    {
        _calendar ??= new(cloud.Packaged.Text("calendar.tsv") ?? "");
        foreach (var row in _calendar.Between(Table, cloud.Now, cloud.Now))
        {
            if (cloud.Tables.Load(Table, Table.KeyOf(row)) is null && !IsTaken(cloud))
                cloud.Tables.Save(Table, row);
        }
    }

    // of two at the same time players would see none: an event of an earlier version's calendar runs to its end
    private bool IsTaken(LocalCloud cloud)
    {
        var now = StoredText.Of(cloud.Now);
        return cloud.Tables.ScanAll(Table, Test.AtMost("StartDate", now), Test.Greater("EndDate", now)).Count > 0;
    }
}
