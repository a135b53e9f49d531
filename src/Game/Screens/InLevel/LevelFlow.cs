using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Pause;
using Marrowbloom.Game.Screens.Purchase;
using Marrowbloom.Game.Screens.Rescue;
using Marrowbloom.Game.Screens.Wheel;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// Leads a running level through its windows: pause and quit, the offer to go on, the result. It sits on the level's screen,
/// so what a window starts here outlives that window.
/// </summary>
public sealed class LevelFlow(GamePlayUI display, GamePlay level) : Component
{
    private const int LevelsPerTune = 30;
    private const int Tunes = 3;

    private readonly int _bestScore = UserProfile.GetLevelData(
        level.Number, UserProfile.GetCurrentRunningSpecialTheme())?.LevelScore ?? 0;

    private Action? _afterShop;

    /// <summary>The level that is open now, or none.</summary>
    public static LevelFlow? Running => StackManager.Instance.Find<GamePlayUI>()?.Object.Get<LevelFlow>();

    public GamePlay Level => level;

    /// <summary>The level had been won before, and this score is better.</summary>
    public bool IsHighScore => _bestScore > 0 && level.Score.LevelScore > _bestScore;

    /// <summary>The picture of every goal that the display shows, with what is left of it.</summary>
    public IReadOnlyList<(string Icon, int Left)> Objectives =>
        [.. GoalSlot.Of(level.Document).Select(slot => slot.Icon).Zip(level.Goals.Remaining())];

    /// <summary>The goals that aren't met yet, as a <see cref="RewardRow"/> shows them.</summary>
    public IReadOnlyList<(string Picture, string? Count)> Unmet =>
        [.. Objectives.Where(goal => goal.Left > 0).Select(goal => (goal.Icon, Numbers.Narrow(goal.Left)))];

    /// <summary>Stops play for a window.</summary>
    public void Pause()
    {
        level.IsGamePaused = true;
        display.HidePowerPanel();
    }

    /// <summary>The window is gone: play goes on.</summary>
    public void ResumeGame()
    {
        level.IsGamePaused = false;
        display.ShowPowerPanel();
    }

    /// <summary>Opens the pause window, if the board is the player's.</summary>
    public void PauseGame()
    {
        if (!level.Input.IsOpen || level.PanelPowers.IsPowerInUse)
            return;
        InputController.DisableInputForDelay(1);
        StackManager.Instance.SpawnUIScreen(GamePaused.ScreenName);
    }

    /// <summary>Leads a confirmed quit to the lost level.</summary>
    public void OnLevelQuit()
    {
        UIAudioController.Instance.DisableBGSoundForUI();
        After(0.4, OnLevelFail);
    }

    /// <summary>Offers more moves; every way back to the offer leads through here.</summary>
    public void OpenRescueScreen()
    {
        UIAudioController.Instance.DisableBGSoundForUI();
        display.HidePowerPanel();
        StackManager.Instance.SpawnUIScreen(RescueScreenNew.ScreenName, prepare: window => window.Name = "Rescue");
    }

    public void OpenSpinScreen() => StackManager.Instance.SpawnUIScreen(SpinScreen.ScreenName);

    /// <summary>The player goes on, whether with coins, a video or the wheel.</summary>
    /// <param name="moves">The moves that were bought or won.</param>
    /// <param name="delay">Seconds until they begin to fly in.</param>
    public void GoOn(int moves, double delay)
    {
        level.Continue(moves, delay);
        display.ShowPowerPanel(0.4);
        PlayMusic();
    }

    /// <summary>The player does not go on.</summary>
    public void GiveUp() => After(0.4, OnLevelFail);

    /// <summary>Lets the coin shop take the place of a window, which is opened anew when the shop closes.</summary>
    public void OpenCoinShop(Window from, string lastScreen, Action reopen)
    {
        StackManager.Instance.Take(from);
        _afterShop = reopen;
        StackManager.Instance.OpenCoinShopScreen(lastScreen);
    }

    public void OfferPower(PanelPower power) => StackManager.Instance.SpawnUIScreen<PowerPurchaseGameplay>(
        PowerPurchaseGameplay.ScreenName, window => window.Power = power);

    protected override void OnShow()
    {
        Listen(level.Ended, End);
        Listen(Host.Paused, PauseGame);
        Listen(StackManager.Instance.OnScreenStatusUpdatedEvent, ReturnFromShop);
        PlayMusic();
    }

    private void PlayMusic() =>
        UIAudioController.Instance.EnableBGSoundForUI($"GameplayBgSounds[{(level.Number - 1) / LevelsPerTune % Tunes}]");

    private void End(LevelOutcome outcome)
    {
        display.HidePowerPanel();
        if (outcome == LevelOutcome.Won)
            After(0.2, () => StackManager.Instance.SpawnUIScreen(LevelComplete.ScreenName));
        else if (outcome == LevelOutcome.OutOfMoves)
            OpenRescueScreen();
        else
            OnLevelFail();
    }

    private void OnLevelFail()
    {
        display.HidePowerPanel();
        level.NoteLoss();
        StackManager.Instance.SpawnUIScreen(LevelFail.ScreenName);
    }

    private void ReturnFromShop(ScreenStatus status)
    {
        if (status is not { IsSpawned: false, Window: ICoinShop } || _afterShop is not { } reopen)
            return;
        _afterShop = null;
        reopen();
    }
}
