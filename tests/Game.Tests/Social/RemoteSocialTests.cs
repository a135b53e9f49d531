using System.Net;
using System.Text;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Social.Connect;
using Marrowbloom.Game.Social.Progress;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Game.Tests.Social;

public sealed class RemoteSocialTests() : SocialContract(new Browser().MakeDevice())
{
    private Browser Browser => (Browser)Game.Shell;

    public override void Dispose()
    {
        Browser.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Only_the_right_state_logs_in_and_only_once()
    {
        Game.StartAt(3);
        (Browser.IsIdle, Browser.Name) = (true, "Ann");
        Game.Open(LoginToFacebook.ScreenName);
        var link = Browser.Links.Single();
        Assert.Equal(HttpStatusCode.NotFound, Browser.Return(link, "code=one-time", state: "guessed"));
        Game.Settle();
        Assert.Empty(Browser.Tokens);
        Assert.Equal(HttpStatusCode.OK, Browser.Return(link, "code=one-time"));
        Game.Settle();
        Assert.True(FacebookManager.IsUserLoggedIn);
        Assert.Null(Browser.Return(link, "code=one-time"));
    }

    [Fact]
    public void A_login_is_renewed_before_it_ends_and_the_next_start_goes_on_with_it()
    {
        Browser.TokenLife = 100;
        Game.StartAt(3).Connect("Ann");
        var first = Browser.Tokens.Single();
        Game.Host.Run(50);
        Ask();
        Assert.Single(Browser.Tokens);
        Game.Host.Run(40);
        Ask();
        Assert.Equal(2, Browser.Tokens.Count);
        Assert.NotEqual(first, Browser.Tokens[^1]);

        Game.Start().Settle();
        Ask();
        Assert.True(FacebookManager.IsUserLoggedIn);
        Assert.Equal(2, Browser.Tokens.Count);

        // it ends before its time
        Browser.Ended = Browser.Tokens[^1];
        Ask();
        Assert.True(FacebookManager.IsUserLoggedIn);
        Assert.Equal(3, Browser.Tokens.Count);

        void Ask()
        {
            var reply = Gateway.Social.Graph(Verb.Get, "me");
            Game.Settle();
            Assert.True(reply.Reply.IsOk);
        }
    }

    [Fact]
    public void A_page_that_is_left_alone_can_be_given_up_and_ends_after_five_minutes()
    {
        Game.StartAt(3);
        Browser.IsIdle = true;
        var window = (LoginToFacebook)Game.Open(LoginToFacebook.ScreenName);
        Game.Host.Run(13);
        Assert.Equal((0, false), (Game.Host.Count("ui/round-close"), Game.Host.Gate.IsOpen));
        Game.Host.Run(1);
        Assert.Equal((1, true), (Game.Host.Count("ui/round-close"), Game.Host.Gate.IsOpen));
        Game.Host.Run(290, step: 0.05);
        Assert.Equal(LoginToFacebook.Stage.Failed, window.State);
        Assert.Null(Browser.Return(Browser.Links.Single(), "code=one-time"));
    }

    [Fact]
    public void A_share_whose_page_was_lost_can_be_asked_for_again()
    {
        Game.StartAt(3).Connect("Ann");
        Browser.IsIdle = true;
        var window = Game.Open(FacebookAheadFriend.ScreenName);
        foreach (var pages in (int[])[1, 2])
        {
            Game.Tap("Share");
            Assert.Equal((pages, false), (Browser.Links.Count(link => link.Contains("/feed")), Game.Host.Gate.IsOpen));
            Game.Host.Run(10);
        }

        Browser.Return(Browser.Links[^1], "post_id=1");
        Game.Settle();
        Assert.Equal((false, 1), (window.IsOpen, Assert.Single(Game.Cloud.ScanAll(Tables.Sharing)).Int("ShareDone")));
    }

    [Fact]
    public void The_token_is_in_no_link_log_or_file()
    {
        Game.StartAt(3).Connect("Ann");
        FacebookManager.Requests.SendAppRequest(RequestKind.SendLife, FacebookManager.Friends.Playing);
        Game.Settle().Start(age: 16);
        var files = Directory.GetFiles(Game.Folder, "*", SearchOption.AllDirectories)
            .Where(file => new FileInfo(file).Length > 0);
        Assert.DoesNotContain(
            [.. Game.Log, .. Browser.Links, .. files.Select(ReadShared)],
            text => text.Contains(Browser.Tokens.Single()));

        static string ReadShared(string file)
        {
            using var reader = new StreamReader(
                new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite), Encoding.Latin1);
            return reader.ReadToEnd();
        }
    }
}
