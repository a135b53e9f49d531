using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Players;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// Finds the fields that lie dead in a game: the goals still need them, and nothing can be tapped there for many moves
/// on end, while another field has a move and so nothing is dealt anew.
/// </summary>
internal sealed class FieldWatch
{
    private readonly CellPlace[][] _fields;

    public FieldWatch(LevelDocument level)
    {
        var fields = LevelField.Of(level);

        // a shelf without an open cell is there for blasts
        _fields = fields.Count < 2 ? []
            : [.. fields.Where(field => field is { IsNeeded: true, OpenCells: > 0 })
                .Select(field => field.Cells.ToArray())];
    }

    /// <summary>A watch over one game, to be asked before each move: the longest such stretch until now.</summary>
    public Func<GamePlay, int> Begin()
    {
        var (still, movesMade, longest) = (new int[_fields.Length], -1, 0);
        return level =>
        {
            if (_fields.Length == 0 || level.MovesMade == movesMade)
                return longest;
            movesMade = level.MovesMade;
            foreach (var (at, field) in _fields.Index())
            {
                var isDead = !field.Any(place => MatchIndicator.IsMove(level.Grid[place]))
                    && field.Any(place => GoalWorth.IsWanted(level, level.Grid[place]));
                still[at] = isDead ? still[at] + 1 : 0;
                longest = Math.Max(longest, still[at]);
            }

            return longest;
        };
    }
}
