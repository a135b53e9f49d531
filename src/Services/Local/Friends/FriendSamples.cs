using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Settings;
using Marrowbloom.Game.Social.Inbox;
using Marrowbloom.Game.Social.Picker;
using Marrowbloom.Game.Social.Progress;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Store.Lives;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Friends;

/// <summary>
/// The windows that need a player with friends, as the workbench and the tests show them: after a real login.
/// </summary>
internal static class FriendSamples
{
    private const string Friends = "friends";
    private const int FriendsLevel = 11;

    public static IEnumerable<WindowSample> All =>
    [
        new WindowSample<LocalLogin>(
            LocalLogin.ScreenName, window => window.Known = [new("", "Willow", 6), new("", "Sam", 16)]),
        new WindowSample<LocalLogin>(LocalLogin.ScreenName, window => window.IsAsking = true)
        {
            Look = "switch",
            Before = LogIn,
        },
        new WindowSample<LocalShare>(LocalShare.ScreenName, ShareLevel),
        new(FacebookInbox.ScreenName) { Before = LogIn },
        new(FacebookInbox.ScreenName) { Look = "empty", Before = AcceptAll },
        new(FacebookSendLives.ScreenName) { Before = LogIn },
        new(FacebookLives.ScreenName) { Before = LogIn },
        new(FacebookInviteFriends.ScreenName) { Before = LogInToInvite },
        new(FacebookInviteFriends.ScreenName) { Look = "nobody", Before = LogIn },
        new(FacebookAheadFriend.ScreenName) { Before = LogIn, Reached = FriendsLevel },
        new WindowSample<FacebookAheadFriend>(FacebookAheadFriend.ScreenName, window => window.IsAheadAll = true)
        {
            Look = "all",
            Before = LogIn,
        },
        new(MainScene.ScreenName, SampleStage.Map) { Look = Friends, Before = Allow },
        new(EpisodeScreen.ScreenName, SampleStage.Empty) { Look = Friends, Before = LogIn, Reached = 8, Seconds = 6 },
        new(SettingsScreen.ScreenName) { Look = "connect", Before = Allow },
        new(SettingsScreen.ScreenName) { Look = Friends, Before = LogIn },
        new(LifeScreen.ScreenName) { Look = Friends, Before = LogInWithoutLives },
        new(BoostScreen.ScreenName) { Look = "connect", Before = Allow },
        new(BoostScreen.ScreenName) { Look = Friends, Before = LogIn, Reached = FriendsLevel },
        new(LevelFail.ScreenName, SampleStage.OutOfMoves) { Look = Friends, Before = LogIn },
        new(LevelComplete.ScreenName, SampleStage.Won) { Look = Friends, Before = LogIn, Seconds = 3 },
    ];

    private static GameHost Host => GameHost.Current;

    private static void Allow()
    {
        SamplePlayer.TellAge();
        Constants.IsAgeAbove13 = Constants.IsFacebookAvailable = true;
    }

    private static void ShareLevel(LocalShare window)
    {
        var file =
            Path.Combine(new PackagedCloud().ObjectsOf("marrowbloom"), "fb-images", "level_completed_banner_1.jpg");
        window.Post = new("", Texts.Get("txtShareLevelTitle", 24), Texts.Get("txtShareLevelMsg", 24), file);
        window.Picture = EncodedPicture.ToSprite(File.ReadAllBytes(file));
    }

    /// <summary>Logs the player of the running game in, through the windows that a player would see.</summary>
    public static void LogIn()
    {
        var stack = StackManager.Instance;
        var stage = stack.PeekScreen();
        Allow();
        FacebookManager.Login();
        Host.RunUntil(() => stack.Find<LocalLogin>() is not null, atMost: 5);
        Host.Input.Type(new string('\b', LocalLogin.LongestName) + "Willow\n");
        Host.Run(5);

        // the login's sync has found the day's events, which announce themselves
        while (stack.PeekScreen() is { } top && top != stage)
            stack.Take(top);
    }

    private static void AcceptAll()
    {
        LogIn();
        FacebookManager.Requests.Accept([.. FacebookManager.Requests.Received]);
        Host.Run(1);
    }

    private static void LogInToInvite()
    {
        FacebookManager.IsInviteFriendAvaiable = true;
        LogIn();
    }

    private static void LogInWithoutLives()
    {
        LogIn();
        LifeController.Instance.ReduceLife(LifeController.MaxLivesCount);
    }
}
