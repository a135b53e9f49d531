using System.Globalization;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.Mascot;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Pause;
using Marrowbloom.Game.Screens.Purchase;
using Marrowbloom.Game.Screens.Rescue;
using Marrowbloom.Game.Screens.Wheel;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// Leads a running level through its windows: pause and quit, the offer to go on, the result. It sits on the level's
/// screen, so what a window starts here outlives that window.
/// </summary>
public sealed class LevelFlow(GamePlayUI display, GamePlay level) : Component
{
    private const int LevelsPerTune = 30;
    private const int Tunes = 3;

    private readonly int _bestScore = UserProfile.GetLevelData(
        level.Number, UserProfile.GetCurrentRunningSpecialTheme())?.LevelScore ?? 0;

    private readonly bool _isFree = LifeController.Instance.IsInfiniteTimer;

    private Action? _afterShop;
    private bool _isPaused;
    private bool _isOpening;
    private bool _hasBegun;
    private bool _isOver;

    /// <summary>The level that is open now, or none.</summary>
    public static LevelFlow? Running => StackManager.Instance.Find<GamePlayUI>()?.Object.Get<LevelFlow>();

    public GamePlay Level => level;

    internal GamePlayUI Display => display;

    public bool IsWon => level.Outcome == LevelOutcome.Won;

    /// <summary>Lost for want of moves. A robot that gets away ends a level while some are left.</summary>
    public bool IsOutOfMoves => level is { Outcome: LevelOutcome.OutOfMoves, MoveCount: 0 };

    /// <summary>
    /// The text that says what has ended a lost level; none where the player left it or a robot got away.
    /// </summary>
    public string? EndedBy => IsOutOfMoves ? "txt_outmoves"
        : level.Outcome == LevelOutcome.NoMatch ? "txt_no_group_left" : null;

    /// <summary>
    /// Who leaves now loses the level, and the life that the start had taken. The offer of more moves is part of it.
    /// </summary>
    public bool CanBeLost => !_isOver && level is { AskedOnce: false, Outcome: null or LevelOutcome.OutOfMoves };

    /// <summary>
    /// Who loses the level has lost the life that its start had taken. Endless lives make it free, also where they end
    /// during play.
    /// </summary>
    public bool CostsLife => !_isFree && !LifeController.Instance.IsInfiniteTimer;

    /// <summary>The level had never been won when it was started.</summary>
    public bool IsNew => _bestScore == 0;

    /// <summary>The level had been won before, and this score is better.</summary>
    public bool IsHighScore => _bestScore > 0 && level.Score.LevelScore > _bestScore;

    /// <summary>The picture of every goal that the display shows, with what is left of it.</summary>
    public IReadOnlyList<(string Icon, int Left)> Objectives =>
        [.. GoalSlot.Of(level.Document).Select(slot => slot.Icon).Zip(level.Goals.Remaining())];

    /// <summary>The picture that stands for the level once it is won.</summary>
    public string Emblem => GoalSlot.EmblemOf(level.Document)?.Icon ?? "ui/star-full";

    /// <summary>The goals that aren't met yet, as a <see cref="RewardRow"/> shows them.</summary>
    public IReadOnlyList<(string Picture, string? Count)> Unmet =>
        [.. Objectives.Where(goal => goal.Left > 0).Select(goal => (goal.Icon, Numbers.Narrow(goal.Left)))];

    /// <summary>An advert or a shop above the level stops its way to the next window, and ends nothing.</summary>
    protected override bool RestsWhenHidden => true;

    /// <summary>Stops play for a window.</summary>
    public void Pause()
    {
        _isPaused = true;
        ShowPause();
        display.HidePowerPanel();
    }

    /// <summary>The window is gone: play goes on.</summary>
    public void ResumeGame()
    {
        _isPaused = false;
        ShowPause();
        if (!_hasBegun || !CanBeLost || level.Outcome is not null)
            return;
        display.ShowPowerPanel();
        display.RestartHint();
    }

    /// <summary>Opens the pause window, if the board is the player's.</summary>
    public void PauseGame()
    {
        if (!level.Input.IsOpen || level.PanelPowers.Armed is not null || StackManager.Instance.PeekScreen() != display)
            return;
        InputController.DisableInputForDelay(1);
        StackManager.Instance.SpawnUIScreen<GamePaused>();
    }

    /// <summary>Leads a confirmed quit to the lost level.</summary>
    public void OnLevelQuit()
    {
        UIAudioController.Instance.DisableBGSoundForUI();
        GiveUp();
    }

    /// <summary>Offers more moves; every way back to the offer leads through here.</summary>
    public void OpenRescueScreen()
    {
        UIAudioController.Instance.DisableBGSoundForUI();
        display.HidePowerPanel();
        display.Mascot!.React(MascotMoment.OnRescue);
        StackManager.Instance.SpawnUIScreen<RescueScreenNew>(window => window.Name = RescueScreenNew.OpenName);
    }

    public void OpenSpinScreen() => StackManager.Instance.SpawnUIScreen<SpinScreen>();

    /// <summary>The player goes on, whether with coins, a video or the wheel.</summary>
    /// <param name="moves">The moves that were bought or won.</param>
    /// <param name="delay">Seconds until they begin to fly in.</param>
    /// <param name="isGift">They come on a shorter flight than bought ones.</param>
    public void GoOn(int moves, double delay, bool isGift = false)
    {
        level.Continue(moves, delay, isGift);
        display.Mascot!.React(MascotMoment.OnRescueComplete);
        display.ShowPowerPanel(0.4);
        PlayMusic();
    }

    /// <summary>The player does not go on.</summary>
    public void GiveUp() => Run(Finish(0.4));

    /// <summary>Lets the coin shop take the place of a window, which is opened anew when the shop closes.</summary>
    public void OpenCoinShop(Window from, string lastScreen, Action reopen)
    {
        LeaveForShop(from, reopen);
        StackManager.Instance.OpenCoinShopScreen(lastScreen);
    }

    /// <summary>The same for any selling window, which the caller opens next.</summary>
    public void LeaveForShop(Window from, Action reopen)
    {
        StackManager.Instance.Take(from);
        _afterShop = reopen;
    }

    /// <summary>Arms the plus-one power, which needs a connection.</summary>
    public void TriggerPlusOnePower()
    {
        if (Connection.CheckOnline())
            level.PanelPowers.TriggerSelectedPower(PanelPower.PlusOne);
    }

    public void OfferPower(PanelPower power) => StackManager.Instance.SpawnUIScreen<PowerPurchaseGameplay>(
        window => window.Power = power);

    /// <summary>
    /// Shows the level's goals after a while, and never before the loading picture has gone. Then come the steps of the
    /// areas, and play begins. What opens on the way takes taps and the back key; the board doesn't yet.
    /// </summary>
    internal IEnumerator<Wait> Open(double delay, Action begin)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.Until(() => !GameUIController.Instance.IsLoading && !_isPaused);
        _isOpening = true;
        ShowPause();
        level.OpenForWindows(true);
        yield return StackManager.Instance.SpawnUIScreen<LevelObjective>(window => window.Display = display)!.Closed;
        if (_isOver || !display.IsOpen)
            yield break; // the level was left meanwhile
        foreach (var wait in LevelPlaces.Instance.Opening.Waits(this))
            yield return wait;
        level.OpenForWindows(false);
        _isOpening = false;
        ShowPause();
        _hasBegun = true;
        LevelPreferences.LastPlayedLevel.Value = level.Number.ToString(CultureInfo.InvariantCulture);
        PlayMusic();
        begin();
    }

    protected override void OnShow()
    {
        Listen(level.Won, GiveLifeBack);
        Listen(level.Ended, End);
        if (!Constants.WithCreator) // a designer goes to and fro between the game and the document
            Listen(Host.Paused, PauseGame);
        Listen(StackManager.Instance.Changed, ShowPause);
        Listen(StackManager.Instance.ShoppingEnded, ReturnFromShop);
        if (!_hasBegun)
            UIAudioController.Instance.DisableBGSoundForUI();
        else if (!_isOver && level.Outcome is null)
            PlayMusic();
    }

    private void PlayMusic() => UIAudioController.Instance.EnableBGSoundForUI(
        $"GameplayBgSounds[{(level.Number - 1) / LevelsPerTune % Tunes}]", rise: 1);

    private void ShowPause() => level.IsGamePaused = _isPaused || _isOpening || _isOver
        || StackManager.Instance.Has(static window => window is IMessageWindow or ISellingWindow);

    private void GiveLifeBack()
    {
        Host.Files.SaveTogether(); // the win's record and all that other areas give for it
        LifeController.Instance.AddLife(1, isNewCycle: false);
    }

    private void End(LevelOutcome outcome)
    {
        display.HidePowerPanel();
        if (outcome == LevelOutcome.OutOfMoves)
            OpenRescueScreen();
        else
            Run(Finish(IsWon ? 0.2 : 0));
    }

    private IEnumerator<Wait> Finish(double delay)
    {
        if (_isOver)
            yield break;
        _isOver = true;
        ShowPause();
        if (delay > 0)
            yield return Wait.Seconds(delay);
        display.HidePowerPanel();
        if (!IsWon)
            level.NoteLoss();
        foreach (var wait in LevelPlaces.Instance.BeforeResult.Waits(this))
            yield return wait;
        if (LevelPlaces.Instance.Result.Ask(this) is { } other)
            other();
        else
            StackManager.Instance.SpawnUIScreen(IsWon ? LevelComplete.ScreenName : LevelFail.ScreenName);
    }

    private void ReturnFromShop()
    {
        var reopen = _afterShop;
        _afterShop = null;
        display.SetPowerCounts();
        reopen?.Invoke();
    }
}
