using System.Numerics;
using System.Text.Json;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Social.Connect;
using Marrowbloom.Game.Social.Inbox;
using Marrowbloom.Game.Social.Parts;
using Marrowbloom.Game.Social.Picker;
using Marrowbloom.Game.Social.Progress;
using Marrowbloom.Game.Social.Scores;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Social;

public sealed class FriendsTests : IDisposable
{
    private readonly Device _game = new();

    private GameHost Host => _game.Host;

    private string[] Frames => [.. Host.Root.All<FriendFrame>().Select(frame => frame.Name)];

    private IEnumerable<Call> Requests =>
        _game.Faults.Calls.Where(call => call is { Port: "Social", Operation: "Request" });

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("none", 30, "1")]
    [InlineData("local", 16, "1")]
    [InlineData("local", 30, "0")]
    [InlineData("local", 30, "no network")]
    public void Switched_off_there_is_no_social_button_and_no_social_call(string side, int age, string constant)
    {
        _game.Settings.Add(new("Services", side));
        if (constant == "no network")
            _game.Rewire = static (ports, _) => ports with { Social = null };
        _game.Start(age);
        if (constant == "0")
            _game.SetConstant("IsEnableFaceBook", constant);
        Device.Reach(12);
        _game.Settle().OpenMap();
        foreach (var name in (string[])["BoostScreen", "Life-Refill", "Settings", "LevelComplete"])
            _game.Open(name);
        Assert.DoesNotContain(
            Host.Root.All<UiImage>(), image => image.Sprite?.Name is "icons/friends" or "icons/inbox" or "icons/share");
        Assert.DoesNotContain(_game.Faults.Calls, call => call.Port == "Social");
        Assert.Equal(constant != "1", DataBaseManager.IsSyncBefore);
    }

    [Fact]
    public void The_panel_ranks_the_player_among_friends_and_its_heart_rests_for_a_day()
    {
        StartWith(12, ("Alexandra Long", 13), ("Bo", 13), ("Cy", 13), ("Dee", 5));
        foreach (var (id, score) in new[] { ("local-1:Alexandra Long-13", 300), ("local-1:Bo-13", 200) })
            _game.Cloud.Update(Tables.Levels, new(id, 12), [Change.Set("LevelScore", score)]);
        UserProfile.UpdateLevelData(new() { LevelNo = 12, LevelScore = 250 });
        _game.Faults.Rule = call => call.Rows.Any(row => row.Text("Unique_Id") == "local-1:Cy-13") ? Fault.Fail : null;
        var window = _game.Open(BoostScreen.ScreenName);
        var panel = window.Object.All<FacebookPanel>()[0];
        Assert.Equal(["1.", "Alexan...", "300", "2.", "Ann", "250", "3.", "Bo", "200"], panel.Words());
        Assert.Equal(1, Host.Count("icons/crown"));

        Host.TapPicture("ui/heart-full");
        Host.Run(1);
        Assert.Equal([false, true], panel.All<GatedButton>().Select(heart => heart.IsEnabled));
        foreach (var (seconds, may) in new[] { (86300, false), (100, true) })
        {
            _game.Start(secondsLater: seconds).Settle();
            Assert.Equal(
                may, FacebookManager.Friends.Playing.Single(friend => friend.FirstName == "Alexandra").CanSendLife);
        }
    }

    [Fact]
    public void Friends_stand_at_their_levels_until_the_logout()
    {
        StartWith(20, ("Al", 12), ("Bo", 12), ("Cy", 12), ("Dee", 40));
        _game.Start().Forge(OnlyPlayers);
        _game.Settle().OpenMap();
        string[] both = ["FBLevelFRImg_1_40", "FBLevelFRImg_3_12"];
        Assert.Equal(both, Frames.Order());
        var map = Host.Root.All<EpisodeScrollManager>()[0];
        map.MoveEpisodeToLevel1(900);
        Assert.Empty(Frames);
        map.MoveEpisodeToLevel1(20);
        Assert.Equal(both, Frames.Order());
        _game.Faults.Rule = _ => Fault.Delay(1);
        FacebookManager.Friends.GetPlayingFriendsList(anew: true);
        FacebookManager.Logout();
        Assert.Empty(Frames);
        Host.Run(2); // the list comes too late
        Assert.Empty(FacebookManager.Friends.Playing);
    }

    [Fact]
    public void No_friend_hides_a_level_button()
    {
        var map = new EpisodeMap(new GameHost().Assets, 2490);
        var hidden =
            from level in Enumerable.Range(1, 2490)
            from isPlayers in (bool[])[false, true]
            let place = map.PlaceOf(level) + map.SpotBeside(level, FriendFrame.Width, isPlayers ? level : 1)
            where place.X is < FriendFrame.Width / 2 or > EpisodeMap.Width - FriendFrame.Width / 2
                || Enumerable.Range(Math.Max(1, level - 12), 25).Any(other =>
                    other <= 2490 && Vector2.Distance(map.PlaceOf(other), place) < (FriendFrame.Width + 88) / 2)
            select (level, isPlayers);
        Assert.Empty(hidden);
    }

    [Fact]
    public void A_gift_marks_one_level_and_hides_neither_a_friend_there_nor_a_button()
    {
        const float Gift = 110;
        var map = new EpisodeMap(new GameHost().Assets, 2490);
        var hidden =
            from level in Enumerable.Range(1, 330)
            let friend = map.PlaceOf(level) + map.SpotBeside(level, FriendFrame.Width, 1)
            let gift = map.PlaceOf(level)
                + map.SpotBeside(level, Gift, 1, marksLevel: true, [(friend, FriendFrame.Width)])
            let own = Vector2.Distance(map.PlaceOf(level), gift)
            where Vector2.Distance(friend, gift) < (FriendFrame.Width + Gift) / 2
                || own < (Gift + 88) / 2
                || Enumerable.Range(Math.Max(1, level - 4), 9).Any(other =>
                    other != level && Vector2.Distance(map.PlaceOf(other), gift) < Math.Max((Gift + 88) / 2, own))
            select level;
        Assert.Empty(hidden);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_taps_on_after_the_end_bonus_neither_connects_nor_sends_a_life(bool isConnected)
    {
        _game.StartAt(16);
        if (isConnected)
            _game.Connect("Ann");
        var level = _game.WinUpToBonus(16);
        Host.RunUntil(() => level.Bonus.CanSkip);
        Host.Run(0.5);
        Host.Skip();
        Host.Run(2);
        Host.TapText("Next"); // in the level's list, where nobody else stands
        Host.Run(1);
        Assert.Equal(LevelComplete.ScreenName, _game.Top);
        Assert.Empty(Requests);
        Host.Run(1);
        if (isConnected)
            Host.TapPicture("ui/heart-full");
        else
            Host.TapText("Connect");
        Host.Run(1);
        Assert.Equal((isConnected, isConnected), (_game.Top == LevelComplete.ScreenName, Requests.Any()));
    }

    [Fact]
    public void Who_taps_Connect_on_and_on_is_heard_in_the_end()
    {
        _game.StartAt(16);
        _game.Open(FacebookLogin.ScreenName);
        var place = Host.View.ToPixels(Host.Root.All<UiText>().Last(text => text.Text == "Connect").WorldPosition);
        StackManager.Instance.PeekScreen()!.Close();
        Host.Run(1);
        Host.Tap(place.X, place.Y);
        StackManager.Instance.SpawnUIScreen(FacebookLogin.ScreenName);
        for (var tap = 0; tap < 8 && _game.Top == FacebookLogin.ScreenName; tap++)
        {
            Host.Run(0.6);
            Host.Tap(place.X, place.Y);
        }

        Host.Run(1);
        Assert.NotEqual(FacebookLogin.ScreenName, _game.Top);
    }

    [Fact]
    public void Next_comes_when_a_question_can_be_answered_and_works_behind_it()
    {
        StartWith(14, ("Bo", 15));
        Device.Reach(15);
        UserProfile.CurrentLevel = 15;
        var result = _game.Open(LevelComplete.ScreenName);
        Assert.False(Host.Says("Next"));
        Assert.True(Host.RunUntil(() => _game.Top == FacebookAheadFriend.ScreenName, 5));
        Host.Run(1);
        StackManager.Instance.PeekScreen()!.Close();
        Host.Run(1);
        Assert.Equal(LevelComplete.ScreenName, _game.Top);
        Host.TapText("Next");
        Host.Run(1);
        Assert.False(result.IsOpen);
    }

    [Fact]
    public void Passing_a_friend_is_told_once_and_only_a_player_who_is_logged_out_is_asked_to_connect()
    {
        StartWith(14, ("Bo", 15));
        Device.Reach(15);
        Assert.Equal([FacebookAheadFriend.ScreenName, LevelComplete.ScreenName], [Win(15), Win(15)]);
        Device.Reach(20);
        FacebookManager.Logout();
        Assert.Equal([FacebookLogin.ScreenName, LevelComplete.ScreenName], [Win(15), Win(16)]);

        string Win(int level)
        {
            UserProfile.CurrentLevel = level;
            var result = _game.Open(LevelComplete.ScreenName);
            Host.Run(1);
            var top = _game.Top!;
            while (result.IsOpen)
                StackManager.Instance.Take(StackManager.Instance.PeekScreen()!);
            Host.Run(1);
            return top;
        }
    }

    [Fact]
    public void An_unreadable_record_of_sent_lives_is_set_aside_and_begun_anew()
    {
        StartWith(3, ("Bo", 4));
        Send();
        var file = Directory.GetFiles(_game.Folder, "FacebookData.xml", SearchOption.AllDirectories).Single();
        File.WriteAllText(file, "garbage");
        File.Delete(file + ".old");
        Assert.True(MaySendAfterStart());
        Assert.True(File.Exists(file + ".damaged1"));
        Send();
        Assert.False(MaySendAfterStart());

        void Send()
        {
            FacebookManager.Requests.SendAppRequest(RequestKind.SendLife, FacebookManager.Friends.Playing);
            _game.Settle().Host.Files.Flush();
        }

        bool MaySendAfterStart()
        {
            _game.Start().Settle();
            return FacebookManager.Friends.Playing.Single(friend => friend.FirstName == "Bo").CanSendLife;
        }
    }

    [Theory]
    [InlineData("", null)]
    [InlineData("https://second.example/?text=", "https://second.example/?text=Jam%20%26%20tea")]
    public void The_second_network_is_reached_only_where_a_setting_names_it(string address, string? link)
    {
        _game.Settings.AddRange([new("SecondShareUrl", address), new("FBStoreLink_google", "")]);
        var window = _game.StartAt(3).Open(BoostScreen.ScreenName);
        Sharing.ShareOnSecondNetwork(window, new("Test", "Title", "Jam & tea"));
        Assert.Equal(link, ((SilentShell)_game.Shell).LastLink);
    }

    [Fact]
    public void A_gift_whose_deletion_fails_is_not_paid_again()
    {
        _game.StartAt(3).Connect("Ann");
        LifeController.Instance.ReduceLife(5);
        _game.ForgeReply(request => request.Method == "DELETE" ? new(500, []) : null);
        FacebookManager.Requests.Accept([.. FacebookManager.Requests.Received]);
        _game.Settle().ReadInbox();
        Assert.Empty(FacebookManager.Requests.Received);
        _game.Start().Settle().ReadInbox();
        Assert.Equal((0, 2), (FacebookManager.Requests.Received.Count, LifeController.Instance.LivesCount));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_life_comes_to_one_of_the_players_two_devices(bool losesReply)
    {
        _game.StartAt(3).Connect("Ann");
        using var second = new Device(_game).StartAt(3);
        second.Connect("Ann");
        var gifts = FacebookManager.Requests.Received.Count(request => request.Kind == RequestKind.SendLife);
        Assert.InRange(gifts, 1, 4);
        LifeController.Instance.ReduceLife(5);
        Host.Step();
        LifeController.Instance.ReduceLife(5);

        _game.Faults.Rule = call =>
            losesReply && call is { IsWrite: true, Target: "mw_userprofile" } ? Fault.FailReply : null;
        Assert.Equal(losesReply ? 0 : gifts, Accept(_game));
        Assert.Equal(0, Accept(second));
        losesReply = false;
        Assert.Equal(gifts, Accept(_game));

        static int Accept(Device device)
        {
            device.Host.Step();
            FacebookManager.Requests.Accept([.. FacebookManager.Requests.Received]);
            device.Settle();
            return LifeController.Instance.LivesCount;
        }
    }

    [Fact]
    public void Accept_is_grey_while_nothing_is_ticked()
    {
        _game.StartAt(3).Connect("Ann");
        _game.OpenMap();
        var accept = _game.Open(FacebookInbox.ScreenName).Object.All<TextButton>().Last();
        foreach (var isEnabled in (bool[])[true, false, true])
        {
            _game.Tap("Select all");
            Assert.Equal(isEnabled, accept.IsEnabled);
        }
    }

    [Fact]
    public void Lives_that_the_cloud_keeps_back_are_not_accepted_in_silence()
    {
        _game.StartAt(3).Connect("Ann");
        _game.OpenMap();
        LifeController.Instance.ReduceLife(5);
        _game.Open(FacebookInbox.ScreenName);
        _game.Faults.Rule = call => call.Port == "Tables" ? Fault.Fail : null;
        Host.TapText("Accept");
        Host.Run(1);
        Assert.True(Host.Says(Texts.Get("msg_internet")));
    }

    [Fact]
    public void The_inbox_ticks_as_many_lives_as_fit_and_warns_while_there_are_more()
    {
        _game.StartAt(3).Connect("Ann");
        _game.OpenMap();
        var inbox = _game.Open(FacebookInbox.ScreenName).Object;
        var gifts = FacebookManager.Requests.Received.Where(request => request.Kind == RequestKind.SendLife).ToList();
        var wishes = FacebookManager.Requests.Received.Count - gifts.Count;
        Assert.Equal((2, wishes), (gifts.Count, Ticks()));
        LifeController.Instance.ReduceLife(1);
        Assert.Equal((wishes + 1, false), (Ticks(), IsWarned()));
        Host.TapText(Texts.Get("txt_fbmsglifeaccept", gifts[1].Sender.Name));
        Assert.Equal((wishes + 2, true), (Ticks(), IsWarned()));
        Host.TapText("Accept");
        Host.Run(2);
        Assert.Equal(5, LifeController.Instance.LivesCount);

        // that of "Select all" apart
        int Ticks() => inbox.All<LongList>().Single().All<UiImage>()
            .Count(image => image is { IsShown: true, Sprite.Name: "ui/check" });
        bool IsWarned() => Host.Says(Texts.Get("txt_gift_lost"));
    }

    [Fact]
    public void In_a_low_window_the_inboxs_rows_have_the_warnings_room_while_there_is_none()
    {
        _game.StartAt(3).Connect("Ann");
        _game.OpenMap();
        Host.Resize(1280, 600);
        Host.Run(3); // the map turns
        LifeController.Instance.ReduceLife(1);
        var inbox = _game.Open(FacebookInbox.ScreenName).Object;
        var (list, accept) = (inbox.All<LongList>().Single(), inbox.All<TextButton>().Last());
        var (seen, place) = (list.Size.Y, accept.WorldPosition);
        Assert.InRange(seen / TickList.Step, 2.5, 3);
        foreach (var isWarned in (bool[])[true, false, true])
        {
            _game.Tap("Select all");
            Assert.Equal((isWarned, isWarned), (Host.Says(Texts.Get("txt_gift_lost")), list.Size.Y < seen));
            Assert.Equal(place.Y, accept.WorldPosition.Y, 0.001f);
        }
    }

    [Fact]
    public void Accepted_lives_fly_to_the_hearts_on_the_map()
    {
        _game.StartAt(3).Connect("Ann");
        _game.OpenMap();
        LifeController.Instance.ReduceLife(5);
        _game.Open(FacebookInbox.ScreenName);
        var gifts = FacebookManager.Requests.Received.Count(request => request.Kind == RequestKind.SendLife);
        Assert.InRange(gifts, 1, 9);
        Host.TapText("Accept");
        Host.Run(0.5);
        Assert.Equal(gifts, Flying());
        Host.Run(1);
        Assert.Equal(0, Flying());

        int Flying() => GameUIController.Instance.Canvas.Children.OfType<UiImage>()
            .Count(picture => picture.Sprite?.Name == "ui/heart-full");
    }

    [Theory]
    [InlineData(false, new[] { 50, 50, 20 })]
    [InlineData(true, new[] { 50, 20 })]
    public void Many_friends_leave_in_batches_and_an_unticked_batch_is_skipped(bool unticks, int[] sizes)
    {
        var batches = new List<(int Size, double Time)>();
        StartWith(3, [.. Enumerable.Range(0, 120).Select(number => ($"Friend {number}", 0))]);
        var picker = (FriendPicker)_game.Open(FacebookSendLives.ScreenName);
        Assert.InRange(picker.Object.All<FriendPicture>().Count, 5, 6);
        _game.Tap("Select all");
        Assert.Equal(0, Host.Count("ui/check"));
        _game.Tap("Select all");
        Host.TapText("Send");
        for (var sent = 0; Host.RunUntil(() => Served() > sent, atMost: 2); sent = Served())
        {
            batches.Add((Served() - sent, Host.Clock.Game));
            if (unticks && sent == 0)
                FacebookManager.Friends.Playing.Skip(50).Take(50).ToList().ForEach(picker.Selection.Toggle);
        }

        Assert.Equal(sizes, batches.Select(batch => batch.Size));
        Assert.Equal(sizes.Length, Requests.Count());
        Assert.InRange(batches[1].Time - batches[0].Time, 0.5, 0.6);

        static int Served() => FacebookManager.Friends.Playing.Count(friend => !friend.CanSendLife);
    }

    [Fact]
    public void Friends_are_read_only_once_the_player_has_allowed_it_and_a_refusal_keeps_the_login()
    {
        var isAllowed = false;
        _game.StartAt(3).Forge(request => request.Path == "me/permissions" && !isAllowed ? """{"data":[]}""" : null);
        _game.Connect("Ann");
        foreach (var (button, friends) in new[] { ("ui/round-close", 0), ("ui/button-green", 12) })
        {
            _game.Open(FacebookPermission.ScreenName);
            isAllowed = true;
            _game.Tap("Yes");
            Host.TapPicture(button);
            _game.Settle();
            Assert.Equal((true, friends), (FacebookManager.IsUserLoggedIn, FacebookManager.Friends.Playing.Count));
        }
    }

    [Fact]
    public void A_table_of_constants_that_is_out_of_reach_takes_no_friends_away()
    {
        _game.Start().Faults.Rule = call => call.Target == Tables.Constants.Name ? Fault.Fail : null;
        _game.Settle().OpenMap();
        Assert.True(_game.Connect("Ann"));
    }

    [Theory]
    [InlineData("Initialise")]
    [InlineData("Graph")]
    public void One_call_that_fails_at_the_start_takes_no_friends_away(string operation)
    {
        _game.StartAt(12).Connect("Ann");
        var hasFailed = false;
        _game.Start().Faults.Rule = call =>
        {
            if (hasFailed || call.Port != "Social" || !call.Operation.StartsWith(operation, StringComparison.Ordinal))
                return null;
            hasFailed = true;
            return Fault.Fail;
        };
        _game.Settle().OpenMap();
        _game.Host.Run(20);
        Assert.True(hasFailed && FacebookManager.IsUserLoggedIn);
        Assert.NotEmpty(FacebookManager.Friends.Playing);
    }

    [Fact]
    public void Offline_no_prize_is_shared_and_the_connect_window_fails_at_once()
    {
        _game.Settings.Add(new("Services", "remote"));
        _game.Start();
        Constants.IsFacebookAvailable = true;
        Host.Device = Host.Device with { IsOnline = false };
        _game.Settle();
        Sharing.Share(StackManager.Instance.PeekScreen()!, new("", "", "") { IsOfPrize = true });
        Assert.IsType<IMessageWindow>(StackManager.Instance.PeekScreen(), exactMatch: false);
        Assert.Equal(
            LoginToFacebook.Stage.Failed, ((LoginToFacebook)StackManager.Instance.Open<IConnectWindow>()!).State);
    }

    [Fact]
    public void Once_asked_for_the_login_is_offered_at_every_second_start_and_invitations_on_coming_back()
    {
        foreach (var top in (string[])[MainScene.ScreenName, FacebookLogin.ScreenName])
        {
            _game.Start().Settle();
            FrequencyManager.Instance.ShowAdOnAppLaunch();
            Host.Run(2);
            Assert.Equal(top, _game.Top);
        }

        FacebookManager.IsInviteFriendAvaiable = true;
        _game.Tap("Connect");
        _game.Connect("Ann");
        Host.Away(20);
        Host.Run(2);
        _game.Tap("Invite");
        Assert.Equal((FacebookInviteFriends.ScreenName, 1), (_game.Top, Requests.Count()));
    }

    [Theory]
    [InlineData("live", 5, 1)]
    [InlineData("test", 0, 0)]
    public void Milestones_and_the_campaign_are_told_to_the_live_backend_alone(string backend, int events, int reports)
    {
        _game.Settings.Add(new("Backend", backend));
        _game.Start().Settle();
        foreach (var level in (int[])[19, 20])
        {
            AppEvents.LogAchievedLevelEvent(level);
            AppEvents.LogAchievedInAppEvent("4_99");
        }

        AppEvents.LogAchievedVideoEvent(10);
        AppEvents.LogInAppEvents(4.99m, "USD", new());
        InstallCampaign.SendCampaignData(updateUniqueId: false, "ad-7");
        InstallCampaign.SendCampaignData(updateUniqueId: false, "");
        Sharing.SetFBPostImage("ahead", "7");
        _game.Settle();
        Assert.Equal((events, reports, 1), (Count("LogEvent"), Count("insertfbcampaign"), Count("image-post")));

        int Count(string what) => _game.Faults.Calls.Count(call => call.ToString().Contains(what));
    }

    /// <summary>Logs in a player whose only friends are these, at their levels.</summary>
    private void StartWith(int level, params (string Name, int Level)[] friends)
    {
        _game.StartAt(level);
        foreach (var friend in friends)
            _game.AddPlayer(friend.Name, friend.Level);
        _game.Forge(OnlyPlayers);
        _game.Connect("Ann");
    }

    private string? OnlyPlayers(SiteRequest request) => request.Path != "me/friends" ? null : JsonSerializer.Serialize(
        new { data = _game.Network().Players.Select(player => new { id = player.Id, name = player.Name }) });
}
