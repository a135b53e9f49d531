using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Cloud.Content.Tuning;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Trophies;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Levels.Averages;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Profile.Sessions;
using Marrowbloom.Game.Spare.Records;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Cloud;

/// <summary>The tables that the game can read and write, though play never asks for it.</summary>
public sealed class DormantTableTests : IDisposable
{
    private readonly Device _device = new Device().Start().Settle();

    public void Dispose() => _device.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Sessions_come_back_when_the_cloud_has_more_and_else_the_unfinished_go_up(bool byScript)
    {
        Func<bool> read = byScript ? SessionMirror.MWGetUserSessionsData : SessionMirror.GetUserSessionsData;
        for (var id = 1; id <= 10; id++)
            UserProfile.Sessions.SetSessionData(new() { SessionId = id, SpentAmount = 4.99f });
        PutSessions(8);
        Run(() => read());
        Run(() => read());
        Assert.Equal(10, UserProfile.Sessions.SessionDetails.Count);
        Assert.All(
            _device.Faults.Calls.Where(call => call.IsWrite && call.Target == Tables.Sessions.Name).DefaultIfEmpty(),
            put => Assert.Equal(
                [(9, 4.99m), (10, 4.99m)], put!.Rows.Select(row => (row.Int("SessionId"), row.Number("SpentAmount")))));

        PutSessions(12);
        _device.Faults.Rule = _ => Fault.Fail;
        Run(() => read());
        Assert.Equal(10, UserProfile.Sessions.SessionDetails.Count);
        _device.Faults.Rule = _ => null;
        Run(() => read());
        Assert.Equal((12, 12), (UserProfile.Sessions.SessionDetails.Count, SessionManager.Instance.SessionCount));
        Assert.Equal(TimeSpan.FromMinutes(5), UserProfile.Sessions.GetSessionData(12)!.SessionDuration);

        UserProfile.Sessions.GetSessionData(12)!.TotalRetries = 3;
        Run(() => SessionMirror.InsertSessionData(12));
        Assert.Equal(3, _device.Cloud.Load(Tables.Sessions, new(UserProfile.UniqueId, 12))!["TotalRetries"]);
    }

    [Fact]
    public void Day_and_quest_rows_become_rewards()
    {
        _device.Cloud.Put(
            Tables.DailyRewards, [new() { ["Day"] = 3, ["Coin"] = 50, ["Hammer"] = 0 }, new() { ["Day"] = 0 }]);
        var rewards = new RewardTables();
        Run(rewards.GetDailyRewardData);
        var day = Assert.Single(rewards.DailyBonusDetails);
        Assert.Equal((3, new RewardDetails(GameRewardType.Coin, 50)), (day.Day, day.Rewards.Single()));

        UserProfile.QuestDetails.Add(new() { Id = 77, Count = 1, RewardData = [new(GameRewardType.Coin, 1)] });
        Row known = new() { ["QuestId"] = 77, ["Count"] = 9, ["Bomb"] = 2, ["InfiniteLife"] = 1 };
        _device.Cloud.Put(Tables.Quests, [known, new() { ["QuestId"] = 78 }]);
        Run(RewardTables.GetQuestData);
        var quest = UserProfile.QuestDetails[^1];
        Assert.Equal(
            (77, 9, new RewardDetails(GameRewardType.Bomb, 2)), (quest.Id, quest.Count, quest.RewardData.Single()));
    }

    [Fact]
    public void A_load_condition_moves_players_to_the_affected_until_its_count_is_below_zero()
    {
        (bool IsAffected, string Counts, string Remembered)[] steps =
        [
            (true, "0 1", "Level_23"), (true, "1 0", ""), (false, "1 1", "Level_23"),
            (true, "2 0", ""), (true, "3 -1", ""), (true, "3 -1", ""),
        ];
        foreach (var (isAffected, counts, remembered) in steps)
        {
            Run(() => LevelLoadConditions.UpdateLevelLoadConditionsTable(LevelLoadCondition.Level_23, isAffected));
            var row = _device.Cloud.Load(Tables.LevelConditions, new("Level_23"))!;
            Assert.Equal(counts, $"{row["AffectedUsers"]} {row["NonAffectedUsers"]}");
            Assert.Equal(remembered, TuningPreferences.OfflineLevelCondition.Value);
        }
    }

    [Fact]
    public void Averages_are_grouped_by_known_names_and_a_level_is_read_once()
    {
        Row First(string mode, string type) =>
            new() { ["ObjectiveMode"] = mode, ["LevelType"] = type, ["AverageRetry"] = 2 };
        _device.Cloud.Put(
            Tables.FirstEpisodeAverages, [First("Jelly", "Hard"), First("9", "Medium"), First("Jelly", "5")]);
        var level = new Key(1, UserProfile.CurrentUserType.ToString());
        _device.Cloud.Update(Tables.LevelAverages, level, [Change.Set("MP_AverageRetryPercentage", 2.5m)]);
        Run(LevelAverages.GetFirstEpisodeLevelsAvgRetry);
        Run(() => LevelAverages.GetLevelAvgData(1));

        var averages = LevelAverageRetryController.Instance;
        Assert.Equal(
            [(ObjectiveMode.Regular, LevelDifficulty.Medium), (ObjectiveMode.Jelly, LevelDifficulty.Hard)],
            averages.ObjectiveModes.Keys.Order());
        Assert.Equal(2.5f, averages.LevelsAverageData[1].Forms[LevelDifficulty.MediumPlus].AverageRetryPercentage);
        Assert.Single(_device.Faults.Calls, call => call.Target == Tables.LevelAverages.Name);
    }

    [Theory]
    [InlineData(41, LevelDifficulty.Hard, 0, true, 0)]
    [InlineData(41, LevelDifficulty.Medium, 0, false, 1)]
    [InlineData(41, LevelDifficulty.Special, 0, false, 0)]
    [InlineData(41, LevelDifficulty.Hard, 900, false, 0)]
    [InlineData(40, LevelDifficulty.Hard, 0, false, 0)]
    public void Averages_that_call_for_no_other_form_are_fetched_once_if_they_are_not_the_clouds(
        int level, LevelDifficulty difficulty, int score, bool isAlternate, int loads)
    {
        var (averages, type) = (LevelAverageRetryController.Instance, UserProfile.CurrentUserType.ToString());
        _device.Cloud.Update(Tables.LevelAverages, new(level, type), [Change.Set("M_AverageRetry", 3)]);
        averages.LevelsAverageData[level] = AllLevelsAverageData.Of(new()
        {
            ["LevelNo"] = level,
            ["UserType"] = type,
            ["H_AverageRetry"] = 2,
            ["H_AverageObjectivePercentage"] = -100,
        });
        var record = new LevelData { LevelNo = level, LevelScore = score };
        for (var i = 0; i < 2; i++)
            Run(() => Assert.Equal(isAlternate, averages.CheckForAlternateOnRetry(record, difficulty)));

        Assert.Equal(loads, _device.Faults.Calls.Count(call => call.Target == Tables.LevelAverages.Name));
        Assert.Equal(3 * loads, averages.LevelsAverageData[level].Forms[LevelDifficulty.Medium].AverageRetry);
    }

    [Fact]
    public void Only_a_payer_gets_a_row_and_one_that_exists_is_kept_up_to_date()
    {
        (string Type, string? Stored)[] steps =
            [("NonPayer", null), ("Normal", null), ("Whale", "Whale"), ("NonPayer", "Whale"), ("Normal", "Normal")];
        foreach (var (type, stored) in steps)
        {
            UserProfile.PayingUserType = type;
            Run(PayingUserData.UpdatePayingUserData);
            Assert.Equal(stored, OwnRow(Tables.PayingPlayers)?.Text("UserType"));
        }
    }

    [Fact]
    public void The_last_level_row_begins_blank_and_is_then_filled_while_the_averages_are_replaced()
    {
        string Summary()
        {
            Run(() => PlayerStatistics.UpdateLastLevelDetails());
            var row = OwnRow(Tables.LastLevels)!;
            string[] shown = ["LastLevelRetry", "MaxRetryForAnyLevel", "LastPurchaseOnLevel", "LastPurchaseDate"];
            return string.Join(' ', shown.Select(name => row[name]));
        }

        Device.Reach(3);
        (UserProfile.GetLevelData(1)!.TotalLevelRetry, UserProfile.GetLevelData(3)!.TotalLevelRetry) = (7, 2);
        Assert.Equal(("0 0 0 0", "2 7 0 NA"), (Summary(), Summary()));
        UserProfile.CreatePurchaseDetailsNode(new() { LastUnlockedLevel = 2, PurchaseDate = "2026-05-02" });
        Assert.Equal("2 7 2 2026-05-02", Summary());

        var averages = PlayerStatistics.UserAverageData();
        Run(() => PlayerStatistics.UpdateUserAverageData(averages));
        (averages["AvgDailySessions"], averages["UniqueId"]) = (9, "somebody else");
        Run(() => PlayerStatistics.UpdateUserAverageData(averages));
        Assert.Equal(9, OwnRow(Tables.PlayerAverages)!["AvgDailySessions"]);
    }

    [Fact]
    public void A_comment_is_taken_and_an_episodes_tips_and_chests_are_read()
    {
        var comment = CommentReport.CallCommnetFunc("More marrows & fewer nuts");
        Run(() => UpdateManager.Instance.AddHintData([new(4, "7,x,9")]));
        Assert.True(comment.Reply.IsOk);
        Assert.Equal([(4, 7), (4, 9)], UpdateManager.Instance.LevelHintDetails);
        Assert.Equal(TreasureType.Wood, UpdateManager.GetRewardType("Gold"));
    }

    [Fact]
    public void A_test_device_is_known_by_its_advertising_id()
    {
        Assert.True(TestDevice.IsTestDevice()); // on the test backend every one is
        _device.Cloud.Put(Tables.TestDevices, [new() { ["AdvertiseId"] = "ad-7" }]);
        foreach (var (id, isKnown) in new[] { ("ad-8", false), ("ad-7", true) })
        {
            Run(() => TestDevice.GetLocalTestDeviceStatus(id));
            Assert.Equal(isKnown, TestDevice.IsTestDevice());
        }
    }

    [Fact]
    public void A_completed_trophy_run_stays_to_be_told_until_it_is_counted()
    {
        (TrophyPreferences.Id.Value, TrophyPreferences.Completed.Value) = ("7", true);
        foreach (var (fault, counted) in new[] { (Fault.Fail, 0), (null, 1) })
        {
            _device.Faults.Rule = _ => fault;
            Run(() => TrophyTournamentManager.Instance.UpdateTrophyTournamentCompleteUser(doCheckForEvent: false));
            Assert.Equal(counted, _device.Cloud.Load(Tables.TrophyTournaments, new(7))?.Int("Total_Completed") ?? 0);
            Assert.Equal(counted == 0, TrophyPreferences.Completed.Value);
        }
    }

    private Row? OwnRow(Table table) => _device.Cloud.Load(table, new(UserProfile.UniqueId));

    private void Run(Action call)
    {
        call();
        _device.Host.Run(1);
    }

    private void PutSessions(int count) =>
        _device.Cloud.Put(Tables.Sessions, [.. Enumerable.Range(1, count).Select(id => new Row
    {
        ["UniqueId"] = UserProfile.UniqueId,
        ["SessionId"] = id,
        ["CompTime"] = "2026-05-01 10:05:00",
        ["SessionDuration"] = "00:05:00",
    })]);
}
