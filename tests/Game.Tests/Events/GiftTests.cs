using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Events;

public sealed class GiftTests
{
    private const int Bomb = (int)GameRewardType.Bomb;

    private static LevelGiftEventController Event => LevelGiftEventController.Instance;

    [Fact]
    public void Without_services_level_10_brings_gifts_that_are_paid_before_their_show()
    {
        using var game = new EventGame(EventGame.GiftsBegin, 10, new VerificationDetails("Services", "none"));
        game.OpenMap();
        game.Choose();
        game.Win();
        game.Answer("LevelComplete", "Next");
        game.Answer("LevelGiftEventStart", "Great");
        Assert.True(LevelGiftEventController.GiftEventLevels is [11, >= 16 and <= 19, >= 24 and <= 27]);
        Assert.Empty(Boxes());
        game.Await("BoostScreen");
        Assert.Equal(Event.Gifts.Select(gift => $"Level {gift.Level + 1}"), Boxes());

        var bombs = UserProfile.GetPowerCount(Bomb);
        game.Win();
        game.Answer("LevelComplete", "Next");
        game.Await(() => game.Top == "LevelGiftEventWinner");
        Assert.Equal((bombs + 1, true, 2),
            (UserProfile.GetPowerCount(Bomb), LifeController.Instance.IsInfiniteTimer, Boxes().Count));
        game.Run(6);
        Assert.True(game.Host.Says("A gift for you"));

        game.Kill();
        Assert.Equal((bombs + 1, 2, null), (UserProfile.GetPowerCount(Bomb), Event.Gifts.Count, Event.WonGift));

        static List<string> Boxes() =>
            [.. StackManager.Instance.Find<EpisodeScreen>()!.Object.All<LevelGiftButton>()
                .Select(box => box.Parent!.Name)];
    }

    [Theory]
    [InlineData(600)]
    [InlineData(9000)]
    public void Endless_lives_of_a_gift_run_from_the_claim_on(double seconds)
    {
        using var game = PastGift(2);
        game.OpenMap();
        game.Await("LevelGiftEventWinner");
        game.Run(seconds);
        game.Answer("LevelGiftEventWinner", "Claim");
        Assert.Equal(
            7200, (LifeController.Instance.RefillTimer - game.Host.Clock.Utc).TotalSeconds, tolerance: 3);
    }

    [Fact]
    public void Lost_preferences_bring_back_only_gifts_that_are_still_to_be_had()
    {
        using var game = PastGift(0);
        game.OpenMap();
        game.Await("LevelGiftEventWinner");
        game.LosePreferences();
        Assert.True(LevelGiftEventController.GiftEventLevels is [0, > 40, > 40]);
    }

    [Fact]
    public void The_first_tap_claims_a_gift_though_its_box_is_still_closed()
    {
        using var game = PastGift(0);
        game.OpenMap();
        game.Await("LevelGiftEventWinner");
        game.Host.TapText("Claim");
        game.Run(0.7);
        Assert.NotEqual("LevelGiftEventWinner", game.Top);
    }

    [Fact]
    public void Gifts_that_follow_others_are_announced_as_soon_as_those_are_closed()
    {
        using var game = new EventGame(EventGame.GiftsBegin);
        game.OpenMap();
        game.Answer("LevelGiftEventStart", "Great");
        var next = game.Device.Cloud.ScanAll(Tables.GiftTournaments).Single();
        (next["Id"], next["StartDate"], next["EndDate"]) = (7, next["EndDate"], "2026-06-13 00:00:00");
        game.Device.Cloud.Save(Tables.GiftTournaments, next);
        game.Device.Start(secondsLater: 4 * 24 * 3600).Settle();
        game.OpenMap();
        game.Answer("LevelGiftEventClose", "OK");
        game.Answer("LevelGiftEventStart", "Great");
    }

    [Fact]
    public void Coins_are_paid_and_the_end_tells_the_cloud_this_events_gifts_only()
    {
        using var game = new EventGame(EventGame.FiveBegin, reached: 16);
        GiftPreferences.CompletedGifts.Value = 2; // of the event without a cloud
        game.Device.Start(secondsLater: 3 * 24 * 3600).Settle();
        var (silver, coins) = (Event.Gifts[1], UserProfile.CoinBalance);
        Device.Reach(silver.Level + 1);

        game.Device.Start(secondsLater: 4 * 24 * 3600).Settle();
        game.OpenMap();
        game.Await("LevelGiftEventWinner");
        game.Run(6); // until the box is open
        Assert.Equal((true, 0), (game.Host.Says("15"), game.Host.Count("ui/arrow"))); // the golden one is out of reach
        game.Answer("LevelGiftEventWinner", "Claim");
        Assert.Equal(coins + 15, UserProfile.CoinBalance);
        game.Answer("LevelGiftEventClose", "OK");
        var row = game.Device.Cloud.ScanAll(Tables.GiftTournaments).Single();
        Assert.Equal(
            (1, 1, false), (row.Int("TotalUsers"), row.Int("Gifts_1_Completed"), row.Has("Gifts_3_Completed")));
        Assert.Empty(LevelGiftEventController.GiftEventLevels);
    }

    [Fact]
    public void A_won_gift_opens_before_the_next_level_however_long_the_result_is_looked_at()
    {
        using var game = new EventGame(EventGame.GiftsBegin);
        game.Device.Faults.Rule = _ => Fault.Delay(0.5);
        game.OpenMap();
        game.Answer("LevelGiftEventStart", "Great");
        Device.Reach(Event.Gifts[0].Level);
        game.Choose();
        game.Win();
        game.Await("LevelComplete");
        game.Run(90);
        game.Answer("LevelComplete", "Next");
        game.Await("LevelGiftEventWinner");
    }

    [Fact]
    public void A_won_gift_opens_though_the_player_looks_away_while_their_other_devices_are_asked()
    {
        using var game = PastGift(0);
        game.Device.Faults.Rule = _ => Fault.Delay(10);
        game.OpenMap();
        game.Run(4);
        Assert.False(Event.CanClaim);
        game.Host.Away(1);
        game.Await("LevelGiftEventWinner");
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_last_gift_lies_at_the_maps_last_level_at_most(int levelsBehind, bool starts)
    {
        using var game = new EventGame(EventGame.GiftsBegin, 10, new VerificationDetails("Services", "none"));
        var way = UserProfile.TotalLevels - levelsBehind - UserProfile.LastUnlokedLevel;
        Event.AssignLevelGiftEvent(new(new Row
        {
            ["EndDate"] = StoredText.Of(game.Host.Clock.Utc.AddDays(2)),
            ["Level_CapLimit_3"] = $"{way}_{way + 1}",
        }));
        Assert.Equal(starts, LevelGiftEventController.GiftEventLevels is [.., var last]
            && last == UserProfile.TotalLevels - levelsBehind);
    }

    [Theory]
    [InlineData(2, 96)]
    [InlineData(30, 0)]
    public void A_clock_that_was_set_back_gives_no_more_than_four_days(int days, int hours)
    {
        using var game = new EventGame(EventGame.GiftsBegin);
        game.Device.Start(secondsLater: -days * 24 * 3600);
        Assert.InRange(Event.Time.Left.TotalHours, Math.Max(0, hours - 0.1), hours);
    }

    /// <summary>The gifts were announced, and this one's level is won: its window comes with the map.</summary>
    private static EventGame PastGift(int gift)
    {
        var game = new EventGame(EventGame.GiftsBegin);
        game.OpenMap();
        game.Answer("LevelGiftEventStart", "Great");
        Device.Reach(Event.Gifts[gift].Level + 1);
        game.Device.Start().Settle();
        return game;
    }
}
