using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Age;
using Marrowbloom.Game.Screens.Avatar;
using Marrowbloom.Game.Screens.Away;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.Cage;
using Marrowbloom.Game.Screens.Help;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Languages;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.Loading;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Message;
using Marrowbloom.Game.Screens.Pause;
using Marrowbloom.Game.Screens.Privacy;
using Marrowbloom.Game.Screens.Purchase;
using Marrowbloom.Game.Screens.Quit;
using Marrowbloom.Game.Screens.Rating;
using Marrowbloom.Game.Screens.Rescue;
using Marrowbloom.Game.Screens.Settings;
using Marrowbloom.Game.Screens.Support;
using Marrowbloom.Game.Screens.Sync;
using Marrowbloom.Game.Screens.TouchPressure;
using Marrowbloom.Game.Screens.Unsaved;
using Marrowbloom.Game.Screens.Update;
using Marrowbloom.Game.Screens.Wheel;

namespace Marrowbloom.Game.Screens;

/// <summary>The menu, the settings and every window around a level.</summary>
internal sealed class ScreensArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new(MainScene.ScreenName, SampleStage.Empty),
        new(EnterAge.ScreenName, SampleStage.Menu),
        new(PersonalizeScreen.ScreenName, SampleStage.Menu),
        new(QuitConfirmGame.ScreenName, SampleStage.Menu),
        new(QuitConfirmPreload.ScreenName, SampleStage.Menu),
        new(UnsavedScreen.ScreenName, SampleStage.Menu),
        new WindowSample<UnsavedScreen>(UnsavedScreen.ScreenName, unsaved => unsaved.IsClosing = true, SampleStage.Menu)
            { Look = "closing" },
        new(SettingsScreen.ScreenName) { Before = BeKnownToTheCloud },
        new(SettingsScreen.ScreenName) { Look = "child", Before = () => Constants.IsAgeAbove13 = false },
        new(SelectAvatar.ScreenName) { Before = BeKnownToTheCloud },
        new(SelectAvatar.ScreenName) { Look = "child", Before = () => Constants.IsAgeAbove13 = false },
        new(GameUpdateScreen.ScreenName),
        new WindowSample<GameUpdateScreen>(GameUpdateScreen.ScreenName, update => update.Coins = 50) { Look = "gift" },
        new(SelectLanguage.ScreenName, SampleStage.Menu),
        new WindowSample<CommonPopup>(
            CommonPopup.ScreenName, popup => popup.SetTexts("txtLanguage", "txtNoFont"), SampleStage.Menu)
        { Look = "font" },
        new WindowSample<LanguageSuggestion>(LanguageSuggestion.ScreenName, SuggestFrench, SampleStage.Menu),
        new(UnlockBoostPower.ScreenName)
        {
            Before = () => StackManager.Instance.SpawnUIScreen<BoostScreen>()!.Host.Run(0.8),
        },
        new(PowerPurchase.ScreenName),
        new WindowSample<CageModeRewardsPopup>(
            CageModeRewardsPopup.ScreenName, cage => cage.Rewards = [new(GameRewardType.Coin, 50)]),
        new(PausedScreen.ScreenName, SampleStage.Level),
        new(GamePlayUI.ScreenName, SampleStage.Empty) { Seconds = 6 },
        new WindowSample<LevelObjective>(LevelObjective.ScreenName, ShowRunningLevel, SampleStage.Level),
        new(GamePaused.ScreenName, SampleStage.Level),
        new(QuitConfirmLevel.ScreenName, SampleStage.Level),
        new WindowSample<QuitConfirmLevel>(
            QuitConfirmLevel.ScreenName, quit => quit.IsClosingGame = true, SampleStage.Level) { Look = "closing" },
        new(PowerPurchaseGameplay.ScreenName, SampleStage.Level),
        new(WrongPower.ScreenName, SampleStage.Level),
        new(RescueScreenNew.ScreenName, SampleStage.OutOfMoves),
        new(RescueScreenNew.ScreenName, SampleStage.OutOfMoves)
        {
            Look = "paid-spin", Before = SpinTimer.StartSpinTimer,
        },
        new(RescueMinimize.ScreenName, SampleStage.OutOfMoves),
        new(SpinScreen.ScreenName, SampleStage.OutOfMoves),
        new(SpinHelp.ScreenName, SampleStage.OutOfMoves),
        new(SpinReward.ScreenName, SampleStage.OutOfMoves),
        new(LevelFail.ScreenName, SampleStage.OutOfMoves),
        new(LevelComplete.ScreenName, SampleStage.Won) { Seconds = 3 },
    ];

    public override void AddManagers(GameObject managers)
    {
        managers.Add(new GameUIController(new LoadingScreen(), new LoadingHint()));
        managers.Add(new SyncDisplay(DataBaseManager.Signs));
        managers.Add<NotificationController>();
        managers.Add<Absence>();
        managers.Add<UnsavedNotice>();
        managers.Add<ClosingQuestion>();
        managers.Add<FontNotice>();
        managers.Add<WindowPlaces>();
        managers.Add<LevelPlaces>();
        managers.Add<EventStakes>();
    }

    public override void AddWindows(StackManager stack)
    {
        stack.Register<BoostScreen>();
        stack.Register<CageModeRewardsPopup>();
        stack.Register<CommonPopup>();
        stack.Register<EnterAge>();
        stack.Register<Enable3DTouch>();
        stack.Register<GamePaused>();
        stack.Register<GamePlayUI>();
        stack.Register<GameUpdateScreen>();
        stack.Register<HelpScreen>();
        stack.Register<LanguageSuggestion>();
        stack.Register<LevelComplete>();
        stack.Register<LevelFail>();
        stack.Register<LevelObjective>();
        stack.Register<MainScene>();
        stack.Register<OnfireHelp>();
        stack.Register<PausedScreen>();
        stack.Register<PersonalizeScreen>();
        stack.Register(PowerPurchase.UnlockedName, () => new PowerPurchase { IsPowerPurchase = false });
        stack.Register<PowerPurchase>();
        stack.Register<PowerPurchaseGameplay>();
        stack.Register<QuitConfirmGame>();
        stack.Register<QuitConfirmLevel>();
        stack.Register<QuitConfirmPreload>();
        stack.Register<RescueMinimize>();
        stack.Register<RescueScreenNew>();
        stack.Register<ReviewFeedbackScreen>();
        stack.Register<ReviewScreen>();
        stack.Register<SelectAvatar>();
        stack.Register<SelectLanguage>();
        stack.Register<SettingsScreen>();
        stack.Register<SpinHelp>();
        stack.Register<SpinReward>();
        stack.Register<SpinScreen>();
        stack.Register<SupportScreen>();
        stack.Register<UnlockBoostPower>();
        stack.Register<UnsavedScreen>();
        stack.Register<WrongPower>();
    }

    public override void TakePlaces(GameObject managers)
    {
        DataBaseManager.SyncCompleted.Add(SyncStep.Progress, NoteGameComplete);
    }

    public override void Load() => LevelMarks.ForgetLastRun();

    // the last level may have been won on another device
    private static void NoteGameComplete()
    {
        var total = UserProfile.TotalLevels;
        if (UserProfile.LastUnlokedLevel < total)
        {
            ScreenPreferences.GameComplete.Value = 0;
        }
        else if (UserProfile.GetLevelData(total) is { LevelScore: > 0 })
        {
            ScreenPreferences.GameComplete.Value = total;
            var noted = ScreenPreferences.LastLevelComplete($"{total}");
            noted.Value = Math.Max(1, noted.Value);
        }
    }

    private static void BeKnownToTheCloud()
    {
        Constants.IsAgeAbove13 = true;
        UserProfile.UniqueId = "local:0f8fad5b-d9cb-469f-a165-70867728950e";
    }

    private static void SuggestFrench(LanguageSuggestion window) =>
        window.Suggested = Locale.All.First(locale => locale.LanguageLocale == "FR");

    private static void ShowRunningLevel(LevelObjective window) =>
        window.Display = StackManager.Instance.Find<GamePlayUI>();
}
