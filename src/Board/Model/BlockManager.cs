using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Model;

/// <summary>
/// One cell of the board: what covers it, the jelly below and the piece that stands there. Every position has one, gaps
/// included. The rules change it; views only read.
/// </summary>
public sealed class BlockManager
{
    /// <summary>The order in which things spread to the cells beside one.</summary>
    internal static readonly Direction[] SpreadOrder =
        [Direction.Left, Direction.Right, Direction.Down, Direction.Up];

    private readonly BlockManager?[] _neighbours = new BlockManager?[4];
    private readonly StickManager?[] _wires = new StickManager?[4];

    internal BlockManager(int row, int column, int index, CellCode code)
    {
        Row = row;
        Column = column;
        Index = index;
        IsPlayable = code.IsPlayable;
        Jelly = code.Jelly;
        IsWall = code.Code == 1;
    }

    public int Row { get; }

    public int Column { get; }

    /// <summary>Its number row by row from the top left.</summary>
    public int Index { get; }

    public CellPlace Place => new(Row, Column);

    /// <summary>Layers of jelly below the piece, 0 to 2.</summary>
    public int Jelly { get; internal set; }

    public BoardPiece? Piece
    {
        get;
        internal set
        {
            field = value;
            if ((value?.Element ?? value?.Rider) is { } element)
                element.Cell = this;
        }
    }

    public bool IsPlayable { get; }

    /// <summary>Nothing closes the cell: its piece can be tapped and falls, and new pieces fill it.</summary>
    public bool IsOpen => IsPlayable && Cover is null;

    /// <summary>It holds a power that a tap sets off.</summary>
    public bool HasPower => IsOpen && Piece is { Power: not PowerKind.None };

    /// <summary>What falls here goes on falling from a teleporter's exit.</summary>
    public bool IsTeleportEntrance { get; internal set; }

    /// <summary>All cells of the object that lies over this one and others; else none.</summary>
    public IReadOnlyList<BlockManager> ObjectCells => Cover?.Cells ?? [];

    /// <summary>The element that closes it, alone or with other cells.</summary>
    internal Element? Cover { get; set; }

    /// <summary>
    /// An element over several cells that has opened this one; it lies behind the piece until it is gone.
    /// </summary>
    internal Element? Behind { get; set; }

    /// <summary>A rocket's line goes no further than this cell.</summary>
    internal bool EndsLines =>
        Element is { Traits.EndsLines: true } || Behind is { IsGone: false, Traits.EndsLines: true };

    /// <summary>The element that a hit here meets: the cover, or else the piece.</summary>
    internal Element? Element => Cover ?? Piece?.Element;

    /// <summary>A gap that pieces don't fall across, as they do across others.</summary>
    internal bool IsWall { get; }

    public BlockManager? this[Direction side] => _neighbours[(int)side];

    /// <summary>The wire on that side: it keeps groups, blasts' neighbours and falling pieces apart.</summary>
    public StickManager? Wire(Direction side) => _wires[(int)side];

    public override string ToString() => Place.ToString();

    internal void SetWire(Direction side, StickManager? wire) => _wires[(int)side] = wire;

    internal void Link(BoardGrid grid)
    {
        _neighbours[(int)Direction.Up] = grid.GetBlockFromIndex(Row - 1, Column);
        _neighbours[(int)Direction.Right] = grid.GetBlockFromIndex(Row, Column + 1);
        _neighbours[(int)Direction.Down] = grid.GetBlockFromIndex(Row + 1, Column);
        _neighbours[(int)Direction.Left] = grid.GetBlockFromIndex(Row, Column - 1);
    }
}
