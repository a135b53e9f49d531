using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Board;
using Marrowbloom.Game.Board.Turn;
using Marrowbloom.Game.Board.View;
using Marrowbloom.Game.Levels.Choice;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// The screen of one running level: the board before its background, and around it the goals, the moves, the stars and the
/// player's powers. It opens the level, introduces its goals, starts play and leads to what follows its end.
/// </summary>
public sealed partial class GamePlayUI : Window
{
    private const double IntroductionAfter = 1.1;
    private const double PanelAfter = 0.3;
    private const double OfferAfter = 0.5;

    private GameObject? _board;
    private GameObject _front = null!;
    private BoardView _view = null!;
    private GateHold? _hold;

    public override bool IsScreen => true;

    public override bool LoadsWithHint => true;

    /// <summary>The level that is played; none if no document of it can be read.</summary>
    public GamePlay? Level { get; private set; }

    /// <summary>Leads new players through the level, if it has something to teach.</summary>
    internal Action<ITutorialStage>? Teach { get; init; }

    /// <summary>The back key pauses; it never ends a level.</summary>
    public override bool OnBackButton()
    {
        PauseGame();
        return false;
    }

    /// <summary>Starts play as soon as the goals have been shown.</summary>
    internal void StartPlay()
    {
        if (!IsShown)
            return; // the level was left meanwhile
        _hold?.Stop();
        _hold = null;
        if (Level is null || !IsShown)
            return;
        Level.SetGamePlay();
        if (!Level.IsTaught)
            _panel.SlideIn(PanelAfter);
    }

    protected override void OnShown()
    {
        if (Level is null)
        {
            Refuse();
            return;
        }

        Listen(Host.Pointer.Pressed, SkipBonus);
        if (_hasBegun)
            return;
        _hasBegun = true;
        Teach?.Invoke(this);
        _hold = Host.Gate.Hold(this);
        _panel.Hide();
        After(IntroductionAfter, Introduce);
    }

    private bool _hasBegun;

    private void OpenLevel()
    {
        var number = UserProfile.CurrentLevel;
        if (LevelLoader.ReadLevel(number) is not { } loaded)
            return;
        _board = new GameObject(Object, "Board");
        _front = new GameObject(Object, "Front");
        Level = new GamePlay(loaded.Document, (ulong)Host.Effects.NextBits()) { Number = number, Profile = new LevelRecord(number) };
        _board.Add(Level);
        _view = _board.Add(new BoardView(Level, this));
        Level.Ended.Subscribe(this, End);
    }

    // a level that can't be read costs no life
    private void Refuse()
    {
        LifeController.Instance.AddLife(1, isNewCycle: false);
        Close();
        StackManager.Instance.ShowMessage("txt_error", "txt_levelMissing");
    }

    private void Introduce() =>
        StackManager.Instance.SpawnUIScreen<LevelObjective>("Level-Objective-00", window => window.Display = this);

    private void PauseGame()
    {
        if (InputController.CanInput && Level is { IsGamePaused: false })
            StackManager.Instance.SpawnUIScreen("GamePause");
    }

    private void SkipBonus() => Level?.Bonus.Skip();

    private void End(LevelOutcome outcome)
    {
        _panel.SlideOut();
        if (outcome == LevelOutcome.OutOfMoves)
            After(OfferAfter, () => Follow("NewRescue-Objective"));
        else
            Follow(outcome == LevelOutcome.Won ? "LevelComplete" : "LevelFail");
    }

    private void Follow(string screen)
    {
        if (StackManager.Instance.SpawnUIScreen(screen) is null)
            Close();
    }
}
