using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Services.Tests.Remote;

public sealed class RemoteSideTests(LoopbackCloud servers)
{
    private static EpisodeScrollManager ShownMap => GameHost.Current.Root.All<EpisodeScrollManager>().Single();

    [Fact]
    public void Progress_follows_the_player_through_the_real_clients_onto_the_shown_map()
    {
        string id;
        using (var first = NewDevice().Start())
        {
            Device.Reach(40);
            UserProfile.ResetCoins(500);
            first.Settle();
            id = UserProfile.UniqueId;
        }

        using var second = NewDevice().Start();
        Device.Reach(12);
        UserProfile.UniqueId = id;
        second.Faults.Rule = call => call.Target == Tables.Profile.Name ? Fault.Delay(1) : null;
        second.OpenMap();
        Assert.Equal((12, 0), (UserProfile.LastUnlokedLevel, ShownMap.ButtonOf(12)!.Stars));
        second.Settle();
        Assert.Equal(
            (40, 500, 40), (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance, UserProfile.LevelDetails.Count));
        Assert.Equal((2, 0), (ShownMap.ButtonOf(39)!.Stars, ShownMap.SideOf(40)));
        Assert.True(DataBaseManager.IsSyncBefore && second.Host.Gate.IsOpen);

        // neither friends nor prizes are set up, which is no fault; another test may have seeded the constant for prizes
        Assert.All(second.Log, line => Assert.StartsWith("UId: ", line));
    }

    [Fact]
    public void An_episode_arrives_through_the_real_clients_and_is_played()
    {
        var publish = new Published(servers.Operate());
        publish.Episode(84);
        publish.Announce(2520);
        using var device = NewDevice().Start();
        Device.Reach(1);
        SamplePlayer.Reach(2490);
        UserProfile.UpdateLevelData(new() { LevelNo = 2490, LevelScore = 100, LevelStar = 1 });
        device.Start().Faults.Rule = call => call.Port == "Objects" ? Fault.Delay(1) : null;
        device.OpenMap();
        Assert.Equal(83, ShownMap.Map.Sections);
        device.Host.Run(20);
        Assert.Equal((2520, 84, 2491), (UserProfile.TotalLevels, ShownMap.Map.Sections, UserProfile.LastUnlokedLevel));
        Assert.StartsWith("Runtime_", device.Win(2491));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_settings_or_on_a_dead_port_the_game_plays_as_offline(bool hasSettings)
    {
        var dead = $"http://127.0.0.1:{LoopbackCloud.FreePort()}";
        VerificationDetails[] settings = !hasSettings ? [] :
        [
            new("IdentityPoolTest", $"us-east-1:{Guid.Empty}"),
            .. new[] { "IdentityUrl", "TablesUrl", "ObjectsUrl", "WebHost" }.Select(
                name => new VerificationDetails(name, dead)),
        ];
        var log = new List<string>();
        var host = new GameHost(new HostOptions { Log = log.Add });
        host.Provide<IServices>(new GameServices());
        SamplePlayer.TellAge();
        GameStart.Begin(host, [new("Services", "remote"), .. settings, .. KeyManager.PackagedFields(host.Assets)]);
        host.Run(10);
        var coins = UserProfile.CoinBalance;
        UserProfile.AddCoins(25, shouldUpdateAWS: true, CoinType.Free);
        CoinCheck.CheckCoinsOnServer(StackManager.Instance.PeekScreen()!, () => Assert.Fail("no cloud has answered"));
        host.Run(2);

        Assert.Equal(coins + 25, UserProfile.CoinBalance);
        Assert.IsAssignableFrom<IMessageWindow>(StackManager.Instance.PeekScreen());
        Assert.True(host.Gate.IsOpen && !DataBaseManager.IsSyncInProgress);
        Assert.Equal(hasSettings ? 0 : 1, log.Count(line => line == "The setting IdentityPoolTest is missing."));
    }

    [Fact]
    public void Requests_are_escaped_stay_below_their_site_and_follow_no_redirect()
    {
        var seen = new List<string>();
        using var site = new LoopbackSite((request, body) =>
        {
            seen.Add($"{request.HttpMethod} {request.RawUrl} {body}".TrimEnd());
            return request.RawUrl!.EndsWith("moved", StringComparison.Ordinal) ? (302, "/elsewhere") : (200, "12345");
        });
        using var game = new ServedGame(settings:
        [
            new("Services", "remote"), new("WebHost", site.Address + "maker"), new("ImageHost", "http://plain.invalid"),
        ]);
        Reply<WebReply> Send(WebRequest request) => game.ReplyTo(Gateway.Web.Send(request));

        var post =
            new WebRequest(Site.Maker, Verb.Post, "a b/c?d") { Query = [("q", "1&2")], Form = [("to", "a+b@c")] };
        Assert.Equal("12345", Send(post).Value.Text);
        Assert.Equal(302, Send(new(Site.Maker, Verb.Get, "moved")).Value.Status);
        Assert.Equal(["POST /maker/a%20b/c%3Fd?q=1%262 to=a%2Bb%40c", "GET /maker/moved"], seen);

        Assert.False(Send(new(Site.Maker, Verb.Get, "../up")).IsOk);
        Assert.False(Send(post with { Headers = [("Key", "a\r\nOther: b")] }).IsOk);
        Assert.Contains("https", Send(new(Site.Images, Verb.Get, "a")).Error);
        Assert.False(game.ReplyTo(Gateway.Web.Fetch(new(site.Address + "picture"), 100)).IsOk);
        Assert.Equal(2, seen.Count);
        Assert.False(Send(post with { MaxBytes = 4 }).IsOk);
    }

    [Theory]
    [InlineData("a body")]
    [InlineData("pages")]
    public void A_table_without_end_is_an_error(string what)
    {
        var pages = 0;
        using var site = new LoopbackSite((_, _) => (200, what == "pages"
            ? $$"""{"Items":[],"LastEvaluatedKey":{"ConstantName":{"S":"{{++pages}}"} } }"""
            : $$"""{"Items":[],"More":"{{new string('x', 9 << 20)}}"}"""));
        using var game = new ServedGame(settings: [new("TablesUrl", site.Address), .. servers.Settings]);
        var reply = game.ReplyTo(Gateway.Tables.ScanAll(Tables.Constants));
        Assert.Contains(what == "pages" ? "no end" : "buffer", reply.Error);
        Assert.InRange(pages, 0, 1000);
    }

    [Fact]
    public void A_player_whose_clock_is_hours_ahead_reaches_the_cloud()
    {
        var end = DateTimeOffset.UtcNow.AddHours(-2).ToUnixTimeSeconds();
        using var site = new LoopbackSite((request, _) => (200, request.Headers["X-Amz-Target"]!.Split('.')[1] switch
        {
            "GetId" => $$"""{"IdentityId":"us-east-1:{{Guid.Empty}}"}""",
            "GetCredentialsForIdentity" =>
                $$$"""{"Credentials":{"AccessKeyId":"a","SecretKey":"b","SessionToken":"c","Expiration":{{{end}}}}}""",
            _ => "{}",
        }));
        using var game = new ServedGame(settings:
        [
            new("Services", "remote"), new("IdentityPoolTest", $"us-east-1:{Guid.Empty}"),
            new("IdentityUrl", site.Address), new("TablesUrl", site.Address),
        ]);
        Assert.Null(game.Await(Gateway.Tables.Load(Tables.Profile, new("me"))));
    }

    [Fact]
    public void The_makers_scripts_are_asked_as_their_operators_are_told()
    {
        var seen = new List<string>();
        using var site = new LoopbackSite((request, body) =>
        {
            seen.Add($"{request.HttpMethod} {request.RawUrl} {body}".TrimEnd());
            return (200, request.HttpMethod == "GET" ? "2027-01-05 12:30:00" : "true");
        });
        using var game = new ServedGame(settings: [new("Services", "remote"), new("WebHost", site.Address)]);
        Assert.Equal("2027-01-05 12:30:00", game.Await(MakerScripts.ServerTime()));
        Assert.True(game.Await(MakerScripts.VerificationMail("ann@example.com")));
        Assert.True(game.Await(MakerScripts.NewPasswordMail("ann@example.com")));

        var page = File.ReadAllText(Path.Combine(ContentFolder.Find(), "..", "..", "docs", "operating.md"));
        Assert.Equal(3, seen.Count);
        Assert.All(seen, request => Assert.Contains($"`{request}`", page));
    }

    [Fact]
    public void A_page_in_place_of_a_scripts_answer_sends_no_mail()
    {
        using var site = new LoopbackSite((_, _) => (200, "\n<!DOCTYPE html><script async=true></script>Welcome!"));
        using var game = new ServedGame(settings: [new("Services", "remote"), new("WebHost", site.Address)]);
        Assert.False(game.ReplyTo(MakerScripts.VerificationMail("ann@example.com")).IsOk);
    }

    [Theory]
    [InlineData("none", "true")]
    [InlineData("local", "true")]
    [InlineData("local", "false")]
    public void The_creators_sites_are_reached_from_any_side_but_only_by_a_creator(string side, string withCreator)
    {
        using var site = new LoopbackSite((_, _) => (200, "level"));
        using var game = new ServedGame(
            settings: [new("Services", side), new("withCreator", withCreator), new("LevelLocation", site.Address)]);
        var reply = game.ReplyTo(Gateway.Web.Send(new(Site.CreatorLevels, Verb.Get, "Level-1.xml")));
        Assert.Equal(withCreator == "true", reply.IsOk);
    }

    private Device NewDevice()
    {
        var settings = servers.Settings;
        var device = new Device();
        device.Settings.AddRange(settings);
        return device;
    }
}
