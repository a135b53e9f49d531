using System.Collections.Immutable;
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Board.Model;

/// <summary>The cells of the board in rows and columns, linked to their neighbours.</summary>
public sealed class BoardGrid
{
    internal BoardGrid(LevelDocument document)
    {
        Rows = document.Rows;
        Columns = document.Columns;
        var cells = ImmutableArray.CreateBuilder<BlockManager>(Rows * Columns);
        for (var i = 0; i < Rows * Columns; i++)
            cells.Add(new BlockManager(i / Columns, i % Columns, i, document.Cells[i].Cell));
        Cells = cells.MoveToImmutable();
        UsableCells = [.. Cells.Where(cell => cell.IsPlayable)];
        var places = UsableCells.Select(PlaceOf).DefaultIfEmpty().ToList();
        Room = new Box(places.Aggregate(Vector2.Min), places.Aggregate(Vector2.Max)).Grown(new(0.5f));
        foreach (var cell in Cells)
            cell.Link(this);
        foreach (var wire in document.Wires)
            Join(wire);
    }

    public int Rows { get; }

    public int Columns { get; }

    /// <summary>Every position, row by row from the top left.</summary>
    public ImmutableArray<BlockManager> Cells { get; }

    /// <summary>The same without the gaps.</summary>
    public ImmutableArray<BlockManager> UsableCells { get; }

    /// <summary>What they take up, counted as in <see cref="PlaceOf"/>: gaps along an edge need no room.</summary>
    public Box Room { get; }

    /// <summary>The open cells with a plain piece: powers are made and pieces dealt there.</summary>
    public IEnumerable<BlockManager> PlainCells =>
        UsableCells.Where(cell => cell is { IsOpen: true, Piece.IsPlain: true });

    public BlockManager this[int row, int column] => Cells[row * Columns + column];

    public BlockManager this[CellPlace place] => this[place.Row, place.Column];

    public BlockManager? GetBlockFromIndex(int row, int column) =>
        row < 0 || row >= Rows || column < 0 || column >= Columns ? null : this[row, column];

    /// <summary>Where a cell's middle lies, counted in cells from the middle of the board.</summary>
    public Vector2 PlaceOf(BlockManager cell) => new(cell.Column - (Columns - 1) / 2f, (Rows - 1) / 2f - cell.Row);

    /// <summary>Takes a wire off the board, so that its two cells are joined again.</summary>
    internal static void Remove(StickManager wire)
    {
        wire.First.SetWire(wire.IsUpright ? Direction.Right : Direction.Down, null);
        wire.Second.SetWire(wire.IsUpright ? Direction.Left : Direction.Up, null);
    }

    private void Join(LevelWire wire)
    {
        var (first, second) = (this[wire.First], this[wire.Second]);
        if (first.Index > second.Index)
            (first, second) = (second, first);
        var stick = new StickManager(first, second, wire.IsBreakable, wire.Hits);
        first.SetWire(stick.IsUpright ? Direction.Right : Direction.Down, stick);
        second.SetWire(stick.IsUpright ? Direction.Left : Direction.Up, stick);
    }
}
