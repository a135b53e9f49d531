using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Wheel;
using Marrowbloom.Game.Store.Daily;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Services.Local.Till;
using Marrowbloom.Services.Testing;
using Marrowbloom.Workbench.Live;

namespace Marrowbloom.Workbench.Tests;

/// <summary>
/// A few days of the player of "live": the game keeps the rules, and each rule notices a game that doesn't.
/// </summary>
public sealed class MonthTests
{
    private static readonly Dictionary<string, Action<GameHost>> Breaks = new()
    {
        ["an error"] = host => Soon(host, () => throw new InvalidOperationException("broken")),
        ["a missing picture"] = host => Soon(host, () => host.Assets.Sprite("ui/nothing")),
        ["a missing window"] = host => Soon(host, () => StackManager.Instance.SpawnUIScreen("Nothing")),
        ["a gate that stays shut"] = host => Soon(host, () => host.Gate.Hold(host.Root)),
        ["a menu that leads nowhere"] = host => OnOpened<EpisodeScreen>(host, map => map.After(0.5, map.Close)),
        ["a window left below a level"] = host => OnOpened<BoostScreen>(host, _ =>
        {
            StackManager.Instance.SpawnUIScreen<SpinHelp>();
            LevelOpening.SpawnGameplay(UserProfile.CurrentLevel);
        }),
        ["a lost level"] = host => Soon(host, () => UserProfile.LastUnlokedLevel--),
        ["a coin from nowhere"] = host => Soon(host, () => UserProfile.ResetCoins(UserProfile.CoinBalance + 1)),
        ["a power from nowhere"] = host => Soon(host, () => UserProfile.SetPowerCount(3, 9, isPowerUsed: false)),
        ["a level that costs two lives"] = host =>
            OnOpened<GamePlayUI>(host, _ => LifeController.Instance.ReduceLife(1)),
        ["a purchase paid twice"] = host => InAppDataManager.Instance.Granted.Connect(
            host.Root, order => Soon(host, () => UserProfile.AddCoins(order.Product.Coins, false, CoinType.Purchased))),
        ["a purchase never paid"] = host => OnOpened<TillWindow>(
            host, till => till.Ended = (Action<bool>)till.Ended!.GetInvocationList()[^1]),
        ["a second box on one day"] = host => OnOpened<BoostScreen>(host, _ =>
        {
            if (StackManager.Instance.SpawnUIScreen<DailyRewards>() is DailyRewards box)
                box.IsFromLevelComplete = true;
        }),
        ["a save that is lost"] = host => host.Quitting.Connect(host.Root, () => host.Files.Delete("UserData.xml")),
        ["a call behind the gate"] = host => Soon(host, () => Gateway.SidePorts.Identity!.Fetch()),
    };

    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(2, 8, false)]
    [InlineData(3, 12, true)]
    [InlineData(4, 20, true)]
    [InlineData(5, 27, false)]
    [InlineData(6, 40, true)]
    public void A_wild_player_breaks_no_rule(int seed, int level, bool hasFaults)
    {
        var wild = new Persona { Level = level, Curiosity = 0.6, Carelessness = 0.5, Spending = 0.5 };

        var report = new Month(seed, Days: 3, hasFaults) { Persona = wild }.PlayTwice();

        Assert.Empty(report.Broken);
        Assert.Contains(GamePlayUI.ScreenName, report.Windows);
    }

    [Theory]
    [InlineData("an error", "exception: ")]
    [InlineData("a missing picture", "complaint: There is no picture")]
    [InlineData("a missing window", "complaint: There is no window")]
    [InlineData("a gate that stays shut", "stuck: for 30 s")]
    [InlineData("a menu that leads nowhere", "stuck: no way")]
    [InlineData("a window left below a level", "is forgotten below")]
    [InlineData("a lost level", "progress: fell")]
    [InlineData("a coin from nowhere", "books: coins 1,")]
    [InlineData("a power from nowhere", "books: power3")]
    [InlineData("a level that costs two lives", "books: from 5 lives to 3 lives")]
    [InlineData("a purchase paid twice", "without a reason")]
    [InlineData("a purchase never paid", "never came")]
    [InlineData("a second box on one day", "books: coins 10,")]
    [InlineData("a save that is lost", "books: the game began with")]
    [InlineData("a call behind the gate", "privacy: without consent")]
    public void A_game_that_is_broken_on_purpose_is_found_out(string fault, string finding)
    {
        var child = new Persona { Level = 25, Age = 9, Curiosity = 0.6, Spending = 1 };

        var report = new Month(Seed: 1, Days: fault.Contains("purchase") ? 12 : 3, HasFaults: false)
        { Persona = child, Meddle = Breaks[fault] }.Play();

        Assert.Contains(finding, Assert.Single(report.Broken));
    }

    [Fact]
    public void A_call_without_services_is_found_out()
    {
        var month = new Month(Seed: 1, Days: 1, HasFaults: false)
        {
            Persona = new() { Settings = [new("Services", "none")] },
            Meddle = host =>
            {
                ((Faults)host.Get<IServices>()).Rule = _ => Fault.Swallow;
                Soon(host, () => Gateway.SidePorts.Web!.Fetch(new("http://127.0.0.1/"), maxBytes: 1));
            },
        };

        Assert.StartsWith("privacy: without services", Assert.Single(month.Play().Broken));
    }

    [Fact]
    public void Two_devices_of_one_player_hold_together_what_each_has_put_in()
    {
        var buyer = new Persona { Level = 30, Spending = 1, Eagerness = 0.4 };
        var month = new Month(Seed: 3, Days: 4, HasFaults: true) { Persona = buyer, Devices = 2 };
        Assert.Empty(month.PlayTwice().Broken);

        // a coin that neither has earned
        month = month with { Meddle = host => Soon(host, AddToTheRow) };
        Assert.Contains("books: ", month.Play().Broken[0]);

        static void AddToTheRow() =>
            Gateway.Tables.Update(Tables.Profile, new(UserProfile.UniqueId), [Change.Add("Coin", 3)]);
    }

    /// <summary>Most months have no prize that waits for somebody who is away, so some are tried.</summary>
    [Fact]
    public void A_player_who_comes_back_and_finds_nothing_of_theirs_is_found_out()
    {
        var player = new Persona { Level = 45, Eagerness = 0.4 };
        var (month, broken) = Enumerable.Range(8, 12)
            .Select(seed => new Month(seed, Days: 28, HasFaults: false)
            {
                Persona = player,
                Players = 3,
                Meddle = host => DataBaseManager.OnUserChanged.Connect(host.Root, LoseDrawer),
            })
            .Select(month => (month, month.Play().Broken)).First(played => played.Broken.Count > 0);

        Assert.Contains("books: ", broken[0]);
        Assert.Empty((month with { Meddle = null }).Play().Broken);

        static void LoseDrawer() => CloudPreferences.DrawerOf(UserProfile.UniqueId).Delete();
    }

    [Fact]
    public void A_friend_who_is_gone_is_found_out()
    {
        var starts = 0;
        var month = new Month(Seed: 8, Days: 12, HasFaults: false)
        {
            Persona = new() { Level = 45 },
            Players = 1,
            Meddle = host => FacebookManager.Friends.OnListReceived.Connect(host.Root, LoseOne),
        };

        Assert.StartsWith("progress: friends are gone: 1", Assert.Single(month.Play().Broken));

        void LoseOne()
        {
            var friends = (List<PlayingFriendsData>)FacebookManager.Friends.Playing;
            if (++starts > 5 && friends.Count > 0)
                friends.RemoveAt(0);
        }
    }

    [Fact]
    public void A_month_that_does_not_follow_from_its_seed_is_found_out()
    {
        ulong starts = 0;
        var month = new Month(Seed: 1, Days: 1, HasFaults: false)
        { Persona = new() { Level = 25 }, Meddle = host => host.Effects.Seed(starts++) };

        Assert.StartsWith("seed: ", Assert.Single(month.PlayTwice().Broken));
    }

    private static void Soon(GameHost host, Action action) => host.Root.After(10, action);

    private static void OnOpened<T>(GameHost host, Action<T> action) where T : Window =>
        StackManager.Instance.Opened.Connect(host.Root, window =>
        {
            if (window is T meant)
                action(meant);
        });
}
