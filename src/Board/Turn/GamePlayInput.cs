using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// Turns touches on the board into moves. Touch-down picks the cell, the release over the same cell plays it.
/// </summary>
public sealed class GamePlayInput
{
    private readonly GamePlay _level;
    private BlockManager? _touched;

    internal GamePlayInput(GamePlay level) => _level = level;

    /// <summary>Whether a touch on the board counts now.</summary>
    public bool IsOpen => _level is { IsGamePaused: false, Outcome: null } && _level.Host.Gate.IsOpen;

    /// <summary>The only cells that take touches, while a tutorial asks for them; nothing: all do.</summary>
    public IReadOnlyCollection<BlockManager>? Allowed { get; set; }

    /// <summary>A finger comes down on a cell, or beside the board.</summary>
    public void OnTouchDown(BlockManager? cell) =>
        _touched = IsOpen && (cell is null || Allowed?.Contains(cell) != false) ? cell : null;

    /// <summary>The finger goes up again.</summary>
    /// <returns>True when a move began.</returns>
    public bool OnTouchUp(BlockManager? cell)
    {
        if (cell is null || cell != _touched || !cell.IsPlayable || !IsOpen)
            return false;
        _touched = null;
        if (_level.PanelPowers.IsPowerInUse)
        {
            _level.PanelPowers.Strike(cell);
            return false;
        }

        if (MoveOf(cell) is not { } move)
        {
            _level.Run(SetWrongMatchBadge(cell));
            return false;
        }

        _level.BeginMove(cell);
        _level.Run(move);
        return true;
    }

    /// <summary>Touches a cell and lets go.</summary>
    public bool Tap(CellPlace place)
    {
        var cell = _level.Grid[place];
        OnTouchDown(cell);
        return OnTouchUp(cell);
    }

    private IEnumerator<Wait>? MoveOf(BlockManager cell)
    {
        if (!MatchIndicator.IsMove(cell))
            return null;
        if (!cell.HasPower)
            return Play(_level.Taps.CheckMatchingForSwipedBlocks([.. _level.Groups.GroupOf(cell)]));
        var powers = MatchIndicator.GetPowerAdjacentPowers(cell);
        return powers.Count > 1 ? Play(_level.PowerGroups.GetPowersAnim(powers))
            : Play(_level.Taps.TriggerThis(cell), countsAtOnce: true);
    }

    private IEnumerator<Wait> Play(IEnumerator<Wait> effect, bool countsAtOnce = false) =>
        _level.Flow.Play(effect, countsAtOnce);

    private IEnumerator<Wait> SetWrongMatchBadge(BlockManager cell)
    {
        const double seconds = 0.3;
        var hold = _level.Host.Gate.Hold(_level);
        _level.View.TapRefused(cell, seconds);
        yield return Wait.Seconds(seconds);
        hold.Stop();
    }
}
