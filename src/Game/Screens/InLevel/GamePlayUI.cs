using Marrowbloom.Board;
using Marrowbloom.Board.Boosters;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Mascot;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// The screen of one running level: the board before its background, and around it the goals, the moves, the stars and
/// the player's powers. It opens the level, introduces its goals and starts play; <see cref="LevelFlow"/> leads to all
/// that follows.
/// </summary>
public sealed partial class GamePlayUI : Window, INamedWindow
{
    private const double IntroductionAfter = 1.1;
    private const double PanelAfter = 0.3;

    private GameObject? _board;
    private GameObject _front = null!;
    private BoardView _view = null!;
    private LevelFlow? _flow;
    private bool _hasBegun;

    public static string ScreenName => "GamePlay";

    public override bool IsScreen => true;

    public override bool BlocksInputOnBack => false;

    public override bool LoadsWithHint => true;

    /// <summary>The level that is played; none if no document of it can be read.</summary>
    public GamePlay? Level { get; private set; }

    internal Girl_Character? Mascot { get; private set; }

    /// <summary>What the player takes along.</summary>
    public IReadOnlyList<PowerDetails> Boosters { get; set; } = [];

    /// <summary>A level to try out in place of the one that the player has reached.</summary>
    public LevelDocument? Trial { get; set; }

    /// <summary>The back key pauses; it never ends a level.</summary>
    public override bool OnBackButton()
    {
        if (_gear?.DeactivateSettingsPanel() != true)
            PauseGame();
        return false;
    }

    internal void SetPowerCounts() => _panel.Refresh();

    /// <summary>Brings the powers in, unless a tutorial wants them away.</summary>
    internal void ShowPowerPanel(double delay = 0)
    {
        _panel.Receive();
        if (!_isPanelAway)
            _panel.SlideIn(delay);
    }

    internal void HidePowerPanel() => _panel.SlideOut();

    internal void RestartHint() => _view.RestartHint();

    internal Lift? LiftShuffle(WorkOwner owner) =>
        Level is null ? null : _panel.ButtonOf(PanelPower.Shuffle).Lift(1, owner);

    protected override void OnShown()
    {
        Listen(Host.Pointer.Pressed, SkipBonus);
        if (_hasBegun || Level is null)
            return;
        _hasBegun = true;
        LevelPlaces.Instance.Teach?.Invoke(this);
        PlaceBoard();
        _panel.Hide();
        _flow!.Run(_flow.Open(IntroductionAfter, StartPlay));
    }

    private void StartPlay()
    {
        Level!.SetGamePlay();
        if (!Level.IsTaught)
            _panel.SlideIn(PanelAfter);
    }

    private void OpenLevel()
    {
        var number = UserProfile.CurrentLevel;
        if ((Trial ?? LevelLoader.ReadLevel(number)?.Document) is not { } document)
            return;
        if (GoalSlot.FoeAmong(GoalSlot.Of(document)) is { } foe)
            LevelPreferences.LastbossLevel.Value = foe.Number;
        _board = new GameObject(Object, "Board");
        _front = new GameObject(Object, "Front");
        _sparks = new EffectPlayer(new GameObject(_front, "Sparks"), BoardEffects.Kinds);
        _sparks.Prepare("trail_target_splash", 8);
        PowerUnlocks.UpdatePanelPowers();
        Level = new GamePlay(document, Host.Effects.NextBits(), Boosters)
        {
            Number = number,
            Profile = new LevelRecord(number),
        };
        Mascot = Object.Add(new Girl_Character(Level));
        _board.Add(Level);
        _view = _board.Add(new BoardView(Level, this));
        _flow = Object.Add(new LevelFlow(this, Level));
        LevelPlaces.Instance.Created.Emit(_flow);
    }

    private void PauseGame() => _flow?.PauseGame();

    private void SkipBonus() => Level?.Bonus.Skip();
}
