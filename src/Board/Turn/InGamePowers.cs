using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// The powers of the panel. One is armed by a press and strikes with the next touch on a cell that suits it: only then
/// it leaves the player's stock. A second press disarms it. They cost no move.
/// </summary>
public sealed partial class InGamePowers
{
    private const double PressTime = 0.5;
    private const double HammerRestTime = 1;

    private static readonly PanelPower[] Hinted =
        [PanelPower.Hammer, PanelPower.HorizontalRocket, PanelPower.VerticalRocket];

    private readonly GamePlay _level;
    private BlockManager? _firstPick;
    private bool _isPaid;
    private bool _canRevert;

    internal InGamePowers(GamePlay level) => _level = level;

    /// <summary>The power that waits for its cell.</summary>
    public PanelPower? Armed { get; private set; }

    /// <summary>A power has struck and isn't done: touches do nothing, even where the board is the player's.</summary>
    public bool IsAtWork { get; private set; }

    /// <summary>A power is armed or at work: taps play no groups.</summary>
    public bool IsPowerInUse => Armed is not null || IsAtWork;

    /// <summary>The power that a tutorial lends the player: the next use takes none from the stock.</summary>
    public PanelPower? Lent { get; set; }

    /// <summary>The power whose stock and button this one uses.</summary>
    public static PanelPower StockOf(PanelPower power) => power == PanelPower.PlusOne ? PanelPower.Shuffle : power;

    /// <summary>A press on a power's button: arms it, takes it back, or finds that there is none.</summary>
    public void TriggerSelectedPower(PanelPower power)
    {
        if (!_level.Input.IsOpen)
            return;
        var count = CountOf(power);
        if (IsPowerInUse)
        {
            if (Armed == power && _canRevert && _firstPick is null)
                TakeBack(power);
        }
        else if (count < 1 && power != Lent)
        {
            _level.View.PanelPowerMissing(power);
        }
        else if (power == PanelPower.Shuffle)
        {
            ShuffleBoard(count);
        }
        else
        {
            Arm(power);
        }
    }

    /// <summary>Whether the armed power can strike this cell.</summary>
    public bool CanStrike(BlockManager cell) => Armed switch
    {
        null => false,
        PanelPower.Hammer when cell.IsOpen => cell.Piece is { } piece
            && (cell.Jelly > 0 || piece.Element is not { } element
                || (element.Traits.Hits.HasFlag(Hits.Hammer)
                    && element.Takes(new Hit(HitSource.Hammer) { Cell = cell }))),
        PanelPower.Hammer => cell.Cover?.Takes(new Hit(HitSource.Hammer) { Cell = cell }) == true,
        PanelPower.Swap =>
            cell is { IsOpen: true, Piece.Element: null or { Traits.CanBeSwapped: true } } && cell != _firstPick,
        PanelPower.PlusOne =>
            cell is { IsOpen: true, Piece: { IsPlain: true } or { Element.Traits.TakesPlusOne: true } },
        _ => cell.IsPlayable,
    };

    /// <summary>
    /// The power that could win the level now, for its button to catch the eye: only near the end, and one that the
    /// player holds if there is any.
    /// </summary>
    public PanelPower? InGamePowerHighlightLogic()
    {
        if (_level.MoveCount is not (>= 0 and <= 5) || _level.AskedOnce)
            return null;
        var left = _level.Goals.Remaining().Sum();
        if (left > 7)
            return null;
        var unlocked = Hinted.Where(power => _level.Profile.IsUnlocked(power) && Reaches(power)).ToList();
        var held = unlocked.Where(power => _level.Profile.GetPowerCount(power) > 0).ToList();
        if (left <= 3 && held.Contains(PanelPower.Hammer))
            return PanelPower.Hammer;
        var rockets = held.Where(power => power != PanelPower.Hammer).ToList();
        if (rockets.Count > 0)
        {
            var most = rockets.Max(_level.Profile.GetPowerCount);
            return _level.Host.Effects.Pick(rockets.FindAll(power => _level.Profile.GetPowerCount(power) == most));
        }

        return held.Count > 0 ? held[0] : unlocked.Count > 0 ? _level.Host.Effects.Pick(unlocked) : null;
    }

    /// <summary>Uses the armed power on a cell that was touched.</summary>
    /// <returns>False where it can't strike.</returns>
    internal bool Strike(BlockManager cell)
    {
        if (Armed is not { } power || !CanStrike(cell))
            return false;
        if (power == PanelPower.Swap && _firstPick is null)
        {
            _firstPick = cell;
            _level.View.SwapPicked(cell);
            _level.Host.Gate.Block(PressTime);
            return true;
        }

        if (_isPaid)
            _level.Profile.SetPowerCount(StockOf(power), CountOf(power) - 1);
        (Armed, IsAtWork) = (null, true);
        _level.BeginMove(cell);
        _level.Run(Play(power, cell));
        return true;
    }

    /// <summary>Whether it can do anything for an open goal. Robots let all powers of the panel pass.</summary>
    private bool Reaches(PanelPower power)
    {
        var hits = power == PanelPower.Hammer ? Hits.Hammer : Hits.PanelRocket;
        return _level.Goals.Shown().Select(shown => shown.Slot.Kind).Where(_level.Goals.Wants).Any(goal =>
        {
            var asked = _level.Elements.All.FindAll(element => element.Kind.Goal == goal);
            // what nothing hits sinks when the pieces below it go
            return asked.Count == 0 || asked.Exists(
                element => element.Traits.Hits == Hits.None || element.Traits.Hits.HasFlag(hits));
        });
    }

    private int CountOf(PanelPower power) => _level.Profile.GetPowerCount(StockOf(power));

    private void Arm(PanelPower power, bool isForHelp = false)
    {
        _level.Host.Gate.Block(PressTime);
        _isPaid = power != Lent && !isForHelp;
        _canRevert = power != PanelPower.PlusOne && !isForHelp;
        Armed = power;
        _level.View.PanelPowerArmed(power);
    }

    private void TakeBack(PanelPower power)
    {
        Armed = null;
        _level.View.PanelPowerDone(power);
        _level.Host.Gate.Block(PressTime);
    }

    private IEnumerator<Wait> Play(PanelPower power, BlockManager cell)
    {
        _level.View.PanelPowerStruck(power, cell);
        yield return Wait.For(power switch
        {
            PanelPower.Hammer => Hammer(cell),
            PanelPower.Swap => ReplaceTheseCandiesBySwapPower(_firstPick!, cell),
            PanelPower.PlusOne => OnPlusOnePower(cell),
            _ => BlastLine(power, cell),
        });
        _firstPick = null;
        _level.View.PanelPowerDone(power);
        yield return Wait.For(Settle(countMove: false));
        if (power == PanelPower.Hammer)
            yield return Wait.Seconds(HammerRestTime);
        IsAtWork = false;
    }

    private IEnumerator<Wait> Settle(bool countMove)
    {
        yield return Wait.For(_level.Flow.Settle());
        yield return Wait.For(_level.Close.AfterMove(countMove));
    }

    private IEnumerator<Wait> Hammer(BlockManager cell)
    {
        _level.Profile.NoteUse(PanelPower.Hammer);
        yield return Wait.Seconds(0.4);
        var isCleared = cell.Piece is { } piece && piece.Element?.Traits.Hits.HasFlag(Hits.Hammer) != false;
        _level.Clearing.AddToMatchedBlock([cell], new Hit(HitSource.Hammer) { FromMove = isCleared });
        _level.Gravity.Touch(cell);
        yield return Wait.For(_level.Clearing.UpdateMatchBlocks(ClearMode.AtOnce));
    }

    private IEnumerator<Wait> BlastLine(PanelPower power, BlockManager cell)
    {
        yield return Wait.Seconds(0.5);
        _level.Profile.NoteUse(power);
        var reached = new List<BlockManager>();
        if (power == PanelPower.VerticalRocket)
            _level.Blasts.Column(cell, reached, HitSource.PanelRocket);
        else
            _level.Blasts.Row(cell, reached, HitSource.PanelRocket);
        _level.Clearing.AddToMatchedBlock(reached, new Hit(HitSource.PanelRocket));
        var clearing = _level.Run(_level.Clearing.UpdateMatchBlocks(ClearMode.Lightly));
        yield return Wait.Seconds(0.2);
        yield return Wait.For(clearing);
    }

    private IEnumerator<Wait> ReplaceTheseCandiesBySwapPower(BlockManager first, BlockManager second)
    {
        const double seconds = 1.5;
        _level.Profile.NoteUse(PanelPower.Swap);
        yield return Wait.Seconds(0.6);
        (first.Piece, second.Piece) = (second.Piece, first.Piece);
        _level.View.PiecesSwapped(first, second, seconds);
        yield return Wait.Seconds(seconds);
        _level.View.BadgesChanged();
    }

    // one that can't help is refused and stays in stock
    private void ShuffleBoard(int count)
    {
        if (!_level.Shuffle.CanDeal())
        {
            _level.View.ShuffleRefused();
            return;
        }

        _level.Profile.SetPowerCount(PanelPower.Shuffle, count - 1);
        _level.Profile.NoteUse(PanelPower.Shuffle);
        _level.CloseInput();
        _level.Run(Shuffle());
    }

    private IEnumerator<Wait> Shuffle()
    {
        yield return Wait.For(_level.Shuffle.Deal(isByPower: true));
        _level.HandBack();
    }
}
