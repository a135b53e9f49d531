using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Profile;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Game.Tournaments.Prize.Windows;
using Marrowbloom.Game.Tournaments.Slot;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Local.HouseAdverts;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Tournaments;

public sealed class PrizeTournamentTests
{
    private const string BrokenJson = "{\"prizes\": [";

    private static GameOnController Client => GameOnController.Instance;

    [Theory]
    [InlineData(51, "02d:03h")]
    [InlineData(23, "23:00:00")]
    public void Its_time_is_told_in_days_and_hours_while_a_day_is_left(int hours, string text) =>
        Assert.Equal(text, Numbers.Days(TimeSpan.FromHours(hours)));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_client_enters_sends_restarts_and_claims(bool isOverHttp)
    {
        Device device = null!;
        using var server = new LoopbackPrizes(() => device.Side);
        using var game = new RankingGame("2026-06-12", prepare: prepared =>
        {
            device = prepared;
            device.Settings.Add(new("DevelopmentBuild", "true")); // which logs the most
            if (isOverHttp)
                server.Join(device);
        });
        Assert.Equal((GameOnPhase.Upcoming, 4), (Client.Phase, Client.PrizeDetails.Count));
        game.Restart(RankingGame.Day);
        game.OpenMap();
        game.Await(GameOnBlastTournament.ScreenName);
        game.Host.TapText("Join");
        game.Await(BoostScreen.ScreenName);
        Earn(game, 30);
        var match = GameOnPreferences.MatchId.Value;
        game.Restart();
        Assert.Equal((true, match, 30), (Client.IsRunning, GameOnPreferences.MatchId.Value, ScoreAtService(game)));

        Earn(game, 70);
        game.Restart(3 * RankingGame.Day);
        game.Run(70);
        var bombs = UserProfile.GetPowerCount(8);
        game.OpenMap();
        Assert.Equal(30, ((RankingWindow)game.Await(GameOnLeaderBoardController.ScreenName)).Entries!.Count);
        game.Await(GameOnBlastTournament_winner.ScreenName);
        game.Host.TapText("Claim");
        game.Run(5);
        Assert.Equal((bombs + 1, GameOnPhase.None), (UserProfile.GetPowerCount(8), Client.Phase));
        Assert.Equal(isOverHttp, server.Requests > 0);

        Assert.Contains(game.Device.Log, line => line.Contains("Leaderboard Json", StringComparison.Ordinal));

        // the local service's tokens and keys are 48 hex digits
        var row = game.Device.Cloud.Load(Tables.PrizePlayers, new(UserProfile.UniqueId))!;
        Assert.False(row.Has("MatchId"));
        Assert.DoesNotMatch("[0-9A-F]{48}", string.Join(' ', game.Device.Log.Append(row.ToString())));
    }

    [Theory]
    [InlineData("leaderboard")]
    [InlineData("enter")]
    [InlineData("score")]
    public void Points_arrive_once_whatever_happens_to_a_request(string request)
    {
        using var game = Entered();
        foreach (var fault in new[] { Fault.Fail, Fault.Swallow, Fault.LoseReply, Fault.FailReply, Fault.Delay(5) })
        {
            game.Device.Faults.Rule = call => call.Target.EndsWith(request, StringComparison.Ordinal) ? fault : null;
            Earn(game, 10);
            Earn(game, 10);
            game.Run(45);
        }

        game.Device.Faults.Rule = _ => null;
        Assert.Equal((100, 100), (ScoreAtService(game), Client.Score));
    }

    [Fact]
    public void A_won_level_shows_the_total_of_the_blast_tournament_before_the_prize_tournaments()
    {
        using var game = Entered();
        SlotTournaments.Blast.Time.Start(TimeSpan.FromHours(1));
        SlotTournaments.Blast.IncreamentTournamentScore(40);
        game.Win();
        var result = game.Await(LevelComplete.ScreenName);
        game.Run(5);
        Assert.Equal((43, 3), (SlotTournaments.Blast.Score, Client.Score));
        Assert.Contains(result.Object.All<UiText>(), text => text.Text == "43");
    }

    [Fact]
    public void A_list_that_arrives_below_a_full_screen_is_shown_afterwards()
    {
        using var game = Entered();
        Earn(game, 1200);
        var ranking = (RankingWindow)StackManager.Instance.SpawnUIScreen<GameOnLeaderBoardController>()!;
        var screen = StackManager.Instance.SpawnUIScreen<TipWindow>()!;
        game.Run(1);
        screen.Close();
        game.Run(1);
        Assert.NotNull(ranking.List);
        Assert.DoesNotContain(game.Device.Log, line => line.Contains("is hidden"));
    }

    [Fact]
    public void The_ranking_gives_way_when_its_tournament_ends()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.OpenMap();
        var ranking = StackManager.Instance.SpawnUIScreen<GameOnLeaderBoardController>()!;
        game.Run(2);
        game.Host.Away(3 * RankingGame.Day);
        game.Run(2);
        Assert.False(ranking.IsOpen);
        game.Await(GameOnBlastTournament_winner.ScreenName);
    }

    [Fact]
    public void A_prize_is_not_claimed_while_the_disk_could_not_keep_it()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.Restart(3 * RankingGame.Day + 100);
        var hammers = UserProfile.GetPowerCount(1);
        _ = new Cuts(game.Host, changesBefore: 0);
        Client.ClaimRewardedGameOnPrizes(_ => { });
        game.Run(1);
        game.Restart();
        Client.ClaimRewardedGameOnPrizes(_ => { });
        game.Run(1);
        Assert.Equal(hammers + 3, UserProfile.GetPowerCount(1));
    }

    [Fact]
    public void A_prize_that_another_device_has_claimed_is_neither_paid_nor_offered_again()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.Restart(3 * RankingGame.Day + 100);
        var hammers = UserProfile.GetPowerCount(1);
        Assert.Equal(GameOnPhase.Won, Client.Phase);
        game.Device.Cloud.Save(
            Tables.PrizePlayers,
            new Row
            {
                ["Unique_Id"] = UserProfile.UniqueId,
                [$"Prize_{Client.Awarded[0].AwardedPrizeId}"] = "another",
            });

        // the service would take the claim, and can't tell whose it is
        Client.ClaimRewardedGameOnPrizes(_ => { });
        game.Run(1);
        Assert.Equal((GameOnPhase.None, hammers), (Client.Phase, UserProfile.GetPowerCount(1)));
        Assert.Empty(Client.Unclaimed);
    }

    /// <summary>Who closes the window of a slow claim can open it again and claim once more.</summary>
    [Fact]
    public void A_claim_that_the_next_one_has_overtaken_pays_where_that_one_s_reply_is_lost()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.Restart(3 * RankingGame.Day + 100);
        var hammers = UserProfile.GetPowerCount(1);
        Claim(call => call.Target == Tables.PrizePlayers.Name && call.IsWrite ? Fault.Delay(5) : null);
        Claim(call => call.Target.EndsWith("prizes/claim", StringComparison.Ordinal) ? Fault.LoseReply : null);
        game.Device.Faults.Rule = _ => null;
        game.Run(10);
        Assert.Equal((GameOnPhase.None, hammers + 3), (Client.Phase, UserProfile.GetPowerCount(1)));

        void Claim(Func<Call, Fault?> rule)
        {
            game.Device.Faults.Rule = rule;
            Client.ClaimRewardedGameOnPrizes(_ => { });
            game.Run(1);
        }
    }

    [Fact]
    public void A_prize_that_came_back_with_a_lost_user_file_is_not_paid_again()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.Restart(3 * RankingGame.Day + 100);
        var hammers = UserProfile.GetPowerCount(1);
        Client.ClaimRewardedGameOnPrizes(_ => { });
        game.Run(1);
        DataBaseManager.UpdateUserProfileCoins();
        game.Run(5);
        game.Host.Quit();
        foreach (var file in Directory.GetFiles(game.Device.Folder, "UserData.xml*"))
            File.Delete(file);

        // with the clock set back the same tournament runs and ends once more
        game.Restart(-3 * RankingGame.Day);
        Assert.Equal(hammers + 3, UserProfile.GetPowerCount(1));
        Client.EnterInTournament();
        game.Run(1);
        Earn(game, 10);
        game.Restart(3 * RankingGame.Day);
        Assert.Equal(GameOnPhase.Won, Client.Phase);

        // the service refuses the second claim, which after a lost reply means that the first went well
        game.Device.Faults.Rule = call =>
            call.Target.EndsWith("prizes/claim", StringComparison.Ordinal) ? Fault.LoseReply : null;
        Client.ClaimRewardedGameOnPrizes(_ => { });
        game.Run(1);
        game.Restart();
        Client.ClaimRewardedGameOnPrizes(_ => { });
        game.Run(1);
        Assert.Equal((GameOnPhase.None, hammers + 3), (Client.Phase, UserProfile.GetPowerCount(1)));
    }

    [Fact]
    public void Who_comes_first_where_nothing_is_to_be_won_hears_of_it_once()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.Restart(3 * RankingGame.Day - 60);
        game.Device.Side.Sites.Insert(0, new FixedSite("""{"awardedPrizes":[]}""", GameOnPreferences.MatchId.Value));
        game.Run(90);
        game.OpenMap();
        game.Await(GameOnLeaderBoardController.ScreenName);
        game.Host.TapText("Next");
        game.Await(GameOnBlastTournament_winner.ScreenName);
        Assert.Equal((true, false), (game.Host.Says("First place!"), game.Host.Says("Claim")));
        game.Host.TapText("Great");
        game.Run(5);
        Assert.Equal((GameOnPhase.None, false), (Client.Phase, Client.IsRewardpopupViewed));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void A_tournament_that_the_service_has_forgotten_makes_room_for_the_next(int daysLater)
    {
        using var game = Entered();
        GameOnPreferences.TournamentId.Value = GameOnPreferences.MatchId.Value = "forgotten";
        game.Restart(daysLater * RankingGame.Day);
        game.Run(20);
        Assert.Equal("", GameOnPreferences.TournamentId.Value);
        Assert.Equal(daysLater == 0 ? GameOnPhase.Available : GameOnPhase.None, Client.Phase);
    }

    [Theory]
    [InlineData(1200)]
    [InlineData(70)]
    public void A_tournament_that_ended_as_the_network_went_is_over(int points)
    {
        using var game = Entered();
        Earn(game, points);
        game.Restart(3 * RankingGame.Day + 100);
        var (isClosing, hammers) = (Client.Phase == GameOnPhase.Closed, UserProfile.GetPowerCount(1));
        game.Device.Faults.Rule = call =>
        {
            isClosing |= call.Target.EndsWith("prizes/claim", StringComparison.Ordinal);
            return isClosing && call.Target == Tables.PrizePlayers.Name ? Fault.Fail : null;
        };
        if (isClosing)
            Client.ResetTournamentData();
        else
            Client.ClaimRewardedGameOnPrizes(_ => { });
        game.Run(1);
        Assert.Equal((GameOnPhase.None, hammers + (points > 100 ? 3 : 0)), (Client.Phase, UserProfile.GetPowerCount(1)));
        game.Restart();
        Assert.Equal(GameOnPhase.None, Client.Phase);
    }

    [Fact]
    public void Only_the_service_itself_can_say_that_it_knows_no_such_tournament()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.Restart(3 * RankingGame.Day);
        var page = new FixedSite("<html>Welcome to our hotel!</html>", status: 404);
        game.Device.Side.Sites.Insert(0, page);
        game.Run(20);
        game.Device.Side.Sites.Remove(page);
        game.Run(60);
        Assert.Equal(GameOnPhase.Won, Client.Phase);
    }

    [Fact]
    public void A_prize_that_the_service_refuses_is_no_success()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.Restart(3 * RankingGame.Day + 100);
        var (hammers, answer) = (UserProfile.GetPowerCount(1), default(RequestStatus));
        game.Device.Side.Sites.Insert(
            0, new FixedSite($$"""{"failedAwardedPrizeIds":["{{Client.Awarded[0].AwardedPrizeId}}"],"prizes":[]}"""));
        Client.ClaimRewardedGameOnPrizes(status => answer = status);
        game.Run(1);
        Assert.Equal((RequestStatus.Exception, hammers), (answer, UserProfile.GetPowerCount(1)));
    }

    [Fact]
    public void A_prize_comes_to_the_map_when_the_clock_is_right_again()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.Restart(3 * RankingGame.Day + 100);
        var hammers = UserProfile.GetPowerCount(1);
        Assert.Equal(GameOnPhase.Won, Client.Phase);
        game.Restart(-240 * RankingGame.Day);
        Assert.False(Client.DoShowUnclaimed);
        game.Restart(240 * RankingGame.Day);
        game.OpenMap();
        game.Await(GameOnClaimPrizesScreen.ScreenName);
        game.Host.TapText("Claim");
        game.Run(5);
        Assert.Equal((hammers + 3, false), (UserProfile.GetPowerCount(1), Client.DoShowUnclaimed));
    }

    [Fact]
    public void A_prize_outlives_broken_replies_and_is_paid_once()
    {
        using var game = Entered();
        Earn(game, 1200);
        game.Restart(3 * RankingGame.Day + 100);
        var hammers = UserProfile.GetPowerCount(1);
        var broken = new FixedSite(BrokenJson);
        game.Device.Side.Sites.Insert(0, broken);
        Claim();
        game.Device.Side.Sites.Remove(broken);
        game.Device.Faults.Rule = _ => Fault.FailReply;
        Claim();
        Assert.Equal((GameOnPhase.Won, hammers), (Client.Phase, UserProfile.GetPowerCount(1)));
        game.Restart();
        Client.ClaimRewardedGameOnPrizes(_ => { });
        Claim();
        Assert.Equal((GameOnPhase.None, hammers + 3), (Client.Phase, UserProfile.GetPowerCount(1)));

        void Claim()
        {
            Client.ClaimRewardedGameOnPrizes(_ => { });
            game.Run(1);
        }
    }

    [Fact]
    public void Every_request_may_be_silent_broken_and_refused_before_it_works()
    {
        var (site, heard) = (new ShakySite(), new HashSet<string>());
        using var game = new RankingGame("2026-06-11");

        // without a token the player registers anew
        game.Device.Cloud.Save(
            Tables.PrizePlayers, new Row { ["Unique_Id"] = UserProfile.UniqueId, ["PlayerToken"] = "" });
        var hammers = UserProfile.GetPowerCount(1);
        Restart(RankingGame.Day);
        Insist(() => Client.Phase == GameOnPhase.Upcoming, Client.CheckForGameOnTournaments);
        Insist(() => Client.PrizeDetails.Count == 4, () => OpenAndClose(GameOnBlastTournament.ScreenName));

        Restart(RankingGame.Day);
        Insist(() => Client.Phase == GameOnPhase.Available, Client.CheckForGameOnTournaments);
        Insist(() => Client.IsRunning, () => Client.EnterInTournament());
        Client.IncreamentTournamentScore(1200);
        Insist(
            () => GameOnPreferences.Confirmed.Value > 0, () => OpenAndClose(GameOnLeaderBoardController.ScreenName));
        Assert.Equal(1200, ScoreAtService(game));

        Restart(3 * RankingGame.Day);
        Insist(() => Client.Phase == GameOnPhase.Won, Client.CheckForGameOnTournaments);
        Insist(() => Client.Phase == GameOnPhase.None, () => Client.ClaimRewardedGameOnPrizes(_ => { }));
        Assert.Equal(hammers + 3, UserProfile.GetPowerCount(1));

        void Restart(double seconds)
        {
            game.Device.Start(secondsLater: seconds);
            game.Device.Side.Sites.Insert(0, site);
            game.Device.Faults.Rule = call => call.Target.StartsWith("v1/", StringComparison.Ordinal)
                && heard.Add(call.Target) ? Fault.Swallow : null;
            game.Run(12);
        }

        void OpenAndClose(string name)
        {
            var window = StackManager.Instance.SpawnUIScreen(name)!;
            game.Run(2);
            game.Host.Back();
            Assert.False(window.IsOpen);
        }

        void Insist(Func<bool> isDone, Action ask)
        {
            for (var tries = 0; !isDone(); tries++)
            {
                Assert.True(tries < 20, $"it stays at {Client.Phase}");
                ask();
                game.Host.RunUntil(isDone, 21, 0.05);
            }
        }
    }

    [Theory]
    [InlineData("CLAIMED", "https://prizes.invalid/redeem", true)]
    [InlineData("FULFILLED", "https://prizes.invalid/redeem", false)]
    [InlineData("CLAIMED", "http://prizes.invalid/redeem", false)]
    [InlineData("CLAIMED", "file:///etc/passwd", false)]
    public void A_real_prize_opens_its_page_only_by_https(string status, string page, bool isOpened)
    {
        using var game = Entered();
        game.Device.Side.Sites.Insert(0, new FixedSite(
            $$"""{"prizes":[{"status":"{{status}}","prizeInfoType":"AMAZON_PHYSICAL","prizeInfo":"{{page}}"}]}"""));
        Client.ClaimRewardedGameOnPrizes(_ => { });
        game.Run(1);
        Assert.Equal(isOpened ? page : null, ((SilentShell)game.Device.Shell).LastLink);
    }

    [Fact]
    public void Another_player_gets_neither_the_points_nor_the_session()
    {
        using var game = Entered();
        game.Device.Faults.Rule = _ => Fault.Delay(1);
        Earn(game, 30);
        Client.IncreamentTournamentScore(5);
        DataBaseManager.OnUserChanged.Emit();
        game.Run(10);
        Assert.Equal((GameOnPhase.None, 0, false), (Client.Phase, Client.Score, Client.Service.HasSession));
        Assert.Equal(0, Client.UserRank);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_earlier_prize_is_claimed_and_the_running_tournament_goes_on(bool isReplyLost)
    {
        using var game = Entered();
        Earn(game, 1200);
        Client.ResetTournamentData();
        game.Restart(14 * RankingGame.Day);
        Client.EnterInTournament();
        game.Run(1);
        Earn(game, 12);
        var hammers = UserProfile.GetPowerCount(1);
        Assert.Equal(1, Client.UnclaimedRank);
        if (isReplyLost)
        {
            game.Device.Faults.Rule = _ => Fault.LoseReply;
            Client.ClaimUnclaimed(_ => { });
            game.Run(1);
            game.Restart();
        }

        Client.ClaimUnclaimed(_ => { });
        game.Run(1);
        Assert.Equal((hammers + 3, true, 12), (UserProfile.GetPowerCount(1), Client.IsRunning, Client.Score));
        Assert.Empty(Client.Unclaimed);
    }

    [Theory]
    [InlineData(0, GameOnPhase.None)]
    [InlineData(70, GameOnPhase.Closed)]
    public void The_last_list_decides_and_not_the_rank_last_seen(int points, GameOnPhase end)
    {
        using var game = Entered();
        Earn(game, points);
        game.Restart(3 * RankingGame.Day);
        Assert.Equal(end, Client.Phase);
    }

    [Fact]
    public void Nobody_is_registered_anew_while_the_cloud_can_not_be_asked()
    {
        using var game = Entered();
        game.Restart(
            rule: call => call.Target.Contains(Tables.PrizePlayers.Name, StringComparison.Ordinal) ? Fault.Fail : null);
        Assert.DoesNotContain(
            game.Device.Faults.Calls, call => call.Target.EndsWith("register", StringComparison.Ordinal));
        Assert.True(Client.IsRunning);
    }

    [Fact]
    public void The_service_wants_a_session_and_takes_nothing_after_the_end()
    {
        using var game = Entered();
        var match = GameOnPreferences.MatchId.Value;
        var stranger = Gateway.Web.Send(new(Site.Prizes, Verb.Get, $"v1/matches/{match}"));
        var astray = Client.Service.GetSingleMatchDetail($"{match}/leaderboard");
        var attempts = Client.Service.AddMoreAttempts(match, 1);
        game.Run(1);
        Assert.Equal((401, false, true), (stranger.Reply.Value.Status, astray.Reply.IsOk, attempts.Reply.IsOk));
        game.Restart(3 * RankingGame.Day);
        var late = Client.Service.SubmitScore(match, 5);
        game.Run(1);
        Assert.Equal("status 400", late.Reply.Error);
    }

    [Fact]
    public void Points_outlive_the_session_in_which_the_player_entered()
    {
        using var game = Entered();
        game.Device.Side.Sites.Insert(0, new FirstSessionOver());
        Earn(game, 700);
        Assert.Equal(700, GameOnPreferences.Confirmed.Value);
    }

    private static RankingGame Entered()
    {
        var game = new RankingGame(RankingGame.PrizesBegin);
        Client.EnterInTournament();
        game.Run(1);
        Assert.True(Client.IsRunning);
        return game;
    }

    private static void Earn(RankingGame game, int points)
    {
        Client.IncreamentTournamentScore(points);
        Client.EnterMatchAndSubmitScore();
        game.Run(1);
    }

    private static int ScoreAtService(RankingGame game)
    {
        Client.EnterMatchAndSubmitScore();
        game.Run(2);
        var list = Client.Service.GetLeaderboardDetails(GameOnPreferences.MatchId.Value);
        game.Run(1);
        return list.Reply.Value.Own()!.Score;
    }

    private sealed class FirstSessionOver() : LocalSite(NameOf(Site.Prizes))
    {
        private string? _first;

        public override WebReply? Answer(SiteRequest request) =>
            request.Headers.TryGetValue("Session-Id", out var id) && (_first ??= id) == id ? Text("", 401) : null;
    }

    private sealed class FixedSite(string reply, string pathEnd = "", int status = 200) : LocalSite(NameOf(Site.Prizes))
    {
        public override WebReply? Answer(SiteRequest request) =>
            request.Address.AbsolutePath.EndsWith(pathEnd, StringComparison.Ordinal) ? Text(reply, status) : null;
    }

    /// <summary>Leaves a request to the service only when it comes for the third time.</summary>
    private sealed class ShakySite() : LocalSite(NameOf(Site.Prizes))
    {
        private readonly Dictionary<Uri, int> _times = [];

        public override WebReply? Answer(SiteRequest request) =>
            (_times[request.Address] = _times.GetValueOrDefault(request.Address) + 1) switch
            {
                1 => Text(BrokenJson),
                2 => Text("{}", 500),
                _ => null,
            };
    }
}
