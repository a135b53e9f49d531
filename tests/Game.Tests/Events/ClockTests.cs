using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Events.Trophies;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Game.Tournaments.Slot;

namespace Marrowbloom.Game.Tests.Events;

public sealed class ClockTests
{
    [Theory]
    [InlineData("2026-06-05", 14, "five stars")]
    [InlineData("2026-06-05", 364, "five stars")]
    [InlineData("2026-06-09", 14, "gifts trophy blasts")]
    [InlineData("2026-06-09", 364, "gifts trophy blasts")]
    [InlineData("2026-06-13", 14, "ten prizes")]
    [InlineData("2026-06-13", 364, "ten prizes")]
    public void What_was_joined_while_the_clock_was_ahead_keeps_nothing_away(string date, int daysAhead, string events)
    {
        using var device = new Device { Days = EventDays.Fixed, HasRankings = true }.Start();
        Device.Reach(40);
        var today = StoredText.Date(date)!.Value;
        foreach (var now in (DateTime[])[today.AddDays(daysAhead), today])
        {
            device.Start(secondsLater: (now - device.Host.Clock.Utc).TotalSeconds);
            device.Host.Run(12);
            if (GameOnController.Instance.Phase == GameOnPhase.Available)
                GameOnController.Instance.EnterInTournament();
            device.Host.Run(2);
            Assert.Equal(events, Running());
        }
    }

    [Fact]
    public void A_clock_that_nobody_has_set_yet_begins_no_event()
    {
        using var device = new Device { Days = EventDays.Fixed, HasRankings = true }.Start();
        Device.Reach(40);
        device.Start(secondsLater: (new DateTime(2010, 1, 1) - device.Host.Clock.Utc).TotalSeconds);
        device.Host.Run(12);
        Assert.Equal("", Running());
    }

    private static string Running()
    {
        var tournament = EventGame.Tournament;
        return string.Join(' ', new[]
        {
            (tournament.CurrentTournamentDetails?.Kind.TotalLevels == 5 ? "five" : "ten", tournament.Time),
            ("gifts", LevelGiftEventController.Instance.Time),
            ("trophy", TrophyTournamentManager.Instance.Time),
            ("stars", SlotTournaments.Star.Time),
            ("blasts", SlotTournaments.Blast.Time),
            ("prizes", GameOnController.Instance.Time),
        }.Where(row => row.Item2.IsRunning && row.Item2.Left < TimeSpan.FromDays(4)).Select(row => row.Item1));
    }
}
