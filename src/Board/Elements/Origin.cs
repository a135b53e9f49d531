namespace Marrowbloom.Board.Elements;

/// <summary>Where a new element comes from.</summary>
/// <param name="Level">The running level.</param>
/// <param name="Form">What it is to be.</param>
internal readonly record struct Origin(GamePlay Level, Form Form)
{
    /// <summary>
    /// Its number among those of its kind that the document places, from 0; nothing for one that came later.
    /// </summary>
    public int? Index { get; init; }

    /// <summary>The count that its drop or its maker gives it.</summary>
    public int? Count { get; init; }

    public bool IsDropped { get; init; }

    /// <summary>
    /// Its own of the values that were given out in the order of placement; else its count, else the usual one.
    /// </summary>
    public int Take(IReadOnlyList<int>? values, int usual) =>
        Index < values?.Count ? values[Index.Value] : Count ?? usual;
}
