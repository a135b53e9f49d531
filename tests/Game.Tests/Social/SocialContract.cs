using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Social.Inbox;
using Marrowbloom.Game.Store.Lives;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local.Friends;

namespace Marrowbloom.Game.Tests.Social;

/// <summary>What holds on both sides of the social port.</summary>
public abstract class SocialContract : IDisposable
{
    private protected SocialContract(Device device) => Game = device;

    private protected Device Game { get; }

    private static IReadOnlyList<AppRequestsData> Inbox => FacebookManager.Requests.Received;

    public virtual void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void A_newcomer_is_paid_once_finds_friends_and_stays_connected()
    {
        Assert.True(Game.StartAt(3).Connect("Ann"));
        var friends = FacebookManager.Friends.Playing;
        Assert.Equal((115, 12, "Ann"), (UserProfile.CoinBalance, friends.Count, UserProfile.GetUserName()));
        Assert.All(friends, friend => Assert.True(friend is { Sprite: not null, LastUnlockedLevel: > 1 }));
        Assert.Equal(["ask_life", "send_life", "send_life"], Inbox.Select(request => request.Kind.Data).Order());
        Assert.Equal((SocialIdentity.MeId, 115), (Game.ProfileRow!.Text("FB_Id"), Game.ProfileRow!.Int("Coin")));

        Game.Start().Settle();
        Assert.True(FacebookManager.IsUserLoggedIn && DataBaseManager.IsSyncBefore);
        FacebookManager.Logout();
        Game.Start().Settle();
        Assert.False(FacebookManager.IsUserLoggedIn);
        Assert.True(Game.Connect("ann "));
        Assert.Equal((115, true), (UserProfile.CoinBalance, FacebookManager.IsUserFriendsPermission));
    }

    [Fact]
    public void Gifts_give_lives_up_to_five_and_a_wish_is_answered_outside_the_daily_rule()
    {
        var bob = Game.StartAt(3).AddPlayer("Bob");
        Game.Connect("Ann");
        string[] me = [SocialIdentity.MeId];
        foreach (var data in (string[])["send_life", "send_life", "ask_life", "invite"])
            Game.Post().Send(bob, data, me);
        LifeController.Instance.ReduceLife(2);
        var inbox = Game.Open(FacebookInbox.ScreenName);
        Assert.Equal(5, Inbox.Count);
        Game.Tap("Accept");
        Assert.Equal((5, 1), (LifeController.Instance.LivesCount, Inbox.Count)); // one is kept for another day
        LifeController.Instance.ReduceLife(1);
        Game.Tap("Accept");
        Assert.Contains("Send lives", inbox.Object.Words());
        Game.Host.Files.Flush();
        Game.Host.Run(1);
        Assert.Empty(Game.Post().For(Game.Network().Find(me[0])!));
        Assert.Single(Game.Post().For(bob), request => request.Text("From") == me[0]);
        Assert.True(FacebookManager.Friends.Find(bob.Id)!.CanSendLife);
    }

    [Fact]
    public void A_share_connects_first_and_is_recorded()
    {
        var window = Game.StartAt(3).Open(LifeScreen.ScreenName);
        var shared = 0;
        Sharing.Share(
            window, new("DailyReward", "Title", "Text") { Picture = SharedNews.DailyRewardPicture }, () => shared++);
        Game.Connect("Ann");
        if (StackManager.Instance.Find<LocalShare>() is { } dialog)
        {
            Assert.NotNull(dialog.Picture);
            Game.Host.TapPicture("ui/button-green");
        }

        Game.Settle();
        var record = Assert.Single(Game.Cloud.ScanAll(Tables.Sharing));
        Assert.Equal((1, 1, 12), (shared, record.Int("ShareDone"), record.Int("TotalPlayingFriends")));
    }

    [Fact]
    public void Hostile_replies_harm_nothing()
    {
        Game.StartAt(3);
        var huge = Game.Side.Cloud.Objects.Get("marrowbloom", "avatars/1.png", 1 << 20);
        (huge[18], huge[19]) = (6000 >> 8, 6000 & 255);
        var paths = new List<string>();
        Game.ForgeReply(
            request => request.Path.StartsWith("avatars", StringComparison.Ordinal) ? new(200, huge) : null);
        Game.Forge(request =>
        {
            paths.Add($"{request.Method} {request.Path}");
            return request.Path switch
            {
                "me/friends" => """
                    {"data":[{"id":"900000000001","name":"<color=#FF0000>Eve\ud800"},{"id":"../me"},7,
                    {"id":"900000000002","name":"<size=900>Mal\nlory"}],"paging":{"next":"https://elsewhere.invalid/"}}
                    """,
                "me/apprequests" => """
                    {"data":[{"id":"../me","data":"invite"},{"id":"1","data":"send_life","from":{"id":"666"}},
                    {"id":"2","data":"send_life2","from":{"id":"900000000002"}},{"id":"3","data":"send_life","from":[]},
                    {"id":"4","data":"send_life","from":{"id":"900000000002"}}]}
                    """,
                _ => null,
            };
        });
        Assert.True(Game.Connect("Ann"));
        Assert.Equal(["4"], Inbox.Select(request => request.RequestId));
        Assert.Equal(2, FacebookManager.Friends.Playing.Count);
        Assert.All(FacebookManager.Friends.Playing, friend => Assert.Null(friend.Sprite));
        Assert.Equal(3, paths.Count(path => path == "GET avatars/2.png"));
        Assert.DoesNotContain(paths, path => path.StartsWith("DELETE", StringComparison.Ordinal));
        Assert.Contains(
            $"{Markup.Plain("<size=900>Mallory")} sent you a life.",
            Game.Open(FacebookInbox.ScreenName).Object.Words());

        Game.Forge(_ => "{\"data\":[");
        Game.ReadInbox();
        Assert.Single(Inbox);
    }

    [Fact]
    public void A_rejected_login_is_forgotten_and_the_launch_still_syncs()
    {
        Game.StartAt(3).Connect("Ann");
        Game.Start().ForgeReply(_ => new(401, []));
        Game.Settle();
        Assert.Equal((false, true), (FacebookManager.IsUserLoggedIn, DataBaseManager.IsSyncBefore));
        Game.Start().Settle();
        Assert.False(Gateway.Social.State.IsLoggedIn);
    }
}
