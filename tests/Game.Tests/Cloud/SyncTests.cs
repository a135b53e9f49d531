/*
 * Checks that a player's save on the device and the rows in the cloud tables come to agree, also
 * when calls fail, come late or are not permitted. A test boots the game with Start, changes the
 * save through Device.Reach and the static UserProfile, lets the exchange finish with Settle or
 * Sync, and compares the static state with ProfileRow and LevelRows. Faults.Rule chooses which
 * service calls are disturbed, and Faults.Calls records what was asked. Game time moves with
 * Host.Run, so the seconds given there decide which reply has arrived. As the profile is static, a
 * device has to be started before it is touched.
 */
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Spare.Records;
using Marrowbloom.Game.Tests.Profile;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Cloud;

public sealed class SyncTests : IDisposable
{
    private readonly Device _device = new();

    /// <summary>
    /// Read through the device at each use, because a test may start the device again and must then
    /// talk to the host of the latest start.
    /// </summary>
    private GameHost Host => _device.Host;

    public void Dispose() => _device.Dispose();

    /// <summary>
    /// The second grant falls either right at the restart or 8 seconds later. A first sync begins
    /// about 4 seconds after a start, so the two cases lie before and after it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void A_gift_that_the_disk_has_refused_comes_once_although_the_cloud_went_on(double secondsAfterStart)
    {
        _device.Start();
        Device.Reach(5);
        _device.Settle();
        // Set up after the first Settle, so that the earlier save is on disk and the gift and
        // level 6 are the changes that get refused.
        _ = new Cuts(Host, changesBefore: 0);
        Give();
        Device.Reach(6);
        Host.Files.Flush();
        // Sends the player's state to the cloud although the flush before it could not store it.
        UserProfile.OnLevelToSync.Emit(5);
        _device.Settle();

        _device.Start().Host.Run(secondsAfterStart);
        Give();
        _device.Settle();

        // Level 6 was reached after the disk began refusing, so the restarted device has it from
        // the cloud. Give ran twice under the same key; a balance of 60 would mean a second
        // payment, and 0 a lost one.
        Assert.Equal((6, 30), (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance));

        static void Give() => Grants.Once("Gift", "1", () => UserProfile.AddCoins(30, false, CoinType.Free));
    }

    [Fact]
    public void Who_has_lost_the_preferences_is_the_same_player_with_name_and_picture()
    {
        _device.Start();
        Device.Reach(12);
        UserProfile.TakeAvatar(7);
        ProfilePreferences.GameUserName.Value = "Annie";
        UserProfile.UpdateTotalInAppCount();
        UserProfile.AddCoins(1600, shouldUpdateAWS: false, CoinType.Purchased);
        _device.Settle();
        _device.Sync();
        var id = UserProfile.UniqueId;
        // Quit comes before the deletion, so that the running game can't write the preferences
        // again afterwards.
        Host.Quit();
        foreach (var copy in Directory.GetFiles(_device.Folder, "Preferences*"))
            File.Delete(copy);
        _device.Start().Settle();
        // The first pass looks at the start that found no preferences, the second at an ordinary
        // start after it, which shows that the recovered values were kept.
        for (var start = 0; start < 2; start++)
        {
            Assert.Equal((id, 1600, 1), (
                UserProfile.UniqueId, UserProfile.CoinBalance, ProfilePreferences.TotalInAppCount.Value));
            Assert.Equal(("Annie", 7), (UserProfile.GetUserName(), ProfilePreferences.AvatarId.Value));
            _device.Start().Settle();
        }
    }

    /// <summary>
    /// Three ways to have no consent: no service at all, a player of 16, and a player whose age is
    /// not known.
    /// </summary>
    [Theory]
    [InlineData("none", 30)]
    [InlineData("local", 16)]
    [InlineData("local", null)]
    public void Nothing_is_sent_without_consent_and_no_window_waits(string side, int? age)
    {
        _device.Settings.Add(new("Services", side));
        _device.Start(age).Settle();
        var coins = UserProfile.CoinBalance;
        UserProfile.AddCoins(30, shouldUpdateAWS: true, CoinType.Free);
        UserProfile.OnLevelToSync.Emit(1);
        // The callback has to run even though no server may be asked, or a purchase would wait for
        // ever. The balance shows it: 30 added and 10 deducted make the 20 expected below.
        CoinCheck.CheckCoinsOnServer(Host.Root, () => UserProfile.DeductCoins(10, shouldUpdateAWS: true));
        Assert.False(PlayerRecords.InsertFeedbackData("Hello"));
        Host.Away(600);
        _device.Settle();
        Assert.Equal(coins + 20, UserProfile.CoinBalance);
        // Purchases and adverts are the two ports that may still be called; a call on another port
        // would be the breach this test looks for.
        Assert.DoesNotContain(_device.Faults.Calls, call => call.Port is not ("Purchases" or "Adverts"));
        Assert.False(Constants.IsFacebookAvailable);
    }

    [Fact]
    public void A_fresh_install_gets_its_row_without_a_network_and_without_losing_input()
    {
        _device.Start();
        Host.Device = Host.Device with { IsOnline = false };
        Assert.True(Host.RunUntil(() => DataBaseManager.Signs.Icon == SyncIcon.Running));
        // The sync starts about 4 seconds into the game, and the gate stays open meanwhile: a
        // first sync in the background must not block the player's input.
        Assert.InRange(Host.Clock.Game, 4, 4.2);
        Assert.True(Host.Gate.IsOpen);
        Assert.True(Host.RunUntil(() => DataBaseManager.IsSyncBefore));
        // The two waits bracket how long the finished sign stays: still there 1.9 seconds after
        // the sync is seen to end, gone at 2.3.
        Host.Run(1.9);
        Assert.Contains(Host.Root.All<UiImage>(), image => image.Sprite?.Name == "ui/sync-done");
        Host.Run(0.4);
        Assert.DoesNotContain(Host.Root.All<UiImage>(), image => image.Sprite?.Name is "ui/sync" or "ui/sync-done");

        _device.Settle();
        var row = _device.ProfileRow!;
        Assert.Equal((0, 1, "Guest User"), (row.Int("LastUnlockedLevel"), row.Int("NewUser"), row.Text("UserName")));
        string[] foundBy = ["Unique_Id", "FB_Id", "AdvertisingId", "UpdatedDateTime"];
        string[] takenOver =
        [
            "Coin", "FreeCoin", "PurchasedCoin", "SpentCoin", "FirstPlayingDay", "LastPlayedDate", "ActivePlayingDays",
            "TotalSpentAmount", "TotalInAppCount", "InstalledGames", "InstalledVersion",
        ];
        // Worded as a double negative so that a failure names the column the row lacks.
        Assert.DoesNotContain(foundBy.Concat(takenOver), name => !row.Has(name));
        string[] setLater = ["PushWooshId", "NextLevelWithDifficulty", "OneSignalUserId"];
        // These columns must be absent, not merely blank, in a row that has just been created.
        Assert.DoesNotContain(setLater, row.Has);
        // One query for the levels is enough for a new player; a second would mean that the sync
        // ran twice or asked again.
        Assert.Single(_device.Faults.Calls, call => call is { Operation: "Query", Target: "mw_leveldata" });
    }

    [Theory]
    [InlineData("mw_userprofile", SyncIcon.None, SyncIcon.None)]
    [InlineData("mw_leveldata", SyncIcon.Running, SyncIcon.Failure)]
    public void A_sync_that_stops_at_the_levels_is_told_after_half_a_minute_and_one_before_them_never(
        string failing, SyncIcon atFirst, SyncIcon later)
    {
        StartAt(3);
        _device.Faults.Rule = call => call.Target == failing ? Fault.Fail : null;
        DataBaseManager.GetUserProfileData();
        // The tuple is evaluated from left to right and each call moves the clock on, so the icon
        // is read at 1, 29, 31 and 33 seconds. A failure at the levels thus shows as running until
        // about half a minute, then as a failure, and is gone 2 seconds later. A failure at the
        // profile shows nothing at any of the four.
        Assert.Equal(
            (atFirst, atFirst, later, SyncIcon.None), (IconAfter(1), IconAfter(28), IconAfter(2), IconAfter(2)));

        SyncIcon IconAfter(double seconds)
        {
            Host.Run(seconds);
            return DataBaseManager.Signs.Icon;
        }
    }

    [Fact]
    public void An_update_writes_each_power_under_its_own_name_and_keeps_what_others_have_set()
    {
        StartAt(3);
        string[] powers =
            ["HammerPower", "HorizontalStripe", "ShufflePower", "VerticleStripe", "MovesPlusPower", "RainbowPower"];
        // The ids skip 5. Count and total differ for each id, so a value written under a
        // neighbour's name can't pass unnoticed.
        foreach (var id in (int[])[1, 2, 3, 4, 6, 7, 8])
        {
            UserProfile.SetPowerCount(id, id, isPowerUsed: false);
            ProfilePreferences.TotalPowerUsed(id).Value = 10 + id;
        }

        // Values that the update doesn't own, put straight into the existing row. They would be
        // lost if the update replaced the whole row instead of writing its own columns.
        Row kept = new() { ["IsAdEnabledFromServer"] = 0, ["Gift_Tournament"] = 2, ["InstalledVersion"] = "0.9" };
        foreach (var (name, value) in kept)
            _device.Put(name, value);
        DataBaseManager.UpdateUserProfileData();
        Host.Run(1);

        var row = _device.ProfileRow!;
        // A power is stored as its count, an underscore and its total used: id 6 has count 6 and
        // total 10 + 6, hence 6_16. The names follow the order of the ids, with BombPower last for
        // id 8.
        Assert.Equal(
            "1_11 2_12 3_13 4_14 6_16 7_17 8_18",
            string.Join(' ', powers.Append("BombPower").Select(name => row[name])));
        Assert.All(kept, attribute => Assert.Equal(attribute.Value, row[attribute.Key]));
        Assert.Equal(("Unknown", "NA"), (row.Text("CountryCode"), row.Text("AdvertisingId")));
    }

    [Fact]
    public void A_counted_request_keeps_the_overlay_up_until_it_has_ended()
    {
        StartAt(3);
        var signs = DataBaseManager.Signs;
        // The uncounted pass comes first, because the counted one leaves the overlay up for the
        // last step. With no request counted the threshold timer has taken the overlay down within
        // 10.1 seconds; with one it leaves it alone.
        foreach (var isCounted in (bool[])[false, true])
        {
            DataBaseManager.EnableCommonSync(shouldCallDisableLoading: false);
            if (isCounted)
                signs.IncreaseRequestCounter();
            signs.ThresholdTimerForServerResponse();
            Host.Run(10.1);
            Assert.Equal(isCounted, signs.IsOverlayUp);
        }

        // With shouldUpdateRequest the update ends the counted request, and that is what opens the
        // gate again.
        DataBaseManager.UpdateUserProfileData(shouldUpdateRequest: true);
        Host.Run(1);
        Assert.True(Host.Gate.IsOpen);
    }

    [Fact]
    public void A_save_keeps_all_it_has_through_many_syncs()
    {
        // Without an age nothing is sent, so the figures set here are unknown to the cloud when
        // the later starts begin to sync. A row made from blank defaults would show up as a loss
        // in the loop.
        _device.Start(age: null);
        Device.Reach(25);
        UserProfile.ResetCoins(321);
        UserProfile.SetPowerCount(1, 7, isPowerUsed: true);
        LifeController.Instance.ReduceLife(2);
        for (var start = 0; start < 11; start++)
        {
            _device.Start().Settle();
            Assert.Equal(
                (25, 48, 321, 7, 3),
                (UserProfile.LastUnlokedLevel, UserProfile.LevelDetails.Sum(level => level.LevelStar),
                    UserProfile.CoinBalance, UserProfile.GetPowerCount(1), LifeController.Instance.LivesCount));
        }

        // HammerPower reads 7_1 because the count was set to 7 with isPowerUsed true, which
        // counted one use. Eleven syncs must not count it again.
        Assert.Equal((25, "7_1"), (_device.LevelRows.Count, _device.ProfileRow!.Text("HammerPower")));
    }

    [Fact]
    public void Progress_from_another_device_comes_onto_the_shown_map_and_keeps_the_records_own_figures()
    {
        StartAt(12);
        // A figure the cloud's copy of the level doesn't bring; it must survive when score and
        // stars are taken over from there.
        UserProfile.GetLevelData(3)!.TotalLevelRetry = 4;
        // The map is opened before the other device's progress arrives, so its buttons have to
        // change while they are shown.
        _device.OpenMap();
        _device.PlayElsewhere(UserProfile.UniqueId, 40, 500);
        Host.Away(600);
        _device.Settle();
        Assert.Equal(
            (40, 500, 40), (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance, UserProfile.LevelDetails.Count));
        // PlayElsewhere gives level n a score of 5000 + n, so 5003 shows that level 3 came from
        // the cloud while the retry count of 4 stayed the device's own.
        Assert.True(UserProfile.GetLevelData(3) is { LevelScore: 5003, LevelStar: 3, TotalLevelRetry: 4 });
        Assert.Equal(3, Host.Root.All<EpisodeScrollManager>()[0].ButtonOf(39)!.Stars);
        Assert.True(ProfilePreferences.PowerStatus(12).Value && !ProfilePreferences.PowerStatus(3).Value);
    }

    [Fact]
    public void What_the_cloud_lacks_leaves_in_batches_and_a_passed_level_gets_a_score()
    {
        StartAt(11);
        // Cleared after the setup, so that the batches counted below belong to the one sync that
        // follows.
        _device.Faults.Calls.Clear();
        Device.Reach(40);
        _device.Sync();
        // Thirty rows leave, as many as there are levels from 11 to 40. They go as a full batch of
        // 25 and a rest of 5.
        Assert.Equal(
            [25, 5], _device.Faults.Calls.Where(call => call.Operation == "Put").Select(call => call.Rows.Count));
        Assert.Equal(40, _device.ProfileRow!.Int("LastUnlockedLevel"));

        using var second = new Device(_device).Start();
        UserProfile.UniqueId = "local-1:somebody";
        // A profile that claims level 10 without any level rows, so the nine levels before it
        // count as passed but have no score to show.
        second.Cloud.Save(Tables.Profile, new Row { ["Unique_Id"] = UserProfile.UniqueId, ["LastUnlockedLevel"] = 10 });
        second.Settle();
        var three = LevelLoader.ReadOfMainMap(5)!.StarScores[2];
        // The score made up for a passed level has to earn three stars, so it starts at the
        // three-star mark and stays below three times that mark.
        Assert.InRange(UserProfile.GetLevelData(5)!.LevelScore, three, 3 * three - 1);
        // Nine passed levels with three stars each, and level 10, unlocked but not yet won, with
        // none.
        Assert.Equal([.. Enumerable.Repeat(3, 9), 0], second.LevelRows.Select(row => row.Int("LevelStar")));
    }

    [Fact]
    public void A_played_level_reaches_the_cloud_with_a_look_and_a_write_for_each_row()
    {
        using var services = new GameServices();
        var faults = new Faults(services);
        using var game = new PlayedGame(9, "moves 5\ngoals 2 blue\n\n112\n233", faults);
        // The goal is two blue, so the single tap below wins the level, and the play causes one
        // result to be sent.
        game.Play();
        faults.Calls.Clear();
        game.Tap(new(0, 0));
        game.Await("LevelComplete");
        game.Host.Run(3);
        var cloud = services.Local!.Cloud.Tables;
        Assert.Equal(10, cloud.Load(Tables.Profile, new(UserProfile.UniqueId))!.Int("LastUnlockedLevel"));
        // Skipping eight rows leaves level 9 with the score just played and level 10, newly
        // unlocked, with 0.
        Assert.Equal(
            [UserProfile.GetLevelData(9)!.LevelScore, 0],
            cloud.QueryAll(new(Tables.Levels, UserProfile.UniqueId)).Skip(8).Select(row => row.Int("LevelScore")));
        // Each of the three writes is preceded by a load of the same table. Calls to other tables
        // are filtered out, as their order is not the point here.
        Assert.Equal(
            [
                "Load mw_leveldata", "Save mw_leveldata", "Load mw_userprofile", "Update mw_userprofile",
                "Load mw_leveldata", "Save mw_leveldata",
            ],
            faults.Calls.Select(call => $"{call.Operation} {call.Target}").Where(call => call.Contains("mw_leveldata")
                || call.Contains("mw_userprofile")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_write_never_lowers_the_cloud(bool isBeforeTheFirstSync)
    {
        StartAt(12);
        _device.PlayElsewhere(UserProfile.UniqueId, 40, 500, socialId: "777");
        ProfilePreferences.GameUserName.Value = "Ann";
        // The restart puts the write ahead of the first sync: the 2 seconds run below end before
        // the 4 at which a sync begins, so the device still believes in level 12 while the cloud
        // has 40.
        if (isBeforeTheFirstSync)
            _device.Start();
        UserProfile.OnLevelToSync.Emit(12);
        Host.Run(2);
        var row = _device.ProfileRow!;
        // Level, coins and social id stay as the other device left them, while the name, which is
        // news from this device, goes through. Index 11 is level 12, whose 5012 must not fall to
        // the score of a level not yet won here.
        Assert.Equal(
            (40, 500, "777", "Ann", 5012),
            (row.Int("LastUnlockedLevel"), row.Int("Coin"), row.Text("FB_Id"), row.Text("UserName"),
                _device.LevelRows[11].Int("LevelScore")));
    }

    /// <summary>
    /// A gain counts as one purchase, a deduction as none. From a start of 100 coins the balances
    /// become 600 and 80.
    /// </summary>
    [Theory]
    [InlineData(500, 1)]
    [InlineData(-20, 0)]
    public void An_operators_coins_come_once_although_the_row_is_cleared_late(int coins, int purchases)
    {
        StartAt(3);
        _device.Put("CoinsToAdd", coins);
        // Reads still work but writes fail, so the device sees CoinsToAdd at both syncs and can't
        // clear it. Paying at each sight would give 1100 instead of 600.
        _device.Faults.Rule = call => call.IsWrite ? Fault.Fail : null;
        _device.Sync();
        _device.Sync();
        Assert.Equal(coins, _device.ProfileRow!.Int("CoinsToAdd"));
        _device.Start().Settle().Sync();
        // The restart must remember that the amount was paid. The next line then sees CoinsToAdd
        // at 0 in the row, which takes a write that gets through.
        Assert.Equal((100 + coins, purchases), (UserProfile.CoinBalance, ProfilePreferences.TotalInAppCount.Value));
        Assert.Equal((100 + coins, 0), (_device.ProfileRow!.Int("Coin"), _device.ProfileRow!.Int("CoinsToAdd")));
    }

    [Fact]
    public void The_clouds_balance_undoes_nothing_that_it_has_not_confirmed()
    {
        StartAt(3);
        // With no change of its own waiting, the device takes the cloud's 120 in place of its 100.
        // After an unsent deduction of 20 the cloud's 120 is out of date, so 100 stands and is
        // written there. Coins gained while the request is under way are put on top: 300 + 5 =
        // 305.
        Assert.Equal((120, 120), Read(cloud: 120, () => { }));
        UserProfile.DeductCoins(20, shouldUpdateAWS: false);
        Assert.Equal((100, 100), Read(cloud: 120, () => { }));
        Assert.Equal((305, 305), Read(cloud: 300, () => UserProfile.AddCoins(5, false, CoinType.Free)));

        (int Device, int Cloud) Read(int cloud, Action meanwhile)
        {
            _device.Put("Coin", cloud);
            DataBaseManager.GetUserCoin();
            // Runs after the request has been made and before the clock moves on, so the change
            // falls between question and answer.
            meanwhile();
            Host.Run(1);
            return (UserProfile.CoinBalance, _device.ProfileRow!.Int("Coin"));
        }
    }

    [Fact]
    public void The_overlay_always_gives_input_back()
    {
        StartAt(3);
        DataBaseManager.EnableCommonSync(true, 15);
        Host.Run(14.9);
        Assert.False(Host.Gate.IsOpen);
        Host.Run(0.2);
        // The gate opens when the 15 seconds are over, but AllowTouch follows up to a second
        // later, so the two have to be checked apart.
        Assert.Equal((true, false), (Host.Gate.IsOpen, DataBaseManager.Signs.AllowTouch));
        Host.Run(1);
        Assert.True(DataBaseManager.Signs.AllowTouch);

        var heard = new List<RequestStatus>();
        _device.Faults.Rule = call => call.IsWrite ? Fault.Fail : null;
        DataBaseManager.EnableCommonSync(false);
        DataBaseManager.UpdateUserProfileCoins(shouldUpdateRequest: true, heard.Add);
        Host.Run(1);
        // The caller hears of a failed write exactly once, and the overlay goes without waiting
        // for a timeout.
        Assert.Equal([RequestStatus.Exception], heard);
        Assert.True(Host.Gate.IsOpen);

        _device.Faults.Rule = _ => Fault.Delay(12);
        // The reply takes 12 seconds and the run lasts 15, so it arrives after the player has seen
        // the popup. The purchase must not go through then, which is why the callback fails the
        // test.
        CoinCheck.CheckCoinsOnServer(Host.Root, () => Assert.Fail("the player was told that it failed"));
        Host.Run(15);
        Assert.Equal(("CommonPopup", true), (_device.Top, Host.Gate.IsOpen));
    }

    /// <summary>Else an impatient second tap buys a second time.</summary>
    [Fact]
    public void A_sync_that_ends_leaves_a_purchase_covered_that_waits_for_its_own_answer()
    {
        StartAt(3);
        _device.Faults.Rule = _ => Fault.Delay(2);
        DataBaseManager.GetUserProfileData();
        // The purchase check starts a second after the sync. With the same delay on both, the sync
        // ends first, and its end must not lift the cover that the purchase still needs.
        Host.Run(1);
        var hasAnswered = false;
        CoinCheck.CheckCoinsOnServer(Host.Root, () => hasAnswered = true);
        Assert.True(Host.RunUntil(() => !DataBaseManager.IsSyncInProgress));
        Host.Run(0.5);
        Assert.Equal((false, false), (hasAnswered, Host.Gate.IsOpen));
        Host.Run(2);
        Assert.Equal((true, true), (hasAnswered, Host.Gate.IsOpen));
    }

    [Fact]
    public void A_reply_for_the_former_player_is_dropped_and_the_switch_outlasts_a_restart()
    {
        StartAt(12);
        _device.PlayElsewhere(UserProfile.UniqueId, 40, 500);
        _device.PlayElsewhere("local-1:other", 1, 77);
        _device.Faults.Rule = _ => Fault.Delay(2);
        DataBaseManager.GetUserProfileData();
        // The switch happens while the former player's reply is still on its way; applied to the
        // new player, it would bring level 40 and 500 coins.
        Host.Run(1);
        CloudIdentity.ClearAllLists("local-1:other");
        _device.Settle();
        Assert.Equal(1, UserProfile.LastUnlokedLevel);
        _device.Start().Settle();
        Assert.Equal(
            (1, 77, false), (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance, DataBaseManager.IsUserChanged));
    }

    [Theory]
    [InlineData("fail")]
    [InlineData("swallow")]
    [InlineData("lose the reply")]
    [InlineData("delay")]
    public void After_any_disturbed_call_the_next_sync_ends_as_an_undisturbed_one(string how)
    {
        var fault = how switch
        {
            "fail" => Fault.Fail,
            "swallow" => Fault.Swallow,
            "delay" => Fault.Delay(8),
            _ => Fault.LoseReply,
        };
        // No call has the number -1, so this run is undisturbed. It yields the end state to
        // compare with and the number of calls, each of which is then disturbed once in a run of
        // its own.
        var (undisturbed, calls) = Run(disturbed: -1);
        // The 507 coins are the 500 from the other device and the operator's 7, which also count
        // as one purchase; the row's last figure is CoinsToAdd, cleared to 0.
        Assert.StartsWith("device 40 507 1 40, row 40 507 0,", undisturbed);
        for (var call = 0; call < calls; call++)
            Assert.Equal(undisturbed, Run(call).End);

        (string End, int Calls) Run(int disturbed)
        {
            using var device = new Device().Start();
            Device.Reach(12);
            device.Settle().PlayElsewhere(UserProfile.UniqueId, 40, 500);
            device.Put("CoinsToAdd", 7);
            // A better score with fewer stars than the cloud's level 2, so the merge has to deal
            // with a record that neither side wins outright.
            UserProfile.UpdateLevelData(new() { LevelNo = 2, LevelScore = 9999, LevelStar = 1 });
            var seen = 0;
            device.Faults.Rule = call =>
                call.Target is "mw_userprofile" or "mw_leveldata" && seen++ == disturbed ? fault : null;
            DataBaseManager.GetUserProfileData();
            device.Host.Run(30, step: 0.05);
            Assert.False(DataBaseManager.IsSyncInProgress || DataBaseManager.Signs.IsOverlayUp);
            // Read before the closing sync, which adds to the same counter, so that the loop
            // covers just the calls of the sync under test.
            var made = seen;
            device.Faults.Rule = _ => null;
            device.Sync();
            var row = device.ProfileRow!;
            var levels = string.Join(' ', device.LevelRows.Select(one => $"{one["LevelScore"]}/{one["LevelStar"]}"));
            var here = $"{UserProfile.LastUnlokedLevel} {UserProfile.CoinBalance} {ProfilePreferences.TotalInAppCount.Value}";
            var there = $"{row["LastUnlockedLevel"]} {row["Coin"]} {row["CoinsToAdd"]}";
            return ($"device {here} {UserProfile.LevelDetails.Count}, row {there}, {levels}", made);
        }
    }

    [Fact]
    public void A_cloud_that_has_lost_everything_is_filled_again_from_the_device()
    {
        StartAt(12);
        // At 16 nothing is sent, so the table files are overwritten during a start that makes no
        // use of the cloud.
        _device.Start(age: 16);
        foreach (var file in Directory.GetFiles(Path.Combine(_device.Folder, "cloud"), "tables.db*"))
            File.WriteAllText(file, new string('x', 9000));
        _device.Start().Settle();
        Assert.Equal((12, 12), (_device.ProfileRow!.Int("LastUnlockedLevel"), _device.LevelRows.Count));
    }

    [Fact]
    public void Small_records_fetch_the_identity_first_and_tell_a_paying_player_by_their_own_rule()
    {
        _device.Start();
        UserProfile.UpdateTotalInAppCount();
        // Sent straight after the start, before the identity has settled; the row must carry the
        // player's id all the same.
        PlayerRecords.InsertSupportData("a@bc.de", "Lives", "Help");
        UnsentRecords.InsertEpisodeCompletedData(new(1, "Gold", Host.Clock.Utc.AddHours(-2), Host.Clock.Utc));
        for (var visit = 0; visit < 3; visit++)
        {
            UserProfile.GetLevelData(1)!.ShopOpenCount++;
            PlayerRecords.InsertUserShopDetails("Map", 4.5f, "", visit, "Shop Screen");
            PlayerRecords.InsertNotificationData("Day7", isRewardGiven: visit == 2);
            Host.Run(0.5);
        }

        Assert.Equal(("0", UserProfile.UniqueId), Only(Tables.Support, "IsPaying", "Unique_Id"));
        // The player has one counted purchase, yet the support row says 0 and the shop row 1: the
        // tables judge paying by different rules, and making them alike would change the records.
        Assert.Equal(("1", "3"), Only(Tables.ShopVisits, "IsPaying", "TotalShopOpenCount"));
        Assert.Equal(("Day7-2026-06-01", "True"), Only(Tables.Notifications, "NotificationId", "RewardGiven"));
        Assert.Equal(("1", "02:00:00"), Only(Tables.EpisodeRewards, "EpisodeNo", "TotalDuration"));
        Assert.Equal(
            (22, 15), (PlayerStatistics.UserAverageData().Count, PlayerStatistics.UserLastLevelDetails().Count));

        (string, string) Only(Table table, string one, string other)
        {
            // Single demands one row per table, so the three visits in the loop have to update a
            // row instead of adding more.
            var row = Assert.Single(_device.Cloud.ScanAll(table));
            return (row.Text(one), row.Text(other));
        }
    }

    [Fact]
    public void An_operators_difficulty_is_kept_while_its_level_is_ahead()
    {
        StartAt(12);
        _device.Put("NextLevelWithDifficulty", "12_H");
        // Asks for this one value, without a full sync, and needs the second run below for the
        // answer to reach the preference.
        UnsentRecords.GetUserNextLevelDifficulty();
        Host.Run(1);
        Assert.Equal("12_H", CloudPreferences.NextLevelDifficulty.Value);
        _device.Sync();
        Assert.Equal("", CloudPreferences.NextLevelDifficulty.Value);
    }

    /// <summary>
    /// Leaves device and cloud agreeing on the level and 100 coins. Settle comes last so that the
    /// row exists and holds these figures before a test alters one side.
    /// </summary>
    private void StartAt(int level)
    {
        _device.Start();
        Device.Reach(level);
        UserProfile.ResetCoins(100);
        _device.Settle();
    }
}
