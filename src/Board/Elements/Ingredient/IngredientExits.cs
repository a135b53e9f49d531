using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Ingredient;

/// <summary>
/// Ingredients can't be cleared. They sink as the pieces below them go, and leave the board when they have come to rest on
/// one of the level's exits.
/// </summary>
internal sealed class IngredientExits
{
    // the end of its fall, a hop on the spot and the flight to the goal
    private const double LeavingTime = 1.7;

    private readonly GamePlay _level;
    private readonly BlockManager[] _exits;
    private double _lastLands;

    public IngredientExits(GamePlay level)
    {
        _level = level;
        _exits = [.. level.Document.Goals.Ingredients?.Exits.Select(place => level.Grid[place]) ?? []];
    }

    /// <summary>Collects what has arrived, one after the other; nothing to wait for when nothing has.</summary>
    public IEnumerator<Wait>? Collect() => Array.Exists(_exits, HasArrived) ? CollectAll() : null;

    /// <summary>The last one is seen to land before its goal is ticked off; else there is nothing to wait for.</summary>
    public IEnumerator<Wait>? Land() => _level.Host.Clock.Game < _lastLands ? AwaitLanding() : null;

    /// <summary>Whether the column leads to an exit.</summary>
    public bool HasExit(int column) => Array.Exists(_exits, exit => exit.Column == column);

    private static bool HasArrived(BlockManager exit) => exit is { IsOpen: true, Piece.Kind: PieceKind.Ingredient };

    private IEnumerator<Wait> AwaitLanding()
    {
        yield return Wait.Seconds(_lastLands - _level.Host.Clock.Game);
    }

    private IEnumerator<Wait> CollectAll()
    {
        foreach (var exit in _exits)
        {
            if (!HasArrived(exit))
                continue;
            var piece = exit.Piece!;
            exit.Piece = null;
            _level.Gravity.Touch(exit);
            _level.Score.AddScore(2000, exit);
            _level.View.IngredientLeft(piece, exit);
            if (_level.Goals.Count(GoalKind.Ingredients) == 0)
                _lastLands = _level.Host.Clock.Game + LeavingTime;
            yield return Wait.Seconds(0.65);
        }
    }
}
