using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Social.Connect;
using Marrowbloom.Game.Store.Lives;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Social;

public sealed class AccountLinkTests : IDisposable
{
    private const int Hammer = 1;
    private const int Bomb = 8;

    private readonly Device _game = new();

    private static (int Level, int Stars, int Coins) Progress =>
        (UserProfile.LastUnlokedLevel, UserProfile.LevelDetails.Sum(level => level.LevelStar), UserProfile.CoinBalance);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_second_copy_gets_the_progress_of_its_name_and_another_name_is_a_friend()
    {
        _game.StartAt(12).Connect("Ann");
        using var same = new Device(_game).StartAt(1);
        same.Connect("Ann");
        Assert.Equal((12, 22, 115), Progress);

        using var other = new Device(_game).StartAt(1);
        other.Connect("Bob");
        var ann = Assert.Single(FacebookManager.Friends.Playing, friend => friend.Name == "Ann");
        Assert.Equal(12, ann.LastUnlockedLevel);
        FacebookManager.Requests.SendAppRequest(RequestKind.SendLife, [ann]);
        other.Settle();

        _game.Host.Run(5);
        _game.Host.Away(60);
        _game.ReadInbox();
        Assert.Contains(FacebookManager.Requests.Received, request => request.Sender.Name == "Bob");
    }

    /// <summary>Both were played by themselves: whichever is further or richer, one player comes of them.</summary>
    [Theory]
    [InlineData(12, 100, 20, 100, 115)]
    [InlineData(12, 500, 20, 20, 515)]
    [InlineData(12, 500, 12, 20, 515)]
    [InlineData(12, 20, 12, 500, 500)]
    [InlineData(20, 20, 12, 500, 500)]
    public void A_second_device_that_was_played_joins_its_account(
        int level, int coins, int secondLevel, int secondCoins, int kept)
    {
        _game.StartAt(level);
        UserProfile.ResetCoins(coins);
        UserProfile.AddPowers(Hammer, 3);
        _game.Connect("Ann");
        var id = UserProfile.UniqueId;
        using var second = new Device(_game).StartAt(secondLevel);
        UserProfile.ResetCoins(secondCoins);
        UserProfile.AddPowers(Bomb, 4);
        second.Connect("Ann");
        second.Sync();
        AssertIsPlayer();

        _game.Start().Settle();
        AssertIsPlayer();
        second.Start().Settle();
        AssertIsPlayer();

        using var third = new Device(_game).Start();
        third.Settle().OpenMap();
        third.Connect("Ann");
        AssertIsPlayer();

        void AssertIsPlayer() => Assert.Equal(
            (Math.Max(level, secondLevel), kept, 3, 4, id),
            (Progress.Level, Progress.Coins, UserProfile.GetPowerCount(Hammer), UserProfile.GetPowerCount(Bomb),
                UserProfile.UniqueId));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_login_keeps_the_game_covered_until_its_sync_has_ended(bool isKnown)
    {
        _game.StartAt(3).AddPlayer("Ann", isKnown ? 12 : 0);
        _game.Open(LifeScreen.ScreenName); // from here, too, friends are asked
        var isCovered = false;
        _game.Faults.Rule = call =>
        {
            if (call is { Operation: "Query", Target: "mw_leveldata" })
                isCovered = DataBaseManager.Signs.IsOverlayUp;
            return null;
        };
        Assert.True(_game.Connect("Ann"));
        Assert.Equal((true, true), (isCovered, _game.Host.Gate.IsOpen));
    }

    [Fact]
    public void An_operators_coins_are_paid_once_to_an_account_that_a_further_device_joins()
    {
        _game.StartAt(12).Connect("Ann");
        _game.Put("CoinsToAdd", 500);
        using var second = new Device(_game).StartAt(20);
        second.Connect("Ann");
        second.Sync();
        Assert.Equal((20, 615), (Progress.Level, Progress.Coins));
        _game.Start().Settle();
        Assert.Equal((20, 615), (Progress.Level, Progress.Coins));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_lost_the_preferences_is_no_second_player_of_their_own_account(bool wasLoggedOut)
    {
        _game.StartAt(12).Connect("Ann");
        UserProfile.AddCoins(1600, shouldUpdateAWS: true, CoinType.Purchased);
        _game.Sync();
        var (progress, id) = (Progress, UserProfile.UniqueId);
        if (wasLoggedOut)
            FacebookManager.Logout();
        _game.Settle().Host.Quit();
        foreach (var copy in Directory.GetFiles(_game.Folder, "Preferences*"))
            File.Delete(copy);
        _game.Start().Settle().OpenMap();
        Assert.False(ConnectButton.IsRewarded);
        _game.Connect("Ann");
        _game.Sync();
        Assert.Equal((progress, id), (Progress, UserProfile.UniqueId));
    }

    /// <summary>Else the account would have two players, and the next device might get the one left behind.</summary>
    [Fact]
    public void A_write_that_a_login_overtakes_leaves_the_guests_row_without_the_account()
    {
        _game.StartAt(12).AddPlayer("Ann", 12);
        var guest = UserProfile.UniqueId;
        _game.Faults.Rule = call =>
        {
            if (call is { Operation: "Query", Target: "mw_userprofile" })
                _game.Host.Post(() => DataBaseManager.UpdateUserProfileData());
            return call is { Operation: "Load", Rows: [var key] } && key.Text("Unique_Id") == guest
                ? Fault.Delay(1) : null;
        };
        Assert.True(_game.Connect("Ann"));
        Assert.NotEqual(guest, UserProfile.UniqueId);
        Assert.Equal(SocialIdentity.DefaultId, _game.Cloud.Load(Tables.Profile, new(guest))!.Text("FB_Id"));
    }

    [Fact]
    public void A_second_device_of_the_player_offers_their_name_at_the_login()
    {
        _game.StartAt(12).Connect("Ann");
        var id = UserProfile.UniqueId;
        using var second = new Device(_game).Start();
        UserProfile.UniqueId = id;
        second.Settle().OpenMap();
        StackManager.Instance.Open<IConnectWindow>();
        second.Host.Run(1.5);
        second.Tap("Connect");
        second.Settle();
        Assert.Equal(("Ann", id), (SocialIdentity.MeName, UserProfile.UniqueId));
    }

    [Fact]
    public void A_new_copy_does_not_cost_an_account_on_level_1_its_coins()
    {
        _game.StartAt(1).AddPlayer("Ann", 1);
        _game.Connect("Ann");
        Assert.Equal((10, 10), (Progress.Coins, _game.ProfileRow!.Int("Coin")));
    }

    [Fact]
    public void The_furthest_player_of_an_account_is_joined_also_when_the_first_sync_fails()
    {
        _game.Rewire = (ports, _) => ports with { Tables = new EmptyLastPage(ports.Tables!) };
        _game.StartAt(3).AddPlayer("Ann", 45);
        _game.AddPlayer("Ann", 30);
        // the login looks at each player's row before the sync does
        var seen = new HashSet<string>();
        _game.Faults.Rule = call => call is { Operation: "Load", Target: "mw_userprofile", Rows: [var key] }
            && !seen.Add(key.Text("Unique_Id")) ? Fault.Fail : null;
        Assert.True(_game.Connect("Ann"));
        Assert.Equal(3, Progress.Level);
        _game.Start().Settle();
        Assert.Equal((45, 450, "local-1:Ann-45"), (Progress.Level, Progress.Coins, UserProfile.UniqueId));
    }

    [Theory]
    [InlineData(30, 300)]
    [InlineData(0, -1)]
    public void Another_account_switches_players_and_going_back_brings_the_first_one_back(int level, int coins)
    {
        _game.Start();
        var startCoins = UserProfile.CoinBalance;
        ProfilePreferences.GameUserName.Value = "Annie";
        _game.StartAt(12).Connect("Ann");
        _game.AddPlayer("Bob", level);
        FacebookManager.Logout();
        Device.Reach(14); // not uploaded yet
        var (first, firstId, changes) = (Progress, UserProfile.UniqueId, 0);
        DataBaseManager.OnUserChanged.Connect(_game.Host.Root, () => changes++);
        _game.Open(BoostScreen.ScreenName);

        _game.Connect("Bob");
        Assert.Equal(
            (1, Math.Max(1, level), level > 0 ? coins : startCoins), (changes, Progress.Level, Progress.Coins));
        Assert.NotEqual(firstId, UserProfile.UniqueId);
        Assert.Equal((EpisodeScreen.ScreenName, true), (_game.Top, _game.Host.Gate.IsOpen));
        Assert.Equal(0, _game.Host.Root.All<EpisodeScrollManager>()[0].SideOf(Progress.Level));

        FacebookManager.Logout();
        Assert.NotEqual("Annie", UserProfile.GetUserName());
        _game.Connect("Ann");
        Assert.Equal((first, firstId), (Progress, UserProfile.UniqueId));
    }

    [Theory]
    [InlineData("Put")]
    [InlineData("Query")]
    public void A_switch_whose_upload_or_lookup_fails_changes_nothing(string failing)
    {
        _game.StartAt(12).Connect("Ann");
        _game.AddPlayer("Bob", 30);
        FacebookManager.Logout();
        Device.Reach(14);
        var before = (Progress, SocialIdentity.MeId, UserProfile.UniqueId);
        _game.Faults.Rule = call =>
            call.Operation == failing && (failing == "Put" || call.Target == "mw_userprofile") ? Fault.Fail : null;
        Assert.False(_game.Connect("Bob"));
        Assert.Equal(before, (Progress, SocialIdentity.MeId, UserProfile.UniqueId));
        Assert.Equal((before.MeId, false), (_game.ProfileRow!.Text("FB_Id"), Gateway.Social.State.IsLoggedIn));

        _game.Faults.Rule = _ => null;
        Assert.True(_game.Connect("Bob"));
        Assert.Equal(30, Progress.Level);
    }

    /// <summary>The cross comes while the account is looked up, and later while the former player is uploaded.</summary>
    [Theory]
    [InlineData(16)]
    [InlineData(30)]
    public void Who_gives_up_a_slow_login_plays_on_as_if_there_had_been_none(int seconds)
    {
        _game.StartAt(12).Connect("Ann");
        _game.AddPlayer("Bob", 30);
        FacebookManager.Logout();
        _game.Faults.Rule = call => call.Operation == "LogIn" ? null : Fault.Delay(12);
        var window = _game.BeginToConnect("Bob");
        _game.Host.Run(seconds);
        _game.Host.TapPicture("ui/round-close");
        _game.Host.Run(1);
        Assert.Equal((false, EpisodeScreen.ScreenName, true), (window.IsOpen, _game.Top, _game.Host.Gate.IsOpen));

        var id = UserProfile.UniqueId;
        Device.Reach(14);
        UserProfile.AddCoins(50, shouldUpdateAWS: false, CoinType.Free);
        _game.Host.Run(200);
        Assert.Equal((14, 165), (Progress.Level, Progress.Coins));
        Assert.Equal((id, false), (UserProfile.UniqueId, Gateway.Social.State.IsLoggedIn));

        _game.Faults.Rule = _ => null;
        Assert.True(_game.Connect("Bob"));
        Assert.Equal(30, Progress.Level);
        FacebookManager.Logout();
        _game.Connect("Ann");
        Assert.Equal((14, 165), (Progress.Level, Progress.Coins));
    }

    /// <summary>Else it would ask on the bare map, and the next login would silently be the one named there.</summary>
    [Fact]
    public void A_login_given_up_before_the_network_asks_for_a_name_asks_no_more()
    {
        _game.Start().Faults.Rule = call =>
            call is { Port: "Social", Operation: "Initialise" } ? Fault.Hold(18) : null;
        _game.OpenMap();
        StackManager.Instance.Open<IConnectWindow>();
        _game.Host.Run(16);
        _game.Host.TapPicture("ui/round-close");
        _game.Host.Run(5);
        Assert.Equal(EpisodeScreen.ScreenName, _game.Top);
    }

    /// <summary>The cover goes after 15 s. Nothing of what is won and bought then is lost, or anybody else's.</summary>
    [Fact]
    public void Who_plays_while_a_slow_switch_still_brings_their_levels_keeps_all()
    {
        _game.StartAt(12).Connect("Ann");
        _game.AddPlayer("Bob", 30);
        FacebookManager.Logout();
        var (isSlow, levelsAskedAt) = (false, double.MaxValue);
        _game.Faults.Rule = call =>
        {
            isSlow |= DataBaseManager.IsUserChanged;
            if (isSlow && call is { Operation: "Query", Target: "mw_leveldata" })
                levelsAskedAt = Math.Min(levelsAskedAt, _game.Host.Clock.Game);
            return isSlow ? Fault.Delay(19) : null;
        };
        _game.BeginToConnect("Bob");
        Assert.True(_game.Host.RunUntil(() => DataBaseManager.IsUserChanged && _game.Host.Gate.IsOpen));
        _game.Tap("OK");
        _game.WinUpToBonus(1);
        UserProfile.AddCoins(7, shouldUpdateAWS: true, CoinType.Free);
        Assert.Equal((1, true), (Progress.Level, DataBaseManager.IsSyncInProgress));

        // a purchase that waits for its answer is not uncovered by the end of the login's sync
        Assert.True(_game.Host.RunUntil(() => _game.Host.Clock.Game > levelsAskedAt + 15));
        CoinCheck.CheckCoinsOnServer(_game.Host.Root, () => { });
        Assert.True(_game.Host.RunUntil(() => !DataBaseManager.IsUserChanged));
        _game.Host.Run(0.5);
        Assert.True(DataBaseManager.Signs.IsOverlayUp);

        _game.Faults.Rule = _ => null;
        _game.Host.Run(30);
        Assert.Equal((30, 307), (Progress.Level, Progress.Coins));
        Assert.True(UserProfile.GetLevelData(1)!.LevelScore > 5001);
        _game.Start().Settle().OpenMap();
        FacebookManager.Logout();
        _game.Connect("Ann");
        Assert.Equal((12, 115, 1001), (Progress.Level, Progress.Coins, UserProfile.GetLevelData(1)!.LevelScore));
    }

    /// <summary>Else the player who begins anew would be taken out of a level, and become somebody else.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_login_during_which_the_game_is_killed_has_never_been(bool isOfflineAtStart)
    {
        _game.StartAt(12).Connect("Ann");
        _game.AddPlayer("Bob", 30);
        FacebookManager.Logout();
        var before = (Progress, SocialIdentity.MeId, UserProfile.UniqueId);
        _game.Faults.Rule = call => call.Operation == "LogIn" ? null : Fault.Delay(6);
        _game.BeginToConnect("Bob");
        Assert.True(Gateway.Social.State.IsLoggedIn);
        _game.Start().Faults.Rule = call =>
            isOfflineAtStart && call is { Port: "Social", Operation: "Initialise" } ? Fault.Fail : null;
        _game.Settle();
        Assert.Equal(before, (Progress, SocialIdentity.MeId, UserProfile.UniqueId));
        Assert.Equal((false, true), (Gateway.Social.State.IsLoggedIn, DataBaseManager.IsSyncBefore));

        _game.Faults.Rule = _ => null;
        _game.OpenMap();
        Assert.True(_game.Connect("Ann"));
        Assert.Equal(before, (Progress, SocialIdentity.MeId, UserProfile.UniqueId));
        FacebookManager.Logout();
        Assert.True(_game.Connect("Bob"));
        Assert.Equal(30, Progress.Level);
    }

    [Fact]
    public void What_is_gained_while_another_account_is_looked_up_is_not_wiped()
    {
        _game.StartAt(12).Connect("Ann");
        FacebookManager.Logout();
        var isGiven = false;
        _game.Faults.Rule = call =>
        {
            if (isGiven || call is not { Operation: "Query", Target: "mw_userprofile" })
                return null;
            isGiven = true;
            _game.Host.Post(() => UserProfile.AddCoins(50, shouldUpdateAWS: false, CoinType.Free));
            return Fault.Delay(1);
        };
        Assert.True(_game.Connect("Bob"));
        FacebookManager.Logout();
        _game.Connect("Ann");
        Assert.Equal((12, 165), (Progress.Level, Progress.Coins));
    }

    [Fact]
    public void A_level_won_while_the_former_player_is_uploaded_stops_the_switch()
    {
        _game.StartAt(12).Connect("Ann");
        FacebookManager.Logout();
        var isWon = false;
        _game.Faults.Rule = call =>
        {
            if (isWon || call is not { Operation: "Update", Target: "mw_userprofile" })
                return null;
            isWon = true;
            var record = new LevelData { LevelNo = 12, LevelScore = 5000, LevelStar = 3 };
            _game.Host.Post(() => UserProfile.UpdateLevelData(record));
            return Fault.Delay(1);
        };
        Assert.False(_game.Connect("Bob"));
        Assert.True(_game.Connect("Bob"));
        FacebookManager.Logout();
        _game.Connect("Ann");
        Assert.Equal(5000, UserProfile.GetLevelData(12)!.LevelScore);
    }

    [Theory]
    [InlineData("NA", "1", 3)]
    [InlineData("ad-7", "555", 3)]
    [InlineData("ad-7", "1", 20)]
    public void An_advertising_id_adopts_only_a_player_without_an_account(string adId, string socialId, int level)
    {
        _game.StartAt(3).PlayElsewhere("local-1:old", 20, 5, socialId);
        _game.Cloud.Update(Tables.Profile, new("local-1:old"), [Change.Set("AdvertisingId", adId)]);
        AccountLink.CheckIfUserWithAdIdExist(adId);
        _game.Settle();
        Assert.Equal((level, true), (Progress.Level, _game.Host.Gate.IsOpen));
    }

    private sealed class EmptyLastPage(ITables tables) : ITables
    {
        private static readonly Key End = new("end");

        public Answer<Page> Query(Query query, Key? after = null) => after == End
            ? Answer.Of(new Page([], null))
            : tables.Query(query, after).Map(page => page with { Next = page.Next ?? End });

        public Answer<Row?> Load(Table table, Key key) => tables.Load(table, key);

        public Answer<Done> Save(Table table, Row row) => tables.Save(table, row);

        public Answer<Done> Put(Table table, IReadOnlyList<Row> rows) => tables.Put(table, rows);

        public Answer<Done> Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null) =>
            tables.Update(table, key, changes, onlyIf);

        public Answer<Page> Scan(Table table, IReadOnlyList<Test> filter, Key? after = null) =>
            tables.Scan(table, filter, after);
    }
}
