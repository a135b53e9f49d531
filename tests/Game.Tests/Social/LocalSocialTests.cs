using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Map.EpisodeEnd;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Social.Connect;
using Marrowbloom.Game.Social.Progress;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Game.Tests.Social;

public sealed class LocalSocialTests() : SocialContract(new Device())
{
    [Fact]
    public void Residents_write_daily_and_three_answer_a_wish_once_a_day()
    {
        var ann = Game.Start().AddPlayer("Bizzy Bee");
        Assert.DoesNotContain(Game.Side.Cloud.Residents, resident => resident.Id == ann.Id);
        Assert.Equal(3, Take());
        string[] four = [.. Game.Network().Residents.Take(4).Select(resident => resident.Id)];
        foreach (var answers in (int[])[3, 1, 0])
        {
            Game.Post().Send(ann, "ask_life", four);
            Game.Host.Away(299);
            Assert.Equal(0, Take());
            Game.Host.Away(1502);
            Assert.Equal(answers, Take());
        }

        Game.Host.Away(400 * 86400);
        Assert.Equal((2, 0), (Take(), Take()));

        int Take()
        {
            var requests = Game.Post().For(ann);
            requests.ForEach(request => Game.Post().Delete(ann, request.Text("Id")));
            return requests.Count;
        }
    }

    [Fact]
    public void Residents_who_wrote_while_the_clock_was_ahead_write_on()
    {
        const double Year = 365 * 86400;
        var ann = Game.Start().AddPlayer("Bizzy Bee");
        foreach (var (later, requests) in ((double, int)[])[(0, 3), (Year, 2), (86400 - Year, 2), (0, 0)])
        {
            Game.Start(secondsLater: later);
            var received = Game.Post().For(ann);
            received.ForEach(request => Game.Post().Delete(ann, request.Text("Id")));
            Assert.Equal(requests, received.Count);
        }
    }

    [Theory]
    [InlineData(2000)]
    [InlineData(2050)]
    public void One_start_with_a_wrong_clock_moves_no_friend(int year)
    {
        Game.StartAt(3).Connect("Ann");
        int[] Levels() => [.. FacebookManager.Friends.Playing.Select(friend => friend.LastUnlockedLevel)];
        var (levels, away) = (Levels(), (new DateTime(year, 1, 1) - Game.Host.Clock.Utc).TotalSeconds);
        Game.Start(secondsLater: away).Settle();
        Game.Start(secondsLater: -away).Settle();
        Assert.Equal(levels, Levels());
    }

    [Fact]
    public void Who_connects_again_after_the_accounts_were_lost_plays_on()
    {
        Game.StartAt(20).Connect("Ann");
        using var copy = Game.StartCopy();
        copy.Settle().OpenMap();
        Assert.True(copy.Connect("ann"));
        Assert.Equal((20, 115), (UserProfile.LastUnlokedLevel, UserProfile.CoinBalance));
    }

    [Fact]
    public void A_logout_while_the_login_is_being_stored_ends_it()
    {
        Game.StartAt(3).Open(LoginToFacebook.ScreenName);
        Game.Host.Input.Type("Ann");
        Game.Host.Step();
        Game.Host.TapText("Connect");
        var secrets = Path.Combine(Game.Folder, "Secrets");
        Assert.True(Game.Host.RunUntil(() => Directory.Exists(secrets) && Directory.GetFiles(secrets).Length > 1));
        Gateway.Social.LogOut();
        Game.Settle();
        Assert.False(Gateway.Social.State.IsLoggedIn);
        Assert.Single(Directory.GetFiles(secrets));
    }

    [Fact]
    public void Only_a_login_that_is_paid_tells_of_coins()
    {
        Game.StartAt(3);
        foreach (var coins in (int[])[15, 0])
        {
            var window = (LoginToFacebook)StackManager.Instance.Open<IConnectWindow>()!;
            Game.Connect("Ann");
            Assert.Equal(coins, window.CoinsPaid);
            FacebookManager.Logout();
        }
    }

    [Fact]
    public void A_cancelled_login_counts_as_failed_and_a_cancelled_share_is_recorded_when_its_window_goes()
    {
        Game.StartAt(3);
        foreach (var cancel in (Action[])[() => Game.Host.TapPicture("ui/round-close"), Game.Host.Back])
        {
            var connection = (LoginToFacebook)Game.Open(LoginToFacebook.ScreenName);
            Assert.False(Game.Host.Gate.IsOpen);
            cancel();
            Game.Host.Run(1);
            Assert.Equal((LoginToFacebook.Stage.Failed, true), (connection.State, Game.Host.Gate.IsOpen));
            connection.Close();
        }

        Game.Connect("Ann");
        var window = Game.Open(FacebookAheadFriend.ScreenName);
        Game.Tap("Share");
        Game.Tap("Cancel");
        Assert.Empty(Game.Cloud.ScanAll(Tables.Sharing));
        window.Close();
        Game.Settle();
        var record = Assert.Single(Game.Cloud.ScanAll(Tables.Sharing));
        Assert.Equal(("FacebookAhead", 0), (record.Text("SharingFrom"), record.Int("ShareDone", -1)));
    }

    [Fact]
    public void A_shared_episode_closes_its_window_and_is_recorded_once_as_done()
    {
        Game.StartAt(31).Connect("Ann");
        var window = Game.Open(EpisodeUnlock.ScreenName);
        Game.Host.Run(1);
        Game.Tap("Share");
        Game.Host.TapPicture("ui/button-green");
        Game.Settle();
        Assert.False(window.IsOpen);
        var record = Assert.Single(Game.Cloud.ScanAll(Tables.Sharing));
        Assert.Equal(("EpisodeUnlock", 1), (record.Text("SharingFrom"), record.Int("ShareDone", -1)));
    }
}
