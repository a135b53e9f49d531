using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Gifts.Windows;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Game.Events.Gifts;

/// <summary>Gift boxes on the levels ahead.</summary>
internal sealed class GiftsArea : Area
{
    private const string SampleRewards = "Bomb_1;Rainbow_1,Coin_15;Hammer_1,Coin_30,InfiniteLife_2";

    public override IEnumerable<WindowSample> Samples =>
    [
        new(EpisodeScreen.ScreenName, SampleStage.Empty) { Look = "gifts", Before = StartSample, Seconds = 4 },
        new(LevelGiftEventStart.ScreenName) { Before = StartSample },
        new WindowSample<LevelGiftEventScreen>(
            LevelGiftEventScreen.ScreenName, window => window.Show(SampleGifts(26), SampleGifts(26)[1]))
        { Before = StartSample },
        new WindowSample<LevelGiftEventWinner>(
            LevelGiftEventWinner.ScreenName, window => window.Show(SampleGifts(9), SampleGifts(9)[2]))
        { Before = () => Constants.IsFacebookAvailable = true, Seconds = 6 },
        new WindowSample<LevelGiftEventClose>(LevelGiftEventClose.ScreenName, window => window.Levels = [0, 0, 33]),
    ];

    private static LevelGiftEventController Event => LevelGiftEventController.Instance;

    public override void AddManagers(GameObject managers)
    {
        managers.Add<LevelGiftEventController>();
        managers.Add<GiftBoxes>();
    }

    public override void AddWindows(StackManager stack)
    {
        stack.Register<LevelGiftEventStart>();
        stack.Register<LevelGiftEventScreen>();
        stack.Register<LevelGiftEventWinner>();
        stack.Register<LevelGiftEventClose>();
    }

    public override void TakePlaces(GameObject managers)
    {
        EventCheck.Instance.Kinds.Add(
            EventKind.Gift, (() => RemoteConfig.Instance.GiftTournament_MinLevel, Event.Check));
        DataBaseManager.OnEventsEnded.Connect(managers, Event.CallOnGiftTimerComplete);
        MapPlaces.Instance.Things.Add(GiftBoxes.Instance.Put);
        MapPlaces.Instance.BeforeTravel.AddAtOnce(_ => GiftBoxes.Instance.Land());
        MapPlaces.Instance.BeforeTravel.AddAtOnce(_ => Event.AskForWonGift());

        var winner = new EventPopup(
            LevelGiftEventWinner.ScreenName, PopupPriority.RuntimeCondition, () => Event.CanClaim, ShowWinner)
            .Checked(ArrivalCheck.GiftWon);
        var start = new EventPopup(LevelGiftEventStart.ScreenName, PopupPriority.Gift, () => Event.DoShowStartScreen)
            .Checked(ArrivalCheck.GiftsStart);
        var close = new EventPopup(
            LevelGiftEventClose.ScreenName, PopupPriority.Gift,
            () => Event is { DoShowCloseScreen: true, WonGift: null }, ShowClose)
            .Checked(ArrivalCheck.GiftsClosed);
        Event.Changed.Connect(managers, () =>
        {
            MapPlaces.Instance.Redraw();
            start.Offer();
            close.Offer();
        });

        InAppDataManager.Instance.RunningEvents.Add(
            EventKind.Gift, () => Event.Time.IsRunning && Event.GiftOn(UserProfile.LastUnlokedLevel) is not null);
        OtherDevices.Instance.Heard.Connect(managers, () =>
        {
            if (UserProfile.IsMainMap)
                winner.Offer();
        });
        LevelPlaces.Instance.Created.Connect(managers, flow => flow.Level.Won.Connect(flow, () => NoteWin(flow)));
        EventStakes.Instance.AddWaiting(
            level => UserProfile.IsMainMap && Event.GiftOn(level.Number) is { } gift ? (gift.Picture(), "") : null);
    }

    public override void Load() => Event.InitLevelGiftEvent();

    private static void NoteWin(LevelFlow flow)
    {
        if (flow.IsNew && UserProfile.IsMainMap)
            Event.CheckIfGiftLevelCompleted(flow.Level.Number);
    }

    private static void ShowWinner()
    {
        StackManager.Instance.SpawnUIScreen<LevelGiftEventWinner>(window => window.Show(Event.Gifts, Event.WonGift!));
        Event.ClaimLevelGift();
    }

    private static void ShowClose()
    {
        StackManager.Instance.SpawnUIScreen<LevelGiftEventClose>(
            window => window.Levels = LevelGiftEventController.GiftEventLevels);
        Event.Clear();
        EventCheck.Instance.CheckForTournaments(); // the next may have begun already
    }

    private static LevelGiftEventRewards[] SampleGifts(int first) =>
        [.. Enumerable.Range(0, 3)
            .Select(i => new LevelGiftEventRewards(first + 7 * i, (GiftboxType)i, RewardList.Group(SampleRewards, i)))];

    private static void StartSample()
    {
        (GiftPreferences.Levels.Value, GiftPreferences.Rewards.Value) = ("26,29,40", SampleRewards);
        GiftPreferences.CompleteUnbiased.Value =
            StoredText.Of(IpAddressManager.Now.AddHours(71.3));
        Event.InitLevelGiftEvent();
    }
}
