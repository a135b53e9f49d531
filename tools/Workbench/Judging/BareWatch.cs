using Marrowbloom.Board;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// Finds boards that look broken: cages, covers or wires hold up what would fall, and a good part of the cells below
/// lies bare for many moves on end.
/// </summary>
internal sealed class BareWatch
{
    private const int ShareOfCells = 5;

    private int _movesMade = -1;
    private int _still;

    /// <summary>For how many moves on end a fifth of the cells has lain bare, at most.</summary>
    public int Longest { get; private set; }

    /// <summary>To be asked before each move.</summary>
    public void Look(GamePlay level)
    {
        // a power that was set off alone costs no move
        if (level.MovesMade == _movesMade)
            return;
        _movesMade = level.MovesMade;
        var cells = level.Grid.UsableCells;
        var bare = cells.Count(cell => cell is { IsOpen: true, Piece: null });
        _still = bare * ShareOfCells >= cells.Length ? _still + 1 : 0;
        Longest = Math.Max(Longest, _still);
    }
}
