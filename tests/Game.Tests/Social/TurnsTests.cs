using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Events.Gifts.Windows;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Events.Trophies;
using Marrowbloom.Game.Events.Trophies.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Events;
using Marrowbloom.Game.Tests.Tournaments;
using Marrowbloom.Game.Tournaments.Slot;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Social;

/// <summary>Kim and Robin share a computer: each has what they have won and begun, whoever plays meanwhile.</summary>
public sealed class TurnsTests
{
    private static TournamentController Star => SlotTournaments.Star;

    private static LevelGiftEventController Gifts => LevelGiftEventController.Instance;

    [Theory]
    [InlineData(RankingGame.StarsBegin, "Kim", "Robin")]
    [InlineData(RankingGame.StarsBegin, "Robin", "Kim")]
    [InlineData(RankingGame.BlastsBegin, "Kim", "Robin")]
    public void A_ranking_that_ends_during_the_others_turn_pays_its_winner_once(string day, string winner, string other)
    {
        using var game = new RankingGame(day);
        var ranking = SlotTournaments.Both.Single(one => one.IsRunning);
        game.Device.AddPlayer("Robin", 40);
        game.Device.Connect("Kim");
        SwitchTo(game.Device, winner);
        ranking.IncreamentTournamentScore(600);
        SwitchTo(game.Device, other);
        Assert.Equal((true, 0), (ranking.IsRunning, ranking.Score));
        game.Restart(3 * RankingGame.Day);
        ranking = ranking.Kind.IsStar ? SlotTournaments.Star : SlotTournaments.Blast;
        Assert.False(ranking.DoShowRewardScreen);
        var before = RankingGame.Powers;

        SwitchTo(game.Device, winner);
        Assert.True(ranking.DoShowRewardScreen);
        var (hammers, rainbows, bombs) = RankingGame.Powers;
        ranking.CallClaim(_ => { });
        game.Run(2);
        SwitchTo(game.Device, other);
        Assert.Equal((before, false), (RankingGame.Powers, ranking.DoShowRewardScreen));
        SwitchTo(game.Device, winner);
        Assert.Equal(
            ((hammers + 1, rainbows + 1, bombs + 1), false), (RankingGame.Powers, ranking.DoShowRewardScreen));
    }

    [Fact]
    public void The_five_levels_their_points_and_their_chest_are_each_players_own()
    {
        using var game = new EventGame(RankingGame.StarsBegin);
        game.Device.AddPlayer("Robin", 40);
        game.Device.Connect("Kim");
        Win(1, 2);
        var kept = Star.KeptPoints.Value;
        SwitchTo(game.Device, "Robin");
        Assert.Equal((true, true, false), (UserProfile.IsMainMap, EventGame.Tournament.IsOpen, Star.KeptPoints.IsSet));
        Win(1, 5);
        SwitchTo(game.Device, "Kim");
        Assert.Equal((true, kept), (EventGame.Tournament.IsOpen, Star.KeptPoints.Value));
        var coins = UserProfile.CoinBalance;
        Win(3, 5);
        Assert.Equal(coins + 25, UserProfile.CoinBalance);

        void Win(int first, int last)
        {
            game.OpenMap();
            game.Run(4);
            while (game.Top != EpisodeScreen.ScreenName)
                StackManager.Instance.Take(StackManager.Instance.PeekScreen()!);
            TournamentManager.Instance.StartTournamentLevels();
            Assert.Equal(first, TournamentManager.CurrentLevelProgress);
            game.Choose();
            for (var level = first; level <= last; level++)
                game.Win(TournamentKind.Five.ScreenName(LevelTournament_Boost.Suffix));
            game.Run(10);
        }
    }

    /// <summary>The switch back may be cut before the cloud has told how far the player is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_won_gift_and_a_streak_wait_for_their_player(bool isCut)
    {
        using var game = new EventGame("2026-06-08");
        game.Device.AddPlayer("Robin", 40);
        game.Device.Connect("Kim");
        game.OpenMap();
        game.Answer(TrophyTournamentScreen.ScreenName, "OK");
        game.Answer(LevelGiftEventStart.ScreenName, "Great");
        Device.Reach(Gifts.Gifts[0].Level);
        game.Choose();
        game.Win();
        game.Run(5);
        Assert.NotNull(Gifts.WonGift);
        SwitchTo(game.Device, "Robin");
        Assert.Equal((null, 3, 0), (Gifts.WonGift, Gifts.Gifts.Count, TrophyTournamentManager.GetTrophyStatus()));
        SwitchTo(game.Device, "Kim");
        Assert.Equal(1, TrophyTournamentManager.GetTrophyStatus());

        SwitchTo(game.Device, "Robin");
        game.Device.Start(secondsLater: 5 * RankingGame.Day).Settle();
        if (isCut)
        {
            DataBaseManager.OnUserChanged.Connect(game.Host.Root, () => game.Device.Faults.Rule = _ => Fault.Fail);
            FacebookManager.Logout();
            game.Device.Connect("Kim");
            Assert.True(DataBaseManager.IsUserChanged);
            game.Device.Start();
            game.Device.Faults.Rule = _ => Fault.Fail;
            game.Device.Settle();
            game.OpenMap();
            game.Run(10);
            game.Device.Start().Settle();
        }
        else
        {
            SwitchTo(game.Device, "Kim");
        }

        var bombs = UserProfile.GetPowerCount(8);
        game.OpenMap();
        game.Await(() =>
        {
            if (game.Top == TournamentKind.Ten.ScreenName(LevelTournament_Status.StartSuffix))
                StackManager.Instance.PeekScreen()!.Close();
            return game.Top == LevelGiftEventWinner.ScreenName;
        });
        Assert.Equal(bombs + 1, UserProfile.GetPowerCount(8));
    }

    [Fact]
    public void Who_wins_level_10_gets_its_gifts_whoever_had_theirs_before()
    {
        using var game = new EventGame(EventGame.FiveBegin, reached: 10);
        game.Device.AddPlayer("Robin", 10);
        game.Device.Connect("Kim");
        var kims = WinTheTenth();
        SwitchTo(game.Device, "Robin");
        Assert.Empty(Gifts.Gifts);
        var robins = WinTheTenth();
        SwitchTo(game.Device, "Kim");
        Assert.Equal(kims, LevelGiftEventController.GiftEventLevels);
        game.Kill();
        SwitchTo(game.Device, "Robin");
        Assert.Equal(robins, Gifts.Gifts.Select(gift => gift.Level));

        IReadOnlyList<int> WinTheTenth()
        {
            game.OpenMap();
            game.Choose();
            game.Win();
            game.Run(5);
            Assert.Equal(3, Gifts.Gifts.Count);
            return LevelGiftEventController.GiftEventLevels;
        }
    }

    [Fact]
    public void Wherever_a_kill_cuts_a_switch_the_game_begins_with_either_player_whole()
    {
        using var device = new Device().StartAt(12);
        device.Connect("Kim");
        var players = new HashSet<(string Name, int, int, int)> { Player() };
        foreach (var (name, level) in new[] { ("Robin", 5), ("Noor", 8) })
        {
            device.AddPlayer(name, level);
            SwitchTo(device, name);
            ProfilePreferences.TournamentLevelStarted.Value = level;
            players.Add(Player());
        }

        var hasCut = true;
        for (var changes = 0; hasCut; changes++)
        {
            var (left, disk) = (changes, device.Host.Files.Disk!);
            DataBaseManager.OnUserChanged.Connect(device.Host.Root, () => disk.BeforeChange = _ =>
            {
                if (left-- <= 0)
                    throw new IOException("killed");
            });
            var others = players.Select(player => player.Name).Where(name => name != SocialIdentity.MeName);
            FacebookManager.Logout();
            device.Connect(others.ElementAt(changes % 2));
            hasCut = left < 0;
            device.Start().Settle();
            Assert.Contains(Player(), players);
        }

        static (string Name, int, int, int) Player() => (
            SocialIdentity.MeName, UserProfile.LastUnlokedLevel, UserProfile.CoinBalance,
            ProfilePreferences.TournamentLevelStarted.Value);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_not_playing_loses_nothing_when_the_cloud_s_file_does(bool isGone)
    {
        using var device = new Device().StartAt(12);
        device.Connect("Kim");
        var kims = (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance);
        SwitchTo(device, "Robin");
        UserProfile.AddCoins(30, shouldUpdateAWS: true, CoinType.Free);
        device.Settle().End();
        var file = Path.Combine(device.Folder, "cloud", "tables.db");
        if (isGone)
            File.Delete(file);
        else
            File.WriteAllText(file, new string('x', 9000));
        device.Start().Settle();
        Assert.Equal(30, UserProfile.CoinBalance);
        SwitchTo(device, "Kim");
        Assert.Equal(kims, (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance));
    }

    [Fact]
    public void Who_comes_back_goes_on_with_the_one_part_that_the_cloud_has_of_this_computer()
    {
        using var device = new Device().StartAt(12);
        device.Connect("Kim");
        Grants.Once("Gift", "1", () => { }, isShared: true);
        var coins = UserProfile.CoinBalance;
        for (var turn = 0; turn < 3; turn++)
        {
            SwitchTo(device, "Robin");
            SwitchTo(device, "Kim");
            UserProfile.AddCoins(10, shouldUpdateAWS: true, CoinType.Free);
            device.Settle();
            Assert.Equal(coins += 10, device.ProfileRow!.Int("Coin"));
        }

        Assert.Single(device.ProfileRow!, attribute => attribute.Key.StartsWith("Goods_", StringComparison.Ordinal));
        Assert.False(Grants.Once("Gift", "1", () => Assert.Fail("given twice"), isShared: true));
    }

    [Fact]
    public void Coins_that_come_just_before_a_switch_stay_with_who_earned_them()
    {
        using var device = new Device().StartAt(12);
        device.Connect("Kim");
        var coins = UserProfile.CoinBalance;
        for (var steps = 0; steps < 4; steps++)
        {
            device.Faults.Rule = call =>
            {
                if (call.Operation == nameof(ITables.Secure))
                    device.Host.Root.After(steps / 60.0, Earn);
                return null;
            };
            FacebookManager.Logout();
            device.Connect("Robin");
            device.Faults.Rule = _ => null;
            SwitchTo(device, "Kim");
            Assert.Equal((steps, coins), (steps, UserProfile.CoinBalance));
        }

        void Earn()
        {
            if (SocialIdentity.MeName != "Kim")
                return;
            UserProfile.AddCoins(5, shouldUpdateAWS: false, CoinType.Free);
            coins += 5;
        }
    }

    [Fact]
    public void Each_opens_their_own_welcome_box()
    {
        using var device = new Device().StartAt(4);
        device.AddPlayer("Robin", 4);
        ProfilePreferences.FreeCoinsGiven.Value = 1;
        device.Connect("Kim");
        foreach (var (name, coins) in new[] { ("Robin", 20), ("Kim", 20), ("Robin", 0), ("Kim", 0) })
        {
            device.Start().Settle();
            SwitchTo(device, name);
            var before = UserProfile.CoinBalance;
            device.OpenMap();
            device.Settle();
            Assert.Equal((name, before + coins), (name, UserProfile.CoinBalance));
        }
    }

    [Fact]
    public void What_one_has_bought_never_counts_for_the_other()
    {
        using var device = new Device().StartAt(12);
        device.AddPlayer("Robin", 12);
        device.Connect("Kim");
        var pack = GoodsCatalogue.InAppData.First(product => product.Coins > 0);
        PurchaseGrant.UpdateInappInAWS(pack, new("receipt", pack.Sku), "");
        device.Faults.Rule = call => call.Target == Tables.Purchases.Name ? Fault.Delay(6) : null;
        device.Host.Run(1);
        var kims = (UserProfile.CoinBalance, UserProfile.PurchasedCoin, UserProfile.PurchaseDetails.Count);
        SwitchTo(device, "Robin");
        device.Start().Settle();
        Assert.Equal((120, 0, 0),
            (UserProfile.CoinBalance, UserProfile.PurchasedCoin, UserProfile.PurchaseDetails.Count));
        using (var elsewhere = new Device(device).StartAt(1))
        {
            elsewhere.Connect("Robin");
            Assert.Equal(120, UserProfile.CoinBalance);
        }

        device.Start().Settle();
        SwitchTo(device, "Kim");
        Assert.Equal(
            kims, (UserProfile.CoinBalance, UserProfile.PurchasedCoin, UserProfile.PurchaseDetails.Count));

        // nor where the preferences are lost
        SwitchTo(device, "Robin");
        device.Host.Quit();
        foreach (var copy in Directory.GetFiles(device.Folder, "Preferences*"))
            File.Delete(copy);
        device.Start().Settle();
        Assert.Equal((120, 0), (UserProfile.CoinBalance, UserProfile.PurchasedCoin));
    }

    [Fact]
    public void A_level_that_was_made_for_one_is_not_the_others()
    {
        const string File = "Level-12_SPL.xml";
        using var device = new Device().StartAt(12);
        device.AddPlayer("Robin", 12);
        device.Connect("Kim");
        DownloadedLevels.Special.Save(File, "Kim's");
        SwitchTo(device, "Robin");
        Assert.False(DownloadedLevels.Special.Has(File));
        device.Start().Settle();
        SwitchTo(device, "Kim");
        Assert.Equal("Kim's", DownloadedLevels.Special.Read(File));
    }

    /// <summary>Who has tired of a slow login may have gone on playing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_that_runs_when_the_players_switch_is_left(bool isTournament)
    {
        using var game = new EventGame(RankingGame.StarsBegin);
        game.Device.AddPlayer("Robin", 40);
        game.Device.Connect("Kim");
        game.OpenMap();
        game.Run(4);
        while (game.Top != EpisodeScreen.ScreenName)
            StackManager.Instance.Take(StackManager.Instance.PeekScreen()!);
        if (isTournament)
            TournamentManager.Instance.StartTournamentLevels();
        game.Choose();
        game.Play(isTournament ? TournamentKind.Five.ScreenName(LevelTournament_Boost.Suffix) : null);
        SwitchTo(game.Device, "Robin");
        Assert.Equal((null, true), (LevelFlow.Running, UserProfile.IsMainMap));
        game.Await(EpisodeScreen.ScreenName);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_purchase_that_arrives_during_the_others_turn_waits_for_its_buyer(bool bothBuy)
    {
        using var device = new Device().StartAt(12);
        device.AddPlayer("Robin", 12);
        device.Connect("Kim");
        var pack = GoodsCatalogue.InAppData.First(product => product.Coins > 0);
        new Order(pack).Save();
        var coins = UserProfile.CoinBalance;
        SwitchTo(device, "Robin");
        if (bothBuy)
        {
            new Order(pack).Save();
            Assert.Equal((true, 120 + pack.Coins), Arrives("Robin's"));
        }

        Assert.Equal((false, UserProfile.CoinBalance), Arrives("Kim's"));
        SwitchTo(device, "Kim");
        Assert.Equal((true, coins + pack.Coins), Arrives("Kim's"));

        (bool, int) Arrives(string receipt) =>
            (InAppDataManager.Instance.Grant(new(receipt, pack.Sku)), UserProfile.CoinBalance);
    }

    private static void SwitchTo(Device device, string name)
    {
        if (SocialIdentity.MeName == name)
            return;
        FacebookManager.Logout();
        device.Connect(name);
        Assert.Equal((name, false), (SocialIdentity.MeName, DataBaseManager.IsUserChanged));
    }
}
