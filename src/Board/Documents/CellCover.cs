namespace Marrowbloom.Board.Documents;

/// <summary>What closes a cell until it is worn off, layer by layer. A new cover adds its value here.</summary>
public enum CellCover
{
    /// <summary>An open cell: its piece can be tapped.</summary>
    None,

    /// <summary>No cell at all.</summary>
    Gap,

    /// <summary>A nut in place of a piece.</summary>
    Coconut,

    /// <summary>A shell around a piece.</summary>
    Walnut,

    /// <summary>Bars in front of a piece that still joins groups.</summary>
    Cage,

    /// <summary>Up to five layers over a piece.</summary>
    LayeredBlock,
}
