namespace Marrowbloom.Board.Model;

/// <summary>
/// A wire on the border of two cells. No group forms across it and nothing falls through it; hits beside it wear a
/// breakable one down.
/// </summary>
public sealed class StickManager
{
    internal StickManager(BlockManager first, BlockManager second, bool isBreakable, int hits)
    {
        First = first;
        Second = second;
        IsBreakable = isBreakable;
        HitsLeft = hits;
    }

    /// <summary>The upper or left one of its two cells.</summary>
    public BlockManager First { get; }

    public BlockManager Second { get; }

    public bool IsBreakable { get; }

    public int HitsLeft { get; internal set; }

    /// <summary>The settle cycle in which it was last hit: once is enough for each.</summary>
    internal SettleCycle? HitIn { get; set; }

    /// <summary>Its cells lie side by side, so the wire stands upright.</summary>
    public bool IsUpright => First.Row == Second.Row;
}
