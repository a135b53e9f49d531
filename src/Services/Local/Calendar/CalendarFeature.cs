using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Calendar;

/// <summary>Runs the events in place of an operator, by the table <c>content/local/calendar.tsv</c>.</summary>
internal sealed class CalendarFeature : LocalFeature
{
    public override void Join(LocalSide side) => side.Cloud.Keepers.AddRange(
        EventCalendar.EventTables.Select(table => new CalendarKeeper(table)));
}
