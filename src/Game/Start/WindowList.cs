/*
 * Ties the names by which windows are opened to factories that make them. Register only hands the
 * pairs to the StackManager; no window is built here. SampleShow walks the stack's names, so a
 * window added here gets a sample even if no area supplies one. Areas can register further windows
 * themselves, as AdvertsArea does in AddWindows.
 */
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Screens.Age;
using Marrowbloom.Game.Screens.Avatar;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.Help;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Languages;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Message;
using Marrowbloom.Game.Screens.Pause;
using Marrowbloom.Game.Screens.Privacy;
using Marrowbloom.Game.Screens.Purchase;
using Marrowbloom.Game.Screens.Quit;
using Marrowbloom.Game.Screens.Rescue;
using Marrowbloom.Game.Screens.Settings;
using Marrowbloom.Game.Screens.Wheel;
using Marrowbloom.Game.Store;
using Marrowbloom.Game.Store.Gifts;
using Marrowbloom.Game.Store.Lives;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Start;

/// <summary>Every window of the game by the name that opens it.</summary>
internal static class WindowList
{
    /// <summary>
    /// The names follow no common pattern and often differ from the type, as "Life-Refill" does
    /// from LifeScreen. Callers open windows by these strings, so a changed spelling must be
    /// changed wherever the name is used.
    /// </summary>
    public static void Register(StackManager stack)
    {
        stack.Register("BoostScreen", () => new BoostScreen());
        stack.Register("PowerUnlock 1", () => new UnlockBoostPower());
        // The level screen gets its tutorial start as a delegate, which is passed on here and not
        // called.
        stack.Register("GamePlay", () => new GamePlayUI { Teach = HelpLevelManager.Begin });
        stack.Register("Level-Objective-00", () => new LevelObjective());
        stack.Register("GamePauseScreen", () => new GamePaused());
        stack.Register("QuitConfirm-Level", () => new QuitConfirmLevel());
        stack.Register("PowerPurchase_Gameplay", () => new PowerPurchaseGameplay());
        // PictureMessage serves two names, this one and "Spin_Help"; only the texts and the
        // picture tell them apart, so a change to that class shows in both.
        stack.Register("WrongPower", () => new PictureMessage("txt_pwrPurchseTitle3", "icons/reward-shuffle", "txtNoShuffle"));
        stack.Register("NewRescue-Objective", () => new RescueScreenNew());
        stack.Register("RescueMinimize", () => new RescueMinimize());
        stack.Register("SpinScreen", () => new SpinScreen());
        stack.Register("Spin_Help", () => new PictureMessage("txtWinMoves", "icons/spin", "txtSpinHelp"));
        stack.Register("Spin_Reward", () => new SpinReward());
        stack.Register("LevelComplete", () => new LevelComplete());
        stack.Register("LevelFail", () => new LevelFail());
        // Not to be confused with "PowerPurchase_Gameplay" above, which makes a different window.
        stack.Register("PowerPurchase", () => new PowerPurchase());
        stack.Register("ShopScreen", () => new ShopScreen());
        stack.Register("HelpDiloguePopup", () => new HelpDiloguePopup());
        stack.Register("StripeHelp", () => new StripeHelpPopup());
        stack.Register("MainMenu", () => new MainScene());
        stack.Register("EpisodeScreen", () => new EpisodeScreen());
        stack.Register("Life-Refill", () => new LifeScreen());
        stack.Register("FreeGiftRewardPopup", () => new FreeGiftRewardPopup());
        stack.Register("User-Age", () => new EnterAge());
        stack.Register("Personalize_New", () => new PersonalizeScreen());
        // The counterpart of "QuitConfirm-Level", with a window class of its own.
        stack.Register("QuitConfirm-Game", () => new QuitConfirmGame());
        stack.Register("CommonPopup", () => new CommonPopup());
        stack.Register("Settings", () => new SettingsScreen());
        stack.Register("Help", () => new HelpScreen());
        stack.Register("SelectLanguage", () => new SelectLanguage());
        // Opens the suggestion of a language, while "SelectLanguage" above opens the choice
        // itself; the small first letter belongs to the name.
        stack.Register("languageSelection_new", () => new LanguageSuggestion());
        stack.Register("UserAvatarSelection", () => new SelectAvatar());
    }
}
