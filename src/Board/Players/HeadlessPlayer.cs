using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>
/// Plays a level without a window, to judge it: looks at every tap that the board offers and takes the one it values
/// most. It draws no chance, so a seed plays one game. Make one for each game.
/// </summary>
public abstract class HeadlessPlayer
{
    private readonly HashSet<CellPlace> _triedInVain = [];
    private readonly List<(TapForecast Tap, double Value)> _taps = [];
    private int _movesMade = -1;

    /// <summary>The next cell to tap; nothing when no tap is left that could do anything.</summary>
    public CellPlace? Choose(GamePlay level)
    {
        if (level.MovesMade != _movesMade)
            _triedInVain.Clear();
        _movesMade = level.MovesMade;

        _taps.Clear();
        CellSet seen = default;
        foreach (var cell in level.Grid.UsableCells)
        {
            if (!cell.IsOpen || cell.Piece is null || seen.Contains(cell)
                || (_triedInVain.Count > 0 && _triedInVain.Contains(cell.Place)))
            {
                continue;
            }

            var tap = TapForecast.Of(level, cell);
            if (tap is null)
                continue;
            if (!tap.IsPower)
            {
                foreach (var member in tap.Cleared)
                    seen.Add(member);
            }
            _taps.Add((tap, Value(level, tap)));
        }
        if (_taps.Count == 0)
            return null;
        var place = Place(level, Pick(level, _taps)).Place;
        _triedInVain.Add(place); // forgotten as soon as the move has counted
        return place;
    }

    /// <summary>How much the player likes a tap at first sight.</summary>
    internal abstract double Value(GamePlay level, TapForecast tap);

    /// <summary>Decides among all taps, of which there is one at least.</summary>
    internal virtual TapForecast Pick(GamePlay level, List<(TapForecast Tap, double Value)> taps) =>
        taps.MaxBy(static one => one.Value).Tap;

    /// <summary>Which cell of the group to tap: a power will stand there.</summary>
    internal virtual BlockManager Place(GamePlay level, TapForecast tap) => tap.Tapped;
}
