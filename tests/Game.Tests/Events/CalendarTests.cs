using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Events.Trophies;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Game.Tests.Events;

public sealed class CalendarTests
{
    private const double Day = 24 * 3600;

    [Fact]
    public void A_player_who_never_closes_the_game_meets_every_event_on_its_days()
    {
        using var game = new EventGame(EventGame.FiveBegin + " 09:00:00", 40, EventDays.Packaged);
        var seen = new List<string>();
        for (var day = 0; day < 28; day++)
        {
            game.OpenMap();
            game.Run(5);
            for (var i = 0; i < 8; i++)
            {
                while (StackManager.Instance.PeekScreen() is { IsScreen: false } popup)
                    popup.Close();
                game.Run(1);
            }

            seen.Add(string.Concat(
                EventGame.Tournament.IsOpen ? $"{EventGame.Tournament.CurrentTournamentDetails!.Kind.TotalLevels}" : "",
                LevelGiftEventController.Instance.Time.IsRunning ? "G" : "",
                TrophyTournamentManager.Instance.IsTrophyRunning ? "T" : ""));
            StackManager.Instance.Find<EpisodeScreen>()!.Close();
            game.Host.Away(Day);
            game.Run(2);
        }

        const string Fortnight = "5 5 5 G GT GT GT 10G 10G 10G 10G GT GT GT";
        Assert.Equal($"{Fortnight} {Fortnight}", string.Join(' ', seen));
        Assert.All(game.Device.Cloud.ScanAll(Tables.LevelTournaments), row => Assert.Equal(1, row.Int("TotalUsers")));
    }

    [Fact]
    public void An_event_of_an_earlier_versions_calendar_runs_to_its_end()
    {
        using var game = new EventGame("2026-06-10");
        game.Device.Cloud.Save(Tables.LevelTournaments, new Row
        {
            ["Id"] = 3,
            ["StartDate"] = "2026-06-10 00:00:00",
            ["EndDate"] = "2026-06-13 00:00:00",
            ["EventType"] = "Level_5",
            ["Rewards"] = "Coin_25",
        });
        game.Device.Start(secondsLater: 1.5 * Day).Settle(); // the ten levels have begun
        Assert.Equal(5, EventGame.Tournament.CurrentTournamentDetails?.Kind.TotalLevels);
    }

    [Theory]
    [InlineData(31, true)]
    [InlineData(30, false)]
    public void The_ten_levels_are_for_players_above_level_30(int level, bool isOffered)
    {
        using var game = new EventGame(EventGame.TenBegin, level);
        Assert.Equal(isOffered ? "1_1" : null, EventGame.Tournament.CurrentTournamentDetails?.LevelSlot);
        game.OpenMap();
        if (!isOffered)
        {
            game.Choose();
            game.Win();
            game.Answer("LevelComplete", "Next");
        }

        game.Await("LevelTournament_10_Start");
    }

    [Theory]
    [InlineData("EventType", "Level_5", true)]
    [InlineData("EventType", "Random", true)]
    [InlineData("EventType", "TrophyTournament", false)]
    [InlineData("EndDate", "soon", false)]
    [InlineData("EndDate", "2026-06-07 01:50:00", false)]
    [InlineData("GoogleExcludeVersions", "1.1, 1.2", false)]
    [InlineData("GoogleExcludeVersions", "1.2.3,11.2", true)]
    [InlineData("Id", "another row", false)]
    public void Only_one_sound_live_row_starts_a_tournament(string attribute, string value, bool starts)
    {
        using var game = new EventGame(EventGame.GiftsBegin, settings: new VerificationDetails("Version", "1.2"));
        var row = new Row
        {
            ["Id"] = 900,
            ["EventType"] = "Level_10",
            ["StartDate"] = "2026-06-01 00:00:00",
            ["EndDate"] = "2026-06-09 00:00:00"
        };
        game.Device.Cloud.Save(Tables.LevelTournaments, row);
        row[attribute] = attribute == "Id" ? (Value)901 : value;
        game.Device.Cloud.Save(Tables.LevelTournaments, row);
        game.Device.Sync();
        Assert.Equal(starts, EventGame.Tournament.IsOpen);
    }

    [Fact]
    public void Rewards_are_read_item_by_item() => Assert.Equal(
        [new(GameRewardType.Coin, 50), new(GameRewardType.Swap, 1), new(GameRewardType.Rocket, 2)],
        RewardList.GetRewardsList("Coin_50,Bomb,Swap_x,coin_5,Horizontal_Stripe_2,,8_1,Rocket_2"));
}
