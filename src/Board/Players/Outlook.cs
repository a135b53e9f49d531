using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>
/// What a tap leaves for the next move, as an attentive player sees it: the pieces fall straight down, those that come
/// in are unknown, and each element says what a hit on it will be worth then.
/// </summary>
internal sealed class Outlook(GamePlay level, CellWorth worths)
{
    // what the pieces themselves bring is less sure: jelly and lanes don't fall with them
    private const double ShareOfPieces = 0.6;

    private static readonly Direction[] Sides = Enum.GetValues<Direction>();

    // for each cell, the cell whose content will be there
    private readonly BlockManager?[] _from = new BlockManager?[LevelDocument.MostRows * LevelDocument.MostColumns];
    // for each cell, the colour of the groups that its content will belong to
    private readonly PieceColour[] _colours = new PieceColour[LevelDocument.MostRows * LevelDocument.MostColumns];
    private readonly List<BlockManager> _group = [];
    private CellSet _gone;
    private CellSet _hit;

    /// <summary>What the best tap that is sure to follow this one is worth.</summary>
    public double After(TapForecast tap)
    {
        Strike(tap);
        for (var column = 0; column < level.Grid.Columns; column++)
            LetFall(column);
        foreach (var cell in level.Grid.UsableCells)
        {
            _colours[cell.Index] = _from[cell.Index] is { Piece: { } piece } from
                && (Targets.IsPlain(from) || from.Element is { Traits.JoinsGroups: true })
                ? piece.Colour : PieceColour.None;
        }

        double best = 0;
        CellSet seen = default;
        foreach (var cell in level.Grid.UsableCells)
        {
            if (_from[cell.Index] is not { IsOpen: true, Piece: { } piece })
                continue;
            if (piece.Power is not (PowerKind.None or PowerKind.Rainbow))
                best = Math.Max(best, OfPower(cell, piece.Power));
            else if (piece.IsPlain && HasPartner(cell) && seen.Add(cell))
                best = Math.Max(best, OfGroup(cell, piece.Colour, ref seen));
        }

        return best;
    }

    private void Strike(TapForecast tap)
    {
        (_gone, _hit) = (default, default);
        var colour = tap.Tapped.Piece!.Colour;
        for (var i = 0; i < tap.Cleared.Count; i++)
        {
            var cell = tap.Cleared[i];
            if (cell.Element is null)
                _gone.Add(cell);
            Strike(cell, tap.IsPower ? Hit.Area : new(HitSource.Group, colour));
            if (tap.IsPower)
                continue;
            foreach (var side in Sides)
                Strike(Targets.Beside(cell, side), new(HitSource.Beside, colour));
        }
    }

    private void Strike(BlockManager? cell, Hit hit)
    {
        if (cell?.Element is not { } element || !element.Takes(hit with { Cell = cell }))
            return;
        _hit.Add(element.Cell);
        if (element.GoesWithNextHit)
            _gone.Add(cell);
    }

    private void LetFall(int column)
    {
        var (grid, above) = (level.Grid, level.Grid.Rows);
        for (var row = grid.Rows - 1; row >= 0; row--)
        {
            var cell = grid[row, column];
            above = Math.Min(above, row);
            if (Stands(cell))
            {
                _from[cell.Index] = cell;
                continue;
            }

            while (above >= 0 && !Falls(grid[above, column]) && !Stops(grid[above, column]))
                above--;
            _from[cell.Index] = above >= 0 && Falls(grid[above, column]) ? grid[above--, column] : null;
        }
    }

    private bool Stands(BlockManager cell) =>
        !cell.IsPlayable || (!_gone.Contains(cell) && cell.Element is { Traits.Fall: not Fall.Falls });

    private bool Falls(BlockManager cell) => cell.Piece is not null && !_gone.Contains(cell) && !Stands(cell);

    private bool Stops(BlockManager cell) => !_gone.Contains(cell) && cell.Element is { Traits.Fall: Fall.Stops };

    private double OfPower(BlockManager at, PowerKind power)
    {
        double worth = 0;
        CellSet struck = default;
        foreach (var cell in TapForecast.Area(level.Grid, at, power))
            worth += OfHit(cell, Hit.Area, ref struck);
        return worth;
    }

    private bool HasPartner(BlockManager cell)
    {
        foreach (var side in Sides)
        {
            if (Targets.Beside(cell, side) is { } next && _colours[next.Index] == _from[cell.Index]!.Piece!.Colour)
                return true;
        }

        return false;
    }

    private double OfGroup(BlockManager first, PieceColour colour, ref CellSet seen)
    {
        double worth = 0;
        CellSet struck = default;
        _group.Clear();
        _group.Add(first);
        for (var i = 0; i < _group.Count; i++)
        {
            foreach (var side in Sides)
            {
                if (Targets.Beside(_group[i], side) is not { } next || _from[next.Index] is null)
                    continue;
                var joins = _colours[next.Index] == colour;
                if (joins && seen.Add(next))
                    _group.Add(next);
                worth += OfHit(next, new(joins ? HitSource.Group : HitSource.Beside, colour), ref struck);
            }
        }

        foreach (var cell in _group)
        {
            if (_from[cell.Index] is { Element: null } from)
                worth += ShareOfPieces * worths.OfGroup(from);
        }

        return worth;
    }

    private double OfHit(BlockManager cell, Hit hit, ref CellSet struck) =>
        _from[cell.Index] is { Element: { } element } from && struck.Add(element.Cell)
            ? element.WorthNextMove(hit with { Cell = from }, _hit.Contains(element.Cell)) : 0;
}
