using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Local.Calendar;

/// <summary>Runs the events in place of an operator, by the table <c>content/local/calendar.tsv</c>.</summary>
internal sealed class CalendarFeature : LocalFeature
{
    public override void Join(LocalSide side) => side.Cloud.Keepers.AddRange(
        new[]
        {
            Tables.LevelTournaments, Tables.GiftTournaments, Tables.TrophyTournaments, Tables.BlastTournaments,
            Tables.StarTournaments,
        }.Select(table => new CalendarKeeper(table)));
}
