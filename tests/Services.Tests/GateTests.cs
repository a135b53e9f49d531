using System.Text;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Services.Tests;

public sealed class GateTests
{
    private static readonly Key Player = new("player");

    [Theory]
    [InlineData("none")]
    [InlineData("unknown side")]
    [InlineData("child")]
    [InlineData("consent window dismissed")]
    [InlineData("switch off")]
    [InlineData("offline")]
    public void A_closed_gate_answers_with_errors_and_lets_nothing_through(string why)
    {
        using var game = new ServedGame(settings: why switch
        {
            "none" => [new("Services", "none")],
            "unknown side" => [new("Services", "lokal")],
            "switch off" => [new("AWSSync", "false")],
            "offline" => [new("Services", "remote")],
            _ => [],
        });
        game.Host.Device = game.Host.Device with { IsOnline = why != "offline" };
        AppPreferences.UserAge.Value = why == "child" ? Constants.ChildMaxAge : 30;
        Consent.Instance.UserAgeFetched();
        AppPreferences.PersionalizeEnabled.Value = why != "consent window dismissed";

        Assert.False(game.ReplyTo(Gateway.Tables.Load(Tables.Profile, Player)).IsOk);
        Assert.False(game.ReplyTo(Gateway.Objects.List(Location.Content(), "")).IsOk);
        Assert.False(game.ReplyTo(Gateway.Identity.Fetch()).IsOk);
        Assert.False(game.ReplyTo(MakerScripts.ServerTime()).IsOk);
        Assert.False(game.ReplyTo(Gateway.Social.Initialise()).IsOk);
        Gateway.Social.LogEvent("won");
        game.Host.Run(30);
        Assert.DoesNotContain(game.Faults.Calls, call => call.Port is not ("Purchases" or "Adverts"));
        Assert.Equal(why == "unknown side", game.Log.Any(line => line.Contains("lokal")));
    }

    [Fact]
    public void A_reply_comes_once_in_a_later_step_and_silence_ends_after_twenty_seconds()
    {
        using var game = new ServedGame();
        var owner = new GameObject(game.Host.Root);
        var heard = new List<bool>();
        Gateway.Tables.Load(Tables.Profile, Player).Then(owner, reply => heard.Add(reply.IsOk));
        Assert.Empty(heard);

        game.Faults.Rule = _ => Fault.Delay(25);
        Gateway.Tables.Load(Tables.Profile, Player).Then(owner, reply => heard.Add(reply.IsOk));
        game.Host.Run(19.9);
        Assert.Equal([true], heard);
        game.Host.Run(10);
        Assert.Equal([true, false], heard);

        game.Faults.Rule = _ => throw new InvalidOperationException("a broken port");
        Assert.Equal("a broken port", game.ReplyTo(Gateway.Identity.Fetch()).Error);
    }

    [Fact]
    public void In_a_window_calls_are_done_in_order_off_the_games_thread_and_answered_on_it()
    {
        using var game = new ServedGame(options: new HostOptions { IsHeadless = false });
        var row = new Row { ["Unique_Id"] = "player" };
        for (var coins = 1; coins <= 50; coins++)
        {
            row["Coin"] = coins;
            Gateway.Tables.Save(Tables.Profile, row);
        }

        row["Coin"] = -1;
        var load = Gateway.Tables.Load(Tables.Profile, Player);
        var worker = game.Services.Local!.Worker.Run(() => Environment.CurrentManagedThreadId);
        var heardOn = 0;
        worker.Watch(_ => heardOn = Environment.CurrentManagedThreadId);
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                game.Host.Step(0);
                return worker.HasArrived;
            },
            TimeSpan.FromMinutes(1)));

        Assert.Equal(50, load.Reply.Value!.Int("Coin"));
        Assert.Equal(Environment.CurrentManagedThreadId, heardOn);
        Assert.NotEqual(heardOn, worker.Reply.Value);
    }

    [Fact]
    public void Downloads_fetch_four_at_a_time_try_three_times_and_keep_only_what_is_sound()
    {
        using var game = new ServedGame();
        var where = Location.OfferBanners("test");
        var dot = Convert.FromBase64String(
            "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==");
        string[] sound = ["1.png", "2.png", "3.png", "4.png", "5.png"];
        foreach (var name in sound)
            game.Services.Local!.Cloud.Objects.Put(where.Bucket, where.KeyOf(name), dot);
        game.Services.Local!.Cloud.Objects.Put(where.Bucket, where.KeyOf("text.png"), Encoding.UTF8.GetBytes("<html>"));
        var shelf = new PictureShelf("Banners");
        string[] wanted = [.. sound, "1.png", "", "../x", "text.png", "missing.png"];

        var asked =
            game.Faults.Calls.Where(call => call.Port == "Objects").Select(call => call.Target["test/".Length..]);
        game.Faults.Rule = _ => asked.Count() == 1 ? Fault.Fail : Fault.Delay(2);
        var pass = Downloads.Fetch(shelf, where, wanted);
        game.Host.Run(0.5);
        Assert.Equal(4, asked.Count());
        Assert.Equal(sound, game.Await(pass));
        Assert.Equal(
            ["1.png 2", "2.png 1", "3.png 1", "4.png 1", "5.png 1", "missing.png 3", "text.png 1"],
            asked.CountBy(name => name).Select(tries => $"{tries.Key} {tries.Value}").Order());
        Assert.NotNull(shelf.Read("5.png"));

        game.Faults.Calls.Clear();
        Assert.Equal(sound, game.Await(Downloads.Fetch(shelf, where, sound)));
        Assert.Empty(asked);
    }
}
