using System.Text.Json;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Events;
using Marrowbloom.Game.Tests.Profile;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tournaments;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Points;
using Marrowbloom.Game.Tournaments.Slot;
using Marrowbloom.Game.Tournaments.Slot.Windows;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Tournaments;

public sealed class SlotTournamentTests
{
    private static TournamentController Star => SlotTournaments.Star;

    [Theory]
    [InlineData(RankingGame.StarsBegin, 17)]
    [InlineData(RankingGame.BlastsBegin, 3)]
    public void A_first_win_counts_once_among_fifteen(string day, int points)
    {
        using var game = new RankingGame(day);
        var tournament = SlotTournaments.Both.Single(one => one.IsRunning);
        Assert.Equal(15, tournament.Players.Count);
        game.OpenMap();
        game.Await(tournament.Kind.StartScreen);
        game.Await(EpisodeScreen.ScreenName);
        game.Win();
        game.Await(LevelComplete.ScreenName).Close();
        Assert.Equal(points, OwnRow(game, tournament).Int("Score"));
        game.Await(tournament.Kind.RankingScreen);
        game.Await(EpisodeScreen.ScreenName);
        game.Win();
        Assert.Equal(points, tournament.Score);
    }

    [Fact]
    public void A_ranking_is_announced_in_the_run_that_joined_it_and_while_it_lasts()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        game.OpenMap();
        var announcement = game.Await(Star.Kind.StartScreen);
        Star.Time.Ended.Emit();
        game.Run(1);
        Assert.False(announcement.IsOpen);

        using var closed = new RankingGame(RankingGame.StarsBegin);
        Assert.True(Star.DoShowStartScreen);
        closed.Restart();
        Assert.False(Star.DoShowStartScreen);
    }

    [Fact]
    public void What_another_device_has_sent_is_never_lowered()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        var entry = OwnRow(game, Star);
        entry["Score"] = 50;
        game.Device.Cloud.Save(Star.Kind.Entries, entry);
        Star.IncreamentTournamentScore(17);
        game.Run(1);
        Assert.Equal((50, 17), (OwnRow(game, Star).Int("Score"), Star.Score));
        Star.GetUsersList();
        game.Run(1);
        Assert.Equal(50, Star.Score);
    }

    [Fact]
    public void A_later_version_leaves_the_rivals_of_a_ranking_that_runs_as_they_were_drawn()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        var table = new Table("local_rivals", new("Seed", IsNumber: false));
        var drawn = game.Device.Cloud.ScanAll(table).Single();
        drawn["Rivals"] = drawn.Text("Rivals").Replace("\n", " 9:5000\n", StringComparison.Ordinal) + " 9:5000";
        game.Device.Cloud.Save(table, drawn);
        game.Restart();
        var before = Star.Players.Sum(player => player.Score);
        Assert.InRange(before, 14 * 5000, 14 * 5200);

        // earlier versions did not keep them: all go on from where they stand
        game.Device.Side.Cloud.Delete(table, table.KeyOf(drawn));
        game.Restart();
        Assert.Equal(before, Star.Players.Sum(player => player.Score));
        game.Restart(RankingGame.Day);
        Assert.InRange(Star.Players.Sum(player => player.Score), before + 500, before + 3000);
    }

    [Fact]
    public void A_won_levels_board_counts_it_once_in_a_window_that_changes()
    {
        using var game = new RankingGame(RankingGame.BlastsBegin);
        SlotTournaments.Blast.IncreamentTournamentScore(40);
        game.WinUpToBonus();
        Assert.True(Shows("43"));
        game.Host.Resize(1280, 720);
        game.Host.Step();
        Assert.True(Shows("43"));

        bool Shows(string points) => StackManager.Instance.Find<GamePlayUI>()!.Object.All<TournamentBoard>()
            .Single().All<UiText>().Exists(text => text.Text == points);
    }

    [Fact]
    public void More_stars_for_a_lower_score_earn_nothing()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        game.OpenMap();
        game.Await(Star.Kind.StartScreen);
        game.Await(EpisodeScreen.ScreenName);
        var record = UserProfile.GetLevelData(40)!;
        (record.LevelScore, record.LevelStar) = (1_000_000, 1); // an easier form of the level asks less for a star
        game.Win();
        Assert.Equal((true, 0), (Star.IsRunning, Star.Score));
    }

    [Fact]
    public void What_a_level_played_again_brings_is_explained_once_a_start()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        for (var start = 1; start <= 2; start++)
        {
            UserProfile.CurrentLevel = 39;
            StackManager.Instance.SpawnUIScreen<BoostScreen>();
            game.Run(2);
            Assert.Equal((true, StarTournament_Help.ScreenName), (Star.IsRunning, game.Device.Top));
            game.Restart();
        }
    }

    [Fact]
    public void Joining_an_account_ends_the_tournament()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(600);
        game.Run(1);
        game.Device.Faults.Rule = _ => Fault.Delay(1);
        Star.GetUsersList();
        DataBaseManager.EndRunningEvents();
        Assert.Equal((false, 0), (Star.IsRunning, Star.Score));
        game.Run(2); // a list that comes too late has no winner
        Assert.False(Star.DoShowRewardScreen);
    }

    [Fact]
    public void Points_won_while_every_call_fails_outlive_a_restart_and_are_sent()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        game.Restart(rule: _ => Fault.Fail);
        game.Win();
        game.Run(1);
        Assert.Equal(0, OwnRow(game, Star).Int("Score"));
        game.Restart();
        Assert.Equal((17, 17), (Star.Score, OwnRow(game, Star).Int("Score")));
    }

    [Fact]
    public void A_win_is_not_followed_by_the_fall_that_came_while_the_game_was_closed()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(17);
        var before = Star.UserRank;
        game.Restart(RankingGame.Day);
        var rank = Star.UserRank;
        Assert.True(rank > before + 1);
        game.Win();
        game.Await(LevelComplete.ScreenName).Close();
        var climb = (RankingWindow)game.Await(Star.Kind.RankingScreen);
        Assert.Equal(rank, climb.List!.OwnRow!.Rank);
    }

    [Fact]
    public void Endless_lives_of_a_prize_run_from_when_its_window_is_closed()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(600);
        game.Restart(3 * RankingGame.Day);
        game.OpenMap();
        game.Await(Star.Kind.RankingScreen).Close();
        var prize = game.Await(Star.Kind.WinnerScreen);
        game.Run(1800);
        prize.Close();
        Assert.Equal(
            2 * 3600, (LifeController.Instance.RefillTimer - game.Host.Clock.Utc).TotalSeconds, tolerance: 10);
    }

    [Fact]
    public void The_third_place_is_paid_once_however_often_it_is_claimed()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(600);
        game.Restart(3 * RankingGame.Day);
        var (hammers, rainbows, bombs) = RankingGame.Powers;
        game.OpenMap();
        var ranking = game.Await(Star.Kind.RankingScreen);
        game.Device.Faults.Rule = call => call.IsWrite ? Fault.Delay(3) : null;
        ranking.Close();
        Star.CallClaim(_ => { });
        game.Await(Star.Kind.WinnerScreen).Close();
        game.Run(4);
        Star.CallClaim(_ => { });
        game.Restart();
        Assert.Equal((hammers + 1, rainbows + 1, bombs + 1), RankingGame.Powers);
        Assert.True(LifeController.Instance.IsInfiniteTimer);
        game.Restart(7200);
        Assert.False(LifeController.Instance.IsInfiniteTimer || Star.DoShowRewardScreen);
    }

    [Fact]
    public void A_win_outlives_late_scores_and_a_lost_reply_to_its_claim()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(95);
        game.Restart(3 * RankingGame.Day);
        var bombs = UserProfile.GetPowerCount(8);
        var late = OwnRow(game, Star);
        (late["Unique_Id"], late["Score"]) = ("late", 900);
        game.Device.Cloud.Save(Star.Kind.Entries, late);
        game.Restart();
        Assert.Equal((true, false, 10), (Star.DoShowRewardScreen, Star.DoShowCloseScreen, Star.UserRank));
        game.Device.Faults.Rule = _ => Fault.LoseReply;
        Star.CallClaim(_ => { });
        game.Run(1);
        game.Restart();
        Assert.Equal(bombs + 1, UserProfile.GetPowerCount(8));
    }

    [Fact]
    public void A_claim_stays_the_devices_own_when_its_user_file_is_lost_before_the_reply()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(95);
        game.Restart(3 * RankingGame.Day);
        var bombs = UserProfile.GetPowerCount(8);
        game.Device.Faults.Rule = _ => Fault.LoseReply;
        Star.CallClaim(_ => { });
        game.Run(1);
        game.Host.Quit();
        foreach (var file in Directory.GetFiles(game.Device.Folder, "UserData.xml*"))
            File.Delete(file);
        game.Restart();
        Assert.Equal(bombs + 1, UserProfile.GetPowerCount(8));
    }

    [Fact]
    public void A_prize_that_another_device_has_claimed_is_neither_paid_nor_offered_again()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(600);
        game.Restart(3 * RankingGame.Day);
        var powers = RankingGame.Powers;
        game.OpenMap();
        game.Await(Star.Kind.RankingScreen);
        var claimed = OwnRow(game, Star);
        (claimed["isClaim"], claimed["ClaimedBy"]) = (1, "another");
        game.Device.Cloud.Save(Star.Kind.Entries, claimed);
        Star.CallClaim(status => Assert.Equal(RequestStatus.Exception, status));
        game.Run(1);
        Assert.Equal((powers, false, false), (RankingGame.Powers, Star.DoShowRewardScreen, Star.IsRunning));
        game.Restart();
        Assert.Equal((powers, false), (RankingGame.Powers, Star.DoShowRewardScreen));
    }

    [Fact]
    public void A_prize_is_not_claimed_while_the_disk_could_not_keep_it()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(600);
        game.Restart(3 * RankingGame.Day);
        var bombs = UserProfile.GetPowerCount(8);
        _ = new Cuts(game.Host, changesBefore: 0);
        Star.CallClaim(_ => { });
        game.Run(1);
        game.Restart();
        Star.CallClaim(_ => { });
        game.Run(1);
        Assert.Equal(bombs + 1, UserProfile.GetPowerCount(8));
    }

    [Fact]
    public void Who_only_enters_gets_the_final_list_and_the_next_tournament()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        game.Restart(3 * RankingGame.Day);
        game.OpenMap();
        var closed = (RankingWindow)game.Await(Star.Kind.ClosedScreen);
        Assert.Equal((15, true), (closed.Entries!.Own()!.Rank, closed.List!.IsPinned));
        closed.Close();
        game.Restart(11 * RankingGame.Day);
        Assert.True(Star.IsRunning);
    }

    [Fact]
    public void A_lost_entry_blocks_nothing_and_lost_preferences_lose_no_points()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(50);
        game.Run(1);
        Star.Kind.Stored.Id.Value = 999;
        game.Restart();
        Assert.False(Star.IsRunning);
        Star.InitTournament();
        Star.InitTournament();
        game.Run(2);
        Assert.Equal((true, 50, 15), (Star.IsRunning, Star.Score, Star.Players.Count));
    }

    [Fact]
    public void The_five_levels_hand_their_points_over_when_their_time_runs_out_between_two_runs()
    {
        using var game = new EventGame(RankingGame.StarsBegin);
        Star.KeptPoints.Value = "3-12-0-0-0";
        game.Device.Start(secondsLater: 2.2 * RankingGame.Day).Settle();
        Assert.Equal((15, false), (Star.Score, Star.KeptPoints.IsSet));
    }

    [Fact]
    public void A_ranking_that_begins_with_the_five_levels_is_announced_before_they_lead_away()
    {
        using var device = new Device { Days = EventDays.Fixed };
        var begin = StoredText.Date(RankingGame.StarsBegin)!.Value;
        device.Start(secondsLater: (begin - new HostOptions().StartUtc).TotalSeconds);
        Device.Reach(40);
        StackManager.Instance.SpawnUIScreen<EpisodeScreen>(); // the first sync is under way
        var seen = new List<string>();
        Assert.True(device.Host.RunUntil(
            () =>
            {
                if (StackManager.Instance.PeekScreen() is not { IsScreen: false } top)
                    return false;
                seen.Add(top.Name);
                top.Close();
                return top.Name == TournamentKind.Five.ScreenName(LevelTournament_Status.StartSuffix);
            },
            60,
            0.05));
        Assert.Contains(Star.Kind.StartScreen, seen);
        Assert.DoesNotContain(Star.Kind.RankingScreen, seen); // nobody has points yet
    }

    [Fact]
    public void The_five_levels_keep_their_points_until_the_last_is_won()
    {
        using var game = new EventGame(RankingGame.StarsBegin);
        var five = TournamentKind.Five;
        game.OpenMap();
        game.Run(4);
        while (game.Top != EpisodeScreen.ScreenName)
            StackManager.Instance.Take(StackManager.Instance.PeekScreen()!);
        TournamentManager.Instance.StartTournamentLevels();
        game.Choose();
        for (var level = 1; level <= five.TotalLevels; level++)
        {
            Assert.Equal((0, level - 1), (Star.Score, LevelPoints.Kept(Star).Count(points => points > 0)));
            game.Win(five.ScreenName(LevelTournament_Boost.Suffix));
        }

        var (kept, button) = (LevelPoints.Kept(Star).Sum(), SmallPicture.Of(Star.Badge));
        var rank = Star.RankOf(kept);
        Assert.True(rank < Star.UserRank, $"{kept} points bring no better rank than none");
        Assert.Equal(0, LevelPoints.RankOf(Star, kept)); // the board shows none while they don't count
        game.Await(() => game.Top == EpisodeScreen.ScreenName && game.Host.Count(button) == 1);
        Assert.Equal((kept, rank), (Star.Score, Star.UserRank));
        game.Await(five.ScreenName(LevelTournament_Complete.Suffix));
        Assert.Equal((kept, 0), (Star.Score, game.Host.Count(button)));
    }

    [Fact]
    public void A_won_level_of_the_five_shows_what_it_has_earned_in_each_ranking()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        var blast = SlotTournaments.Blast;
        RankingSamples.Start(Star);
        RankingSamples.Start(blast);
        TournamentSamples.Enter(TournamentKind.Five);
        (Star.KeptPoints.Value, blast.KeptPoints.Value) = ("17-12-0-0-0", "0-8-0-0-0");
        game.Run(5);
        var window = StackManager.Instance.SpawnUIScreen(
            TournamentKind.Five.ScreenName(LevelTournament_Boost.Suffix))!;
        game.Run(1);
        var texts = window.Object.All<LevelStrip>().Single().All<UiText>().Select(text => text.Text);
        Assert.Equal(["17", "0", "12", "8"], texts.Where(text => text.Length > 1 || text is "0" or "8"));
    }

    [Theory]
    [InlineData(7, new[] { 7, 7, 4, 2 })]
    [InlineData(40, new[] { 2, 2, 2, 2 })]
    public void The_row_waits_and_climbs_from_a_rank_within_the_list(int former, int[] shown)
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        var window = StackManager.Instance.SpawnUIScreen<TournamentScreen>(
            Star.Kind.RankingScreen, one => one.Show(RankingSamples.List(500), former))!;
        var seen = new List<int>();
        foreach (var seconds in new[] { 0.1, 1.8, 0.65, 0.6 })
        {
            game.Host.Run(seconds);
            seen.Add(window.List!.OwnRow!.Rank);
        }

        Assert.Equal(shown, seen);
    }

    [Fact]
    public void The_local_side_answers_the_web_scripts_from_its_tables()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(1200);
        game.Restart(3 * RankingGame.Day);
        var (list, hammers) = (SlotScripts.ScoreList(), UserProfile.GetPowerCount(1));
        game.Run(1);
        Assert.Equal(15, list.Reply.Value.Count);
        Assert.Equal(
            Star.Players.Select(one => one.Score).Order(), list.Reply.Value.Select(row => row.Int("Score")).Order());

        Star.UsesScripts = true;
        Star.CallClaim(_ => { });
        game.Run(1);
        Assert.Equal(hammers + 3, UserProfile.GetPowerCount(1));
    }

    [Fact]
    public void The_web_scripts_bring_the_list_and_take_the_claim()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        Star.IncreamentTournamentScore(1200);
        game.Restart(3 * RankingGame.Day);
        var (scripts, hammers) = (new EchoScripts(), UserProfile.GetPowerCount(1));
        game.Device.Side.Sites.Insert(0, scripts);
        Star.UsesScripts = true;
        Star.GetUsersList();
        Star.CallClaim(_ => { });
        game.Run(1);
        Assert.Equal([("", 1200), ("Ann", 1200)], Star.Players.Select(player => (player.Name, player.Score)));
        Assert.Equal(hammers, UserProfile.GetPowerCount(1));

        scripts.GrantsClaims = true;
        Star.CallClaim(_ => { });
        game.Run(1);
        Assert.Equal(hammers + 3, UserProfile.GetPowerCount(1));
    }

    [Theory]
    [InlineData(7, 500, 3.5)]
    [InlineData(5, 340, null)]
    [InlineData(1, 500, null)]
    public void Confetti_follows_a_climb_into_the_first_three(int former, int points, double? after)
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        var list = new RankList(game.Host.Root, new(500, 600), RankingSamples.List(points), hasPrizes: true);
        var (start, seen) = (game.Host.Clock.Game, (double?)null);
        list.Run(list.Climb(former, ClimbStyle.Tournament, () => seen = game.Host.Clock.Game - start));
        game.Host.Run(6);
        Assert.Equal(after ?? -1, seen ?? -1, 0.15);
    }

    [Fact]
    public void A_falling_row_shows_the_rank_of_the_place_that_it_leaves()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        var list = new RankList(game.Host.Root, new(500, 600), RankingSamples.List(240), hasPrizes: true);
        list.Run(list.Climb(3, ClimbStyle.Tournament, () => { }));
        var ranks = Enumerable.Range(0, 100).Select(_ =>
        {
            game.Host.Run(0.05);
            return list.OwnRow!.Rank;
        });
        Assert.Equal([3, 4, 5, 6], ranks.Distinct());
    }

    [Theory]
    [InlineData(300, true, false)]
    [InlineData(240, true, true)]
    [InlineData(240, false, false)]
    public void From_the_sixth_place_on_the_players_row_stays_at_the_foot_of_a_tournament(
        int points, bool hasPrizes, bool isPinned)
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        var list = new RankList(game.Host.Root, new(500, 200), RankingSamples.List(points), hasPrizes);
        Assert.Equal(isPinned, list.IsPinned);
    }

    [Theory]
    [InlineData(12, true)]
    [InlineData(16, false)]
    public void A_list_is_shown_until_the_window_has_told_of_no_internet(double after, bool isShown)
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        game.Device.Faults.Rule = _ => Fault.Fail;
        var window = StackManager.Instance.SpawnUIScreen<TournamentScreen>(Star.Kind.RankingScreen, _ => { })!;
        game.Run(after);
        game.Device.Faults.Rule = _ => null;
        Star.GetUsersList();
        game.Run(1);
        Assert.Equal(isShown, window.List is not null);
    }

    [Fact]
    public void A_new_name_reaches_the_players_entry()
    {
        using var game = new RankingGame(RankingGame.StarsBegin);
        ProfilePreferences.GameUserName.Value = "Bo";
        UserProfile.OnDataChanged.Emit();
        game.Run(1);
        Assert.Equal("Bo", OwnRow(game, Star).Text("UserName"));
    }

    private static Row OwnRow(RankingGame game, TournamentController tournament) =>
        game.Device.Cloud.QueryAll(new(tournament.Kind.Entries, UserProfile.UniqueId)).Single();

    private sealed class EchoScripts() : LocalSite(NameOf(Site.Maker))
    {
        public bool GrantsClaims { get; set; }

        // the one other player of the slot has what was sent
        public override WebReply Answer(SiteRequest request) => Text(
            request.Path.EndsWith("star_userclaim.php", StringComparison.Ordinal)
                ? JsonSerializer.Serialize(new { Message = GrantsClaims })
                : $$"""
                    {"data":[{"Unique_Id":"echo","UserName":"{{request.Form["username"]}}",
                    "SlotNo":{{request.Form["slotno"]}},"Score":{{request.Form["score"]}} }]}
                    """);
    }
}
