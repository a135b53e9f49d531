using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tournaments.Online;
using Marrowbloom.Game.Tournaments.Online.Windows;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Tournaments;

public sealed class PrizeTournamentTests
{
    private static GameOnController Client => GameOnController.Instance;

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
            if (isOverHttp)
                server.Join(device);
        });
        Assert.Equal((GameOnPhase.Upcoming, 3), (Client.Phase, Client.PrizeDetails.Count));
        game.Restart(RankingGame.Day);
        game.OpenMap();
        game.Await(GameOnBlastTournament.ScreenName);
        game.Host.TapText("Join now");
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
    public void A_prize_outlives_broken_replies_and_is_paid_once()
    {
        using var game = Entered();
        Earn(game, 700);
        game.Restart(3 * RankingGame.Day + 100);
        var hammers = UserProfile.GetPowerCount(1);
        var broken = new BrokenSite();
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
    public void An_earlier_prize_is_claimed_and_the_running_tournament_goes_on()
    {
        using var game = Entered();
        Earn(game, 700);
        Client.ResetTournamentData();
        game.Restart(14 * RankingGame.Day);
        Client.EnterInTournament();
        game.Run(1);
        Earn(game, 12);
        var hammers = UserProfile.GetPowerCount(1);
        Client.ClaimUnclaimed(_ => { });
        game.Run(1);
        Assert.Equal((hammers + 3, true, 12), (UserProfile.GetPowerCount(1), Client.IsRunning, Client.Score));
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
        var stranger = Outside.Web.Send(new(Site.Prizes, Verb.Get, $"v1/matches/{match}"));
        var astray = Client.Service.GetSingleMatchDetail($"{match}/leaderboard");
        var attempts = Client.Service.AddMoreAttempts(match, 1);
        game.Run(1);
        Assert.Equal((401, false, true), (stranger.Reply.Value.Status, astray.Reply.IsOk, attempts.Reply.IsOk));
        game.Restart(3 * RankingGame.Day);
        var late = Client.Service.SubmitScore(match, 5);
        game.Run(1);
        Assert.Equal("status 400", late.Reply.Error);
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

    private sealed class BrokenSite() : LocalSite(NameOf(Site.Prizes))
    {
        public override WebReply Answer(SiteRequest request) => Text("{\"prizes\": [");
    }
}
