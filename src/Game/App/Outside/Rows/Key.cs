namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>Names one row of a table, or the place where a page ended.</summary>
public sealed record Key(Value Hash, Value? Range = null)
{
    /// <summary>Where a page of a sorted index ended: that row's range key in the index.</summary>
    public Value? IndexRange { get; init; }

    public override string ToString() => Range is null ? Hash.Text : $"{Hash} {Range}";
}
