using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Players;

/// <summary>
/// Where a tap brings other pieces beside what is still wanted: there, and below in the same and the next columns. It
/// keeps a player at work on the last things of a level when no tap reaches them yet.
/// </summary>
internal sealed class Approach(GamePlay level)
{
    private const double Liking = 1.5;
    private const double FadeByRow = 0.7;

    private readonly double[] _worth = new double[LevelDocument.MostRows * LevelDocument.MostColumns];
    private int _movesMade = -1;

    /// <summary>What the nearest of its cells is worth for this alone.</summary>
    public double Of(TapForecast tap)
    {
        if (tap.IsPower)
            return 0;
        if (_movesMade != level.MovesMade)
            Look();
        double best = 0;
        for (var i = 0; i < tap.Cleared.Count; i++)
            best = Math.Max(best, _worth[tap.Cleared[i].Index]);
        return best;
    }

    private void Look()
    {
        _movesMade = level.MovesMade;
        Array.Clear(_worth);
        foreach (var wanted in level.Grid.UsableCells)
        {
            if (!GoalWorth.IsWanted(level, wanted))
                continue;
            var worth = Liking;
            for (var row = wanted.Row; row < level.Grid.Rows; row++, worth *= FadeByRow)
            {
                for (var column = wanted.Column - 1; column <= wanted.Column + 1; column++)
                {
                    if (level.Grid.GetBlockFromIndex(row, column) is { } cell)
                        _worth[cell.Index] = Math.Max(_worth[cell.Index], worth);
                }
            }
        }
    }
}
