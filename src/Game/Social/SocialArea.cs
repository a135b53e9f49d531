using Marrowbloom.Board;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Social.Connect;
using Marrowbloom.Game.Social.Inbox;
using Marrowbloom.Game.Social.Picker;
using Marrowbloom.Game.Social.Progress;
using Marrowbloom.Game.Social.Scores;

namespace Marrowbloom.Game.Social;

/// <summary>
/// Friends: their windows, and all that they add to the menu, the map and the windows around a level.
/// </summary>
internal sealed class SocialArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        Connecting("loading", LoginToFacebook.Stage.Slow),
        Connecting("failed", LoginToFacebook.Stage.Failed),
        Connecting("done", LoginToFacebook.Stage.Done, AccountLink.CoinsForConnecting),
        new(FacebookInbox.ScreenName) { Look = "logged-out", Before = () => Constants.IsFacebookAvailable = true },
    ];

    private static StackManager Stack => StackManager.Instance;

    private static bool IsAvailable => Constants.IsFacebookAvailable;

    private static bool IsLoggedIn => FacebookManager.IsUserLoggedIn;

    private static bool AreLivesFull => LifeController.Instance.LivesCount == LifeController.MaxLivesCount;

    public override void AddManagers(GameObject managers) => managers.Add<FrequencyManager>();

    public override void AddWindows(StackManager stack)
    {
        stack.Register<FacebookAheadFriend>();
        stack.Register<FacebookInbox>();
        stack.Register<FacebookInviteFriends>();
        stack.Register<FacebookLives>();
        stack.Register<FacebookLogin>();
        stack.Register<FacebookPermission>();
        stack.Register<FacebookSendLives>();
        stack.Register<LoginToFacebook>();
    }

    public override void TakePlaces(GameObject managers)
    {
        AddToMenus(managers);
        AddToMap(managers);
        AddToLevels(managers);
        var lives = WindowPlaces.Instance.Lives;
        lives.Rows.Add(new(() => IsLoggedIn && !AreLivesFull, column => _ = new Label(
            column, Texts.Get("txt_liferefillconnect"), Ink.Plain, new(Panel.ContentWidth, 80), isLong: true)));
        lives.Buttons.Add(
            new(() => IsAvailable, column => AddLivesButton(column, "txtAskFriends", FacebookLives.ScreenName)));
        lives.Buttons.Add(new(
            () => IsAvailable && AreLivesFull,
            column => AddLivesButton(column, "txtSendLives", FacebookSendLives.ScreenName)));
    }

    private static WindowSample<LoginToFacebook> Connecting(string look, LoginToFacebook.Stage state, int coins = 0) =>
        new(LoginToFacebook.ScreenName, window => (window.State, window.CoinsPaid) = (state, coins)) { Look = look };

    private static void AddToMenus(GameObject managers)
    {
        // a newcomer's first menu has nothing but Play
        Stack.Opened.Connect(managers, window =>
        {
            if (window.IsScreen && window is not MainScene)
                FriendsPreferences.IsAppLunchFacebook.Value = true;
        });
        var places = WindowPlaces.Instance;
        places.MenuButtons.Add(new(
            () => IsAvailable && FriendsPreferences.IsAppLunchFacebook.Value
                && !FriendsPreferences.IsFacebookLoginDone.Value,
            cell => ConnectButton.Add(cell, ButtonLook.Blue, new(324, 88))));

        // a login may switch players, which a running level must not outlast
        places.SettingsRows.Add(new(
            () => IsAvailable && !IsLoggedIn && LevelFlow.Running is null,
            column => ConnectButton.Add(column, ButtonLook.Blue, new(400, 96))));
        places.SettingsRows.Add(new(() => IsLoggedIn, AddAccount));
    }

    private static void AddAccount(UiRect column)
    {
        var row = new UiImage(column, "ui/well") { Size = new(Panel.ContentWidth, 120) };
        new PlayerPicture(row, 84).Place(At.Left, 64);
        new PlayerName(row, Ink.Plain, new(160, 80)) { Align = At.Left }.From(At.Left).Place(At.Left, 128);
        new TextButton(row, ButtonLook.Blue, Texts.Get("txt_logout"), FacebookManager.Logout, new(200, 76))
            .Place(At.Right, -112);
    }

    private static void AddToMap(GameObject managers)
    {
        var map = MapPlaces.Instance;
        map.Things.Add(FacebookEpisodeFriendsData.ShowFriendsData);
        FacebookManager.Friends.OnFriendsLastUnlockedLevelFetched.Connect(managers, map.Redraw);
        map.SideTabs.Add(new(FacebookInbox.ScreenName, "ui/tab-inbox")
        {
            IsShown = () => IsAvailable,
            Badge = () => IsLoggedIn ? FacebookManager.Requests.Received.Count : 0,
        });
        map.BeforeTravel.AddAtOnce(_ => FacebookManager.Requests.GetAppRequestData());
    }

    private static void AddToLevels(GameObject managers)
    {
        var places = WindowPlaces.Instance;
        foreach (var host in (SheetPlaces[])[places.Booster, places.Won, places.Lost])
            host.Below.Add(new(() => FacebookPanel.IsOffered, below => _ = new FacebookPanel(below)), order: 1);
        places.Won.Buttons.Add(
            new(() => Sharing.IsOffered && Stack.Find<LevelComplete>() is { HasRateButton: false }, AddShare));
        LevelPlaces.Instance.QuestionAfterWin.Add(QuestionAfter);
        LevelPlaces.Instance.BeforeResult.AddAtOnce(flow =>
        {
            // the next level is not unlocked yet, so this is the first win
            if (UserProfile.IsMainMap && flow.Level.Outcome == LevelOutcome.Won
                && flow.Level.Number == UserProfile.LastUnlokedLevel)
                AppEvents.LogAchievedLevelEvent(flow.Level.Number);
        });
        DataBaseManager.OnUserChanged.Connect(managers, LeaveFormerPlayersLevel);
    }

    private static void AddShare(UiRect row) => ShareButton.AddTo(row, SharedNews.OfWonLevel(UserProfile.CurrentLevel));

    private static string? QuestionAfter(int level) =>
        IsAvailable && FacebookManager.IsFBInitialized && !IsLoggedIn && LevelPrompts.AsksForFriends(level)
            ? FacebookLogin.ScreenName
            : FacebookAheadFriend.BragFriend(level) ? FacebookAheadFriend.ScreenName : null;

    private static void LeaveFormerPlayersLevel()
    {
        var host = Stack.Find<LevelComplete>() ?? Stack.Find<LevelFail>() ?? (Window?)Stack.Find<BoostScreen>();
        if (host is null)
            return;
        Stack.EpisodeData = default;
        while (Stack.PeekScreen() is { } top && top != host)
            Stack.Take(top);
        host.Close();
    }

    private static void AddLivesButton(UiRect column, string textId, string picker)
    {
        var lives = Window.Of(column)!;
        _ = new TextButton(column, ButtonLook.Blue, Texts.Get(textId), Press, new(430, 104)) { Icon = "icons/friends" };

        void Press() => Sharing.WhenConnected(() =>
        {
            lives.Close();
            Stack.SpawnUIScreen(picker);
        });
    }
}
