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
            if (cloud.Tables.Load(Table, Table.KeyOf(row)) is null)
                cloud.Tables.Save(Table, row);
        }
    }
}
