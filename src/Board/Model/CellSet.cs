namespace Marrowbloom.Board.Model;

/// <summary>A set of cells. PERF: one bit a cell, since a board has at most 81.</summary>
internal struct CellSet
{
    private UInt128 _bits;

    public readonly bool IsEmpty => _bits == 0;

    public readonly int Count => (int)UInt128.PopCount(_bits);

    public readonly bool Contains(BlockManager cell) => (_bits & Bit(cell)) != 0;

    /// <summary>False when the cell was in the set already.</summary>
    public bool Add(BlockManager cell)
    {
        var before = _bits;
        _bits |= Bit(cell);
        return _bits != before;
    }

    public void Remove(BlockManager cell) => _bits &= ~Bit(cell);

    private static UInt128 Bit(BlockManager cell) => UInt128.One << cell.Index;
}
