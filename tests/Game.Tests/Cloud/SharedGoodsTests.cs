using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Daily;
using Marrowbloom.Game.Store.Gifts;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tests.Social;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Cloud;

/// <summary>One player with 100 coins and a hammer on two devices, "a" and "b", which share a cloud.</summary>
public sealed class SharedGoodsTests : IDisposable
{
    private const int MovesPlus = 6;

    private readonly Device _a = new();
    private readonly Device _b;

    public SharedGoodsTests()
    {
        _a.Start();
        Device.Reach(12);
        UserProfile.AddCoins(100 - AccountLink.CoinsForConnecting, shouldUpdateAWS: false, CoinType.Free);
        UserProfile.AddPowers(1, 1);
        _a.Settle().Connect("Ann");
        _b = new Device(_a).Start();
        Device.Reach(12);
        _b.Settle().Connect("Ann");
    }

    public void Dispose()
    {
        _b.Dispose();
        _a.Dispose();
    }

    // "a+5" gives device a 5 coins, "a-5" spends them, "ah" gives it a hammer; "a!" syncs it, "a?" syncs it without
    // hearing that its writes arrive, "aR" starts it again, "aC" copies its user file, "aB" puts that back, and "aL" loses
    // the newest save of it
    [Theory]
    [InlineData("", 100, 1)]
    [InlineData("a+1600 b+15 b! a! b!", 1715, 1)]
    [InlineData("a+1600 ah a! bh b-20 b! a!", 1680, 3)]
    [InlineData("a+1600 a? aR b-20 b! a! a! b!", 1680, 1)]
    [InlineData("a+50 a? a-10 b+5 b? b! a! b! a!", 145, 1)]
    [InlineData("a-100 b-100 a! b! a+40 a! b!", 40, 1)]
    [InlineData("aC a+1600 ah a! b-20 b! aB a! b!", 1680, 2)]
    [InlineData("a+1600 a! aC a-1500 a! aB a+7 a! b!", 207, 1)]
    [InlineData("a+1600 ah a! aL a! b!", 1700, 2)]
    [InlineData("a-60 ah a? aL a! b!", 40, 2)]
    [InlineData("aC bB a! b! a+300 bh b-20 b+400 a! b! a!", 780, 2)]
    public void What_either_device_gains_and_spends_counts_once(string steps, int coins, int hammers)
    {
        byte[] copy = [];
        foreach (var step in steps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var device = On(step[0]);
            var amount = step.Length > 2 ? StoredText.Whole(step[2..]) : 0;
            switch (step[1])
            {
                case '+':
                    UserProfile.AddCoins(amount, shouldUpdateAWS: false, CoinType.Purchased);
                    break;
                case '-':
                    Assert.True(UserProfile.DeductCoins(amount, shouldUpdateAWS: false));
                    break;
                case 'h':
                    UserProfile.AddPowers(1, 1);
                    break;
                case 'R':
                    device.Start();
                    break;
                case 'C':
                    device.Host.Files.Flush();
                    copy = File.ReadAllBytes(Path.Combine(device.Folder, "UserData.xml"));
                    break;
                case 'B':
                    device.Host.Quit();
                    File.WriteAllBytes(Path.Combine(device.Folder, "UserData.xml"), copy);
                    device.Start();
                    break;
                case 'L':
                    device.Host.Quit();
                    File.Delete(Path.Combine(device.Folder, "UserData.xml"));
                    device.Start();
                    break;
                default:
                    device.Faults.Rule = call => step[1] == '?' && call.IsWrite ? Fault.FailReply : null;
                    device.Sync();
                    break;
            }
        }

        foreach (var name in "ab")
        {
            var row = On(name).ProfileRow!;
            Assert.Equal((coins, hammers), (UserProfile.CoinBalance, UserProfile.GetPowerCount(1)));
            Assert.Equal((coins, $"{hammers}_0"), (row.Int("Coin"), row.Text("HammerPower")));
        }
    }

    [Fact]
    public void An_operator_gives_a_new_installation_the_level_and_the_coins_of_the_old_one()
    {
        using var device = new Device().Start();
        device.Settle();
        device.Put("LastUnlockedLevel", 87);
        device.Put("CoinsToAdd", 1200);
        device.Start();
        device.Sync();
        Assert.Equal((87, 1200), (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance));
        Assert.InRange(UserProfile.GetLevelData(86)!.LevelStar, 1, 3);
    }

    [Fact]
    public void A_write_that_another_device_has_overtaken_is_made_anew()
    {
        On('a');
        UserProfile.AddCoins(30, shouldUpdateAWS: false, CoinType.Free);
        _a.Faults.Rule = call => call is { IsWrite: true, Target: "mw_userprofile" } ? Fault.Hold(5) : null;
        DataBaseManager.UpdateUserProfileCoins();
        _a.Host.Run(1);
        On('b');
        UserProfile.DeductCoins(20, shouldUpdateAWS: false);
        _b.Sync();
        On('a');
        _a.Host.Run(12);
        Assert.Equal((110, 110), (UserProfile.CoinBalance, _a.ProfileRow!.Int("Coin")));
    }

    [Fact]
    public void A_write_that_lands_after_the_next_was_prepared_returns_no_spent_coins()
    {
        On('a');
        foreach (var (spent, late, seconds) in new[] { (10, 25, 22), (60, 5, 12) })
        {
            UserProfile.DeductCoins(spent, shouldUpdateAWS: false);
            _a.Faults.Rule = call => call is { IsWrite: true, Target: "mw_userprofile" } ? Fault.Hold(late) : null;
            DataBaseManager.UpdateUserProfileCoins();
            _a.Host.Run(seconds);
        }

        Assert.Equal((30, 30), (UserProfile.CoinBalance, _a.ProfileRow!.Int("Coin")));
    }

    [Fact]
    public void An_operators_coins_come_once_to_two_devices()
    {
        _a.Put("CoinsToAdd", 500);
        foreach (var name in "abab")
        {
            var device = On(name);
            device.Faults.Rule = call => name == 'a' && call.IsWrite ? Fault.Fail : null;
            device.Sync();
            Assert.Equal((600, 1), (UserProfile.CoinBalance, ProfilePreferences.TotalInAppCount.Value));
        }
    }

    [Theory]
    [InlineData("Coin", "1,200")]
    [InlineData("Coin", "12.5")]
    [InlineData("HammerPower", "3")]
    public void A_sum_that_can_t_be_read_takes_nothing_away(string attribute, string spoilt)
    {
        _a.Put(attribute, spoilt);
        _a.Put("CoinsToAdd", 500);
        foreach (var name in "abab")
        {
            var device = On(name);
            device.Sync();
            Assert.Equal((600, 1), (UserProfile.CoinBalance, UserProfile.GetPowerCount(1)));
        }

        Assert.Equal((600, "1_0"), (_a.ProfileRow!.Int("Coin"), _a.ProfileRow!.Text("HammerPower")));
    }

    [Fact]
    public void An_operators_coins_survive_a_write_that_was_under_way()
    {
        On('a').Faults.Rule = call => call is { IsWrite: true, Target: "mw_userprofile" } ? Fault.Hold(5) : null;
        DataBaseManager.UpdateUserProfileCoins();
        _a.Host.Run(1);
        _a.Put("CoinsToAdd", 500);
        _a.Host.Run(12);
        _a.Faults.Rule = _ => null;
        _a.Sync();
        Assert.Equal(600, UserProfile.CoinBalance);
    }

    // out of reach of each other each device opens its own
    [Theory]
    [InlineData(true, 0, "EpisodeScreen")]
    [InlineData(false, 0, "DailyRewards")]
    [InlineData(true, 1, "DailyRewards")]
    public void A_daily_box_that_one_device_has_opened_is_not_offered_on_the_other(
        bool isOnline, int daysLater, string top)
    {
        On('a');
        DailyRewardManager.Instance.Pay(new(GameRewardType.InfiniteLife, 1));
        _a.Host.Run(3);
        On('b').Start(secondsLater: daysLater * 86400);
        _b.Faults.Rule = _ => isOnline ? null : Fault.Fail;
        DailyRewardManager.Forget();
        _b.OpenMap();
        Assert.Equal(top, _b.Top);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_booster_that_the_other_device_has_used_up_costs_nothing_before_its_price_shows(bool isChosen)
    {
        var picture = PowerPictures.Of(MovesPlus);
        Give(1);
        On('b').Sync();
        StackManager.Instance.SpawnUIScreen("BoostScreen");
        _b.Host.Run(2);
        if (isChosen)
            Tap();
        Give(-1);
        On('b').Sync();
        Assert.Equal(0, UserProfile.GetPowerCount(MovesPlus));

        Tap();
        Assert.Equal((100, 0), (UserProfile.CoinBalance, UserProfile.GetPowerCount(MovesPlus)));
        Tap();
        Assert.Equal((85, 1), (UserProfile.CoinBalance, UserProfile.GetPowerCount(MovesPlus)));

        void Give(int count)
        {
            On('a');
            UserProfile.AddPowers(MovesPlus, count);
            _a.Sync();
        }

        void Tap()
        {
            _b.Host.TapPicture(picture);
            _b.Host.Run(0.5);
        }
    }

    // tapped in the second before the player leaves the box, or as they come back, or not at all
    [Theory]
    [InlineData(true, false, false)]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    [InlineData(false, true, false)]
    public void A_daily_box_that_was_left_gives_only_what_the_other_device_has_not_had(
        bool isHadElsewhere, bool isTappedBefore, bool isTappedAfter)
    {
        DailyRewardManager.Forget();
        _b.OpenMap();
        Assert.Equal("DailyRewards", _b.Top);
        TapIf(isTappedBefore);
        _b.Host.Run(1);
        On('a');
        if (isHadElsewhere)
            DailyRewardManager.Instance.Pay(new(GameRewardType.InfiniteLife, 1));
        _a.Host.Run(3);
        On('b').Host.Away(100);
        TapIf(isTappedAfter);
        _b.Host.Run(2.3);
        Assert.Equal(isHadElsewhere ? "EpisodeScreen" : "DailyRewards", _b.Top);
        Assert.Equal(
            (isHadElsewhere, !isHadElsewhere), (Toast.Shown is not null, LifeController.Instance.IsInfiniteTimer));

        static void TapIf(bool isTapped)
        {
            if (isTapped)
                StackManager.Instance.Find<DailyRewards>()!.OnBoxpressed(4);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Coins_for_a_new_player_wait_on_level_4_for_one_device(bool isHadElsewhere)
    {
        if (isHadElsewhere)
        {
            On('a');
            ProfilePreferences.FreeCoinsGiven.Value = 1;
            StackManager.Instance.SpawnUIScreen<FreeGiftRewardPopup>();
            _a.Host.Run(3);
        }

        On('b');
        (UserProfile.LastUnlokedLevel, ProfilePreferences.IsNewUser.Value) = (4, true);
        ProfilePreferences.FreeCoinsGiven.Value = 1;
        _b.OpenMap();
        Assert.Equal(isHadElsewhere ? "EpisodeScreen" : "FreeGiftRewardPopup", _b.Top);
        _b.Sync();
        Assert.Equal(120, UserProfile.CoinBalance);
    }

    [Fact]
    public void Further_levels_that_come_while_those_coins_are_asked_for_leave_the_map_open_to_taps()
    {
        On('b').Host.Away(100);
        _b.Faults.Rule = _ => Fault.Hold(5);
        (UserProfile.LastUnlokedLevel, ProfilePreferences.IsNewUser.Value) = (4, true);
        ProfilePreferences.FreeCoinsGiven.Value = 1;
        StackManager.Instance.SpawnUIScreen("EpisodeScreen");
        _b.Host.Run(1);
        UserProfile.LastUnlokedLevel = 12;
        DataBaseManager.OnProgressChanged.Emit();
        _b.Host.Run(8);
        Assert.Equal(("EpisodeScreen", true), (_b.Top, _b.Host.Gate.IsOpen));
    }

    [Fact]
    public void A_gift_that_both_devices_have_won_comes_from_the_first_that_shows_it()
    {
        AssignGifts();
        WinGift('b');
        _b.Host.Run(3);
        WinGift('a').ClaimLevelGift();
        _a.Host.Run(3);
        On('b').Host.Away(100);
        _b.OpenMap();
        _b.Sync();
        Assert.Equal((107, null), (UserProfile.CoinBalance, LevelGiftEventController.Instance.WonGift));
    }

    [Fact]
    public void Gifts_on_levels_that_one_device_has_got_leave_the_map_of_the_other()
    {
        AssignGifts();
        WinGift('a').ClaimLevelGift();
        _a.Host.Run(3);
        On('b').Sync();
        for (var start = 0; start < 2; start++)
        {
            Assert.Equal(
                [GiftboxType.Silver, GiftboxType.Gold],
                LevelGiftEventController.Instance.Gifts.Select(gift => gift.GiftType));
            Assert.Equal(107, UserProfile.CoinBalance);
            _b.Start();
        }
    }

    [Theory]
    [InlineData("DailyBox 2026-06-01\u0001")]
    [InlineData("Prize \uFFFE\uD83D\u0000")]
    public void Signs_that_no_document_takes_stop_no_saving(string mark)
    {
        On('a').Put("Goods_aaaaaaaaaaaa", $"0_0_0_0_0_0_0_0_0_0_0_0|{mark}");
        _a.Sync();
        Assert.True(Grants.Once("Prize", mark, () => UserProfile.AddCoins(20, false, CoinType.Free), isShared: true));
        _a.Sync();
        _a.Host.Files.Flush();
        Assert.False(_a.Host.Files.IsRefusing);
        _a.Start();
        Assert.False(Grants.Once("Prize", mark, () => Assert.Fail("given twice")));
        Assert.Equal((120, 120), (UserProfile.CoinBalance, _a.ProfileRow!.Int("Coin")));
    }

    [Theory]
    [InlineData("gone")]
    [InlineData("damaged")]
    [InlineData("of another kind")]
    public void A_user_file_that_is_lost_comes_back_from_the_cloud(string how)
    {
        On('a').Host.Quit();
        var file = Path.Combine(_a.Folder, "UserData.xml");
        var other = File.ReadAllText(Path.Combine(_a.Folder, "LevelData.xml"));
        foreach (var copy in (string[])[file, file + ".old"])
        {
            if (how == "gone")
                File.Delete(copy);
            else if (how == "damaged" || copy == file)
                File.WriteAllText(copy, how == "damaged" ? "xxxx" : other);
        }

        _a.Start().Settle();
        Assert.Equal(
            (12, 100, 1), (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance, UserProfile.GetPowerCount(1)));
        Assert.Equal((100, "1_0"), (_a.ProfileRow!.Int("Coin"), _a.ProfileRow!.Text("HammerPower")));
    }

    [Fact]
    public void A_cloud_that_a_power_cut_has_set_back_returns_nothing_that_was_spent()
    {
        On('a').Sync();
        var former = _a.ProfileRow!;
        UserProfile.DeductCoins(60, shouldUpdateAWS: false);
        UserProfile.AddPowers(1, 2);
        _a.Sync();
        _a.Cloud.Save(Tables.Profile, former);
        _a.Sync();
        Assert.Equal((40, 3), (UserProfile.CoinBalance, UserProfile.GetPowerCount(1)));
        Assert.Equal((40, "3_0"), (_a.ProfileRow!.Int("Coin"), _a.ProfileRow!.Text("HammerPower")));
    }

    [Fact]
    public void A_save_of_a_former_version_adds_the_coins_that_it_had_not_sent()
    {
        On('a');
        CloudPreferences.ConfirmedCoins.Value = "100_100";
        _a.Host.Quit();
        File.WriteAllText(Path.Combine(_a.Folder, "UserData.xml"), """
            <Resources><Power id="1" value="1" Desc="Hammer" /><Coin value="130" /><FreeCoin value="130" /></Resources>
            """);
        On('b');
        UserProfile.DeductCoins(20, shouldUpdateAWS: false);
        _b.Sync();
        _a.Start().Settle();
        Assert.Equal((110, 1), (UserProfile.CoinBalance, UserProfile.GetPowerCount(1)));
        Assert.Equal((110, "1_0"), (_a.ProfileRow!.Int("Coin"), _a.ProfileRow!.Text("HammerPower")));
    }

    private void AssignGifts()
    {
        var end = StoredText.Of(_a.Host.Clock.Utc.AddDays(3));
        var row = new Row { ["Id"] = 0, ["EndDate"] = end, ["Rewards"] = "Coin_7" };
        foreach (var name in "ba")
        {
            On(name);
            LevelGiftEventController.Instance.AssignLevelGiftEvent(new(row));
        }
    }

    private LevelGiftEventController WinGift(char name)
    {
        On(name);
        var gifts = LevelGiftEventController.Instance;
        gifts.CheckIfGiftLevelCompleted(gifts.Gifts[0].Level);
        return gifts;
    }

    private Device On(char name)
    {
        var device = name == 'a' ? _a : _b;
        device.Host.Run(0.1);
        return device;
    }
}
