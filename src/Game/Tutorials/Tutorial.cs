using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials;

/// <summary>
/// Leads the player through the first moves of a level, step by step. It is a component on the level's object from the
/// start of the level until the player has made the last move shown, and ends once, however it ends.
/// </summary>
internal class Tutorial(ITutorialStage stage, HelpDetails lesson) : Component
{
    private const double GoneAfter = 0.1;

    private readonly GamePlay _level = stage.Level;
    private List<BoardPiece?> _taught = [];
    private List<BlockManager> _group = [];
    private TutorialStep _current = lesson.Steps[0];
    private GateHold? _hold;
    private BlackBgHelp? _mask;
    private HelpBox? _box;
    private PointingHand? _hand;
    private BlockManager? _target;
    private int _movesBegun;
    private bool _isShown;
    private bool _isDone;
    private bool _isOver;
    private bool _isTouched;

    /// <summary>The step that is shown or comes next, from 1; 0: the tutorial has not begun or is over.</summary>
    public int Step { get; private set; }

    public IReadOnlyList<TutorialStep> Steps => lesson.Steps;

    /// <summary>The cell that the player is to tap now.</summary>
    public BlockManager? Pointed => _isShown ? _target : null;

    /// <summary>Whether the level is the one that these steps were written for. Else it starts without them.</summary>
    public bool Fits() => FindMisfit() is null;

    /// <summary>Says which step and which cell the level lacks; nothing when it fits.</summary>
    public string? FindMisfit()
    {
        foreach (var (index, step) in Steps.Index())
        {
            if (FindMisfit(step) is { } misfit)
                return $"step {index + 1} {misfit}";
        }

        return FindMisfitOfMove(Steps[0]) is { } wrong ? $"step 1 {wrong}" : null;
    }

    protected override void OnShow()
    {
        _level.IsTaught = true;
        Listen(_level.Opened, () => Run(Play()));
        Listen(_level.MoveStarted, CheckForNextHelp);
        Listen(Host.Pointer.Pressed, () => _isTouched = _current.Reveals && _level.Input.IsOpen);
        // not before the finger lifts, which would be a tap on the board
        Listen(Host.Pointer.Released, () => _isDone |= _isTouched);
        Listen(Host.View.Changed, Redraw);
        Listen(LocaleManager.Instance.OnLocaleChangedEvent, _ => Redraw());
    }

    // also when the player leaves the level
    protected override void OnHide() => FinishHelp();

    /// <summary><see cref="Step"/> has gone up.</summary>
    protected virtual void OnStep()
    {
    }

    private IEnumerator<Wait> Play()
    {
        stage.HidePowerPanel();
        foreach (var step in Steps)
        {
            if (step.AfterFreeMove || step.Awaits.Length > 0)
            {
                // boosters that came with the end of the last move would spoil the board for the next step
                if (step.AfterFreeMove)
                    yield return Wait.Until(() => _level.IsAtRest || _level.AskedOnce);

                // the board is the player's, with tools, boosters and hints
                _level.IsTaught = false;
                stage.ShowPowerPanel();
                yield return Wait.For(step.AfterFreeMove ? LetPlay() : LetPlayUntil(CellWords.Read(step.Awaits)));
                _level.IsTaught = true;
                stage.HidePowerPanel();
            }

            if (_level.Outcome is not null)
                break;
            _current = step;
            Step++;
            OnStep();
            _hold ??= Host.Gate.Hold(this);
            yield return Wait.Seconds(step.After);
            // the first step begins while the level settles; its board stands as it was drawn
            yield return Wait.Until(() => Step == 1 || _level.IsAtRest || _level.AskedOnce);
            step.Arms?.Invoke(_level.PanelPowers);
            if (_level.AskedOnce || !Show())
                break;
            yield return Wait.Seconds(step.HandAfter);
            Point();
            yield return Wait.Seconds(step.InputAfter - step.HandAfter);
            _hold?.Stop();
            _hold = null;
            yield return Wait.Until(() => _isDone || IsDoneElsewhere(step) || step.EndsWhen?.Invoke(_level) == true);
            Clear();
        }

        yield return Wait.Seconds(GoneAfter);
        stage.Board.PostponeHint(lesson.HintAfter);
        FinishHelp();
        _level.PlaceBoosters();
    }

    private IEnumerator<Wait> LetPlay()
    {
        var begun = _movesBegun;
        _hold?.Stop();
        _hold = null;
        yield return Wait.Until(() => _movesBegun > begun || _level.AskedOnce);
    }

    private IEnumerator<Wait> LetPlayUntil(Predicate<BlockManager> shows)
    {
        do
        {
            yield return Wait.For(LetPlay());
            yield return Wait.Until(() => _level.IsAtRest || _level.AskedOnce || _level.Outcome is not null);
        }
        while (_level is { AskedOnce: false, Outcome: null } && !_level.Grid.UsableCells.Any(cell => shows(cell)));
    }

    // a power was armed, or a window closed
    private bool IsDoneElsewhere(TutorialStep step) => step.Button is { } power
        ? _level.PanelPowers.Armed == power
        : step.Window.Length > 0 && StackManager.Instance.Find(step.Window) is null;

    /// <summary>The player's move begins: the board is all the player's again, until the next step.</summary>
    private void CheckForNextHelp()
    {
        _movesBegun++;
        if (!_isShown)
            return;
        _isDone = true;
        Clear();
        if (Step < Steps.Count)
            _hold ??= Host.Gate.Hold(this);
    }

    private bool Show()
    {
        _isDone = false;
        _target = null;
        _mask?.Remove();
        if (_current.Reveals)
            return Reveal();
        if (_current.Window.Length > 0)
            return ShowWindow();
        var lit = _current.Made.Count > 0 ? FindMade(_current.Made) : Find(_current.Lit);
        if (_current.Button is null)
            _target = Target(_current, lit);
        if (_target is null && _current.Button is null)
            return false;
        _taught = lit.ConvertAll(cell => cell.Piece);
        _mask = new BlackBgHelp(stage);
        _group = _target is null ? []
            : _level.PanelPowers.IsPowerInUse ? [_target] : [.. _level.Groups.GroupOf(_target)];
        // new pieces may have joined the group
        _mask.BlackBgBlock([.. lit.Union(_group.Except(Seen()))], Seen(), _group);
        if (_current.Button is { } power)
        {
            _level.PanelPowers.Lent = power;
            stage.ShowPowerPanel(power);
        }

        Speak();
        return true;
    }

    private bool ShowWindow()
    {
        List<BlockManager> seen = [.. Find(_current.Lit).Union(Seen())];
        if (seen.Count > 0)
        {
            _mask = new BlackBgHelp(stage);
            _mask.BlackBgBlock([], seen, []);
        }

        return StackManager.Instance.SpawnUIScreen<HelpDiloguePopup>(_current.Window, dialog =>
        {
            if (_current.Text.Length > 0)
                dialog.TextId = _current.Text;
            dialog.Beside = seen.Count > 0 ? stage : null;
        }) is not null;
    }

    private bool Reveal()
    {
        _mask = new BlackBgHelp(stage);
        _mask.BlackBgBlock([], Seen(), []);
        Speak();
        return true;
    }

    private void Speak()
    {
        _box = _current.Text.Length > 0 ? new HelpBox(stage.Screen, stage.Shape, _current) : null;
        _isShown = true;
    }

    private void Point()
    {
        // from the left, since the panel ends at the screen's right edge
        if (_current.Button is { } power)
            _hand = new PointingHand(stage.ButtonOf(power), new(-6, -20), 84, stage.Shape.IsUpright ? -50 : -30);
        else if (_target is not null)
            _hand = PointingHand.Over(stage.Front, _level.Grid.PlaceOf(_target), WorthAt);
    }

    // the hand may hide the dark, hardly the group, and least of all what the step is about; off the board it would
    // come near Marlo and the goals
    private int WorthAt(Vector2 place)
    {
        var grid = _level.Grid;
        var cell = grid.UsableCells.FirstOrDefault(cell => new Box(new(-0.5f), new(0.5f))
            .Contains(place - grid.PlaceOf(cell)));
        if (cell is null)
            return 3;
        return !_mask!.Lit.Contains(cell) ? 0 : _group.Contains(cell) ? 2 : 5;
    }

    // the screen is made anew when its size or the language changes
    private void Redraw()
    {
        if (!_isShown)
            return;
        var isPointing = _hand is not null;
        Clear();
        if (Show() && isPointing)
            Point();
    }

    private void Clear()
    {
        _mask?.BlackBgBlockDisable();
        _box?.Destroy();
        _hand?.Destroy();
        (_box, _hand, _isShown) = (null, null, false);
        if (_current.Button is not null && !_isOver)
            stage.HidePowerPanel();
    }

    /// <summary>The one end: gives everything back.</summary>
    private void FinishHelp()
    {
        if (_isOver)
            return;
        _isOver = true;
        _level.PanelPowers.Lent = null;
        if (Step > 0)
        {
            Clear();
            if (StackManager.Instance.Find(_current.Window) is { } dialog)
                StackManager.Instance.Take(dialog);
            stage.ShowPowerPanel();
        }

        Step = 0;
        _hold?.Stop();
        _level.IsTaught = false;
        Remove();
    }

    // one cell of an object stands for all of them
    private List<BlockManager> Find(string cells) => [.. TutorialStep.Read(cells).Select(place => _level.Grid[place])
        .SelectMany(cell => cell.ObjectCells.Prepend(cell)).Distinct()];

    private List<BlockManager> Seen()
    {
        var seen = Find(_current.Seen);
        if (_current.SeenWhere.Length == 0)
            return seen;
        var shows = CellWords.Read(_current.SeenWhere);
        return [.. seen.Union(_level.Grid.UsableCells.Where(cell => shows(cell)))];
    }

    // a power keeps the piece that it was made from
    private List<BlockManager> FindMade(IReadOnlyList<PowerKind> powers) =>
        [.. _level.Grid.UsableCells.Where(cell =>
            cell.HasPower && _taught.Contains(cell.Piece) && powers.Contains(cell.Piece!.Power)).Take(1)];

    private string? FindMisfit(TutorialStep step)
    {
        var places = TutorialStep.Read($"{step.Lit} {step.Seen} {step.Hand}").ToList();
        foreach (var place in places)
        {
            if (_level.Grid.GetBlockFromIndex(place.Row, place.Column) is not { IsPlayable: true })
                return $"lights {place}, where the board has no cell";
        }

        return IsComplete(step) ? null
            : $"wants \"{step.Shows}\" on one of its cells, but there is {Describe(Find($"{step.Lit} {step.Seen}"))}";
    }

    private string? FindMisfitOfMove(TutorialStep step)
    {
        if (step is { Button: not null } or { Arms: not null } or { Reveals: true } or { Window.Length: > 0 })
            return null;
        var lit = Find(step.Lit);
        if (Target(step, lit) is not { } hand)
        {
            var pointed = Describe(Find(step.Hand).Concat(lit).Take(1));
            return $"wants a move, but there is {pointed} and nothing like it beside";
        }

        if (hand.HasPower)
            return null;
        var group = _level.Groups.GroupOf(hand);
        if (group.Except(lit).ToList() is [_, ..] dark)
            return $"lights all of its group but {Describe(dark)}";
        var made = MatchIndicator.PowerOf(hand, group);
        return Steps.FirstOrDefault(next => next.Made.Count > 0 && !next.Made.Contains(made)) is { } after
            ? $"wants a group that leaves a {string.Join(" or ", after.Made)}, but {group.Count} pieces touch on {hand}"
            : null;
    }

    private static string Describe(IEnumerable<BlockManager> cells) =>
        string.Join(", ", cells.Select(cell => $"{CellWords.Of(cell)} on {cell}"));

    // what the step is about is still there
    private bool IsComplete(TutorialStep step) =>
        step.Shows.Length == 0 || Find($"{step.Lit} {step.Seen}").Exists(CellWords.Read(step.Shows));

    // the cell to point at, if a tap there would make a move
    private BlockManager? Target(TutorialStep step, List<BlockManager> lit)
    {
        var hand = step.Hand.Length > 0 ? Find(step.Hand)[0] : lit.FirstOrDefault();
        var isMove = hand is not null && (_level.PanelPowers.CanStrike(hand) || MatchIndicator.IsMove(hand));
        return isMove && IsComplete(step) ? hand : null;
    }
}
